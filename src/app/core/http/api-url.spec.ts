/*
 * Checks that a value put into an API path stays a single segment of it.
 */
import { apiUrl } from './api-url';
import { environment } from '@app/core/settings/environment';

// URL parsing resolves '..' even when written as %2E%2E, so the percent sign itself is encoded as
// %25. Dots within a longer text, as in 'a..b', stay as they are.
it.each([
  ['../1?x#', '/add_member/..%2F1%3Fx%23'],
  ['..', '/add_member/%252E%252E'],
  ['.', '/add_member/%252E'],
  ['EAN:PKG:H/42', '/add_member/EAN:PKG:H%2F42'],
  ['a..b', '/add_member/a..b'],
])('%s leads to no other path', (code, path) => {
  expect(new URL(apiUrl`/add_member/${code}`).href).toBe(environment.apiUrl + path);
});
