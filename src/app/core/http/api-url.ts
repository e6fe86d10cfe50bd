import { environment } from '@app/core/settings/environment';

/**
 * The address of an API path. Whatever is put into the path is percent-encoded, so that no value can
 * lead to another path: apiUrl`/api/v1/confirm_emails/${id}.json`
 */
export function apiUrl(path: TemplateStringsArray, ...segments: (string | number)[]): string {
  return environment.apiUrl + String.raw({ raw: path }, ...segments.map(encodeSegment));
}

/**
 * ":" may stand in a path, and many ids have it. Browsers take "." and ".." for steps in the path, even when they are
 * encoded once.
 */
function encodeSegment(value: string | number): string {
  const encoded = encodeURIComponent(value).replaceAll('%3A', ':');
  return /^\.\.?$/.test(encoded) ? encoded.replaceAll('.', '%252E') : encoded;
}
