import { environment } from '@app/core/settings/environment';

/** The app's own files, such as its texts, are asked for by a relative address; nothing else is. */
export const isOwnFile = (url: string) => !URL.canParse(url);

/** Only the API may see the member's token. */
export const isApiAddress = (url: string) =>
  !isOwnFile(url) && new URL(url).origin === new URL(environment.apiUrl).origin;
