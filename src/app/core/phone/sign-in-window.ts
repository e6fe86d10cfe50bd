import { filter, firstValueFrom, fromEvent, interval, map, merge, skip, skipWhile } from 'rxjs';
import { environment } from '@app/core/settings/environment';

/** The pages on which platforms ask who somebody is, what the app wants of them, and which field answers it. */
const platforms = {
  google: {
    page: 'https://accounts.google.com/o/oauth2/v2/auth',
    clientId: environment.googleClientId,
    wish: { response_type: 'id_token', scope: 'openid profile email' },
    answer: 'id_token',
  },
  facebook: {
    page: 'https://www.facebook.com/dialog/oauth',
    clientId: environment.facebookAppId,
    wish: { response_type: 'token', scope: 'email', display: 'popup' },
    answer: 'access_token',
  },
  apple: {
    page: 'https://appleid.apple.com/auth/authorize',
    clientId: environment.appleClientId,
    wish: { response_type: 'code id_token', response_mode: 'fragment' },
    answer: 'id_token',
  },
};

/**
 * Lets somebody sign in to a platform in a window of its own, and gives the platform's token; nothing when the
 * window is closed. Call it while a tap is handled: browsers block windows that come later. Without a client id
 * the sandbox plays the platform.
 */
export async function signInWindow(platform: keyof typeof platforms): Promise<string | undefined> {
  const { page, clientId, wish, answer } = platforms[platform];
  const state = crypto.getRandomValues(new Uint32Array(4)).join('');
  const query = new URLSearchParams({
    ...wish,
    client_id: clientId,
    redirect_uri: `${location.origin}/assets/signed-in.html`,
    state,
    nonce: state,
  });
  const address = clientId ? page : `${environment.apiUrl}/outside/social-sign-in/${platform}`;
  const opened = window.open(`${address}?${query}`, '_blank', 'popup,width=480,height=640');
  if (!opened) return undefined;

  const answers$ = fromEvent<MessageEvent<string>>(window, 'message').pipe(
    filter(({ source, origin }) => source === opened && origin === location.origin),
    map(({ data }) => new URLSearchParams(data)),
    map((fields) => (fields.get('state') === state && fields.get(answer)) || undefined),
  );
  // A closed window gets one more look: its answer may still be on the way.
  const closed$ = interval(500).pipe(
    skipWhile(() => !opened.closed),
    skip(1),
    map(() => undefined),
  );
  return firstValueFrom(merge(answers$, closed$));
}
