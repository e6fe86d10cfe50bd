import { environment } from '@app/core/settings/environment';

/** The API names pictures without a scheme, or with any: they come the same way as its answers. */
export function pictureUrl(address?: string | null): string {
  const { protocol } = new URL(environment.apiUrl);
  return address ? `${protocol}//${address.replace(/^([a-z]+:)?\/\//i, '')}` : '';
}
