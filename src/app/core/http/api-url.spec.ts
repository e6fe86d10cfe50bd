import { apiUrl } from './api-url';
import { environment } from '@app/core/settings/environment';

describe('apiUrl', () => {
  it('lets no value lead to another path', () => {
    expect(apiUrl`/profile/travelers/${'../1?x#'}.json`).toBe(
      `${environment.apiUrl}/profile/travelers/..%2F1%3Fx%23.json`,
    );
  });
});
