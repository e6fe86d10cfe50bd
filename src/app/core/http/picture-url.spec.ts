/*
 * Checks that a picture's address takes the scheme of the API's own, whatever scheme it came with,
 * and that a missing address gives an empty text.
 */
import { environment } from '@app/core/settings/environment';
import { pictureUrl } from './picture-url';

describe('pictureUrl', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each(['host/a.jpg', '//host/a.jpg', 'http://host/a.jpg', 'HTTPS://host/a.jpg'])(
    'loads %s the way the API answers',
    (address) => {
      const apiUrl = vi.spyOn(environment, 'apiUrl', 'get').mockReturnValue('https://api.example');
      expect(pictureUrl(address)).toBe('https://host/a.jpg');
      // The scheme must follow a change of `apiUrl`, so it has to be read at each call.
      apiUrl.mockReturnValue('http://localhost:4300');
      expect(pictureUrl(address)).toBe('http://host/a.jpg');
    },
  );

  it('has no address for no picture', () => {
    expect([pictureUrl(''), pictureUrl(null), pictureUrl()]).toEqual(['', '', '']);
  });
});
