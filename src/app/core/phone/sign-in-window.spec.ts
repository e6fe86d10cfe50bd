/*
 * Plays both sides of a sign-in window without opening one. `signIn` replaces `window.open` and
 * reads the state from the address it was given; `answer` sends a message as the window would.
 * Fake timers drive the look at `closed` that comes every half second.
 */
import { environment } from '@app/core/settings/environment';
import { signInWindow } from './sign-in-window';

/**
 * Messages are matched against this very object, so the tests change `closed` in place instead of
 * making a new window.
 */
const opened = { closed: false };

/** Signs in to Google; `state` is what the window has to send back. */
function signIn() {
  const open = vi.fn().mockReturnValue(opened);
  vi.stubGlobal('open', open);
  const token = signInWindow('google');
  const address = new URL(open.mock.calls[0][0]);
  return { token, address, state: address.searchParams.get('state') };
}

/**
 * Left alone, the source and origin pass the filter; a test overrides one of them to be ignored.
 */
function answer(data: string, { source = opened as unknown, origin = location.origin } = {}) {
  dispatchEvent(Object.assign(new Event('message'), { data, source, origin }));
}

beforeEach(() => {
  vi.useFakeTimers();
  opened.closed = false;
});
afterEach(() => void vi.unstubAllGlobals());

describe('a sign-in window', () => {
  it('opens at once, and takes the answer from nobody else', async () => {
    const { token, address, state } = signIn();
    expect(address.href).toMatch(`${environment.apiUrl}/outside/social-sign-in/google?`);
    expect(address.searchParams.get('redirect_uri')).toBe(`${location.origin}/assets/signed-in.html`);

    // Both wrong answers carry the right state and come first: if either got through, the token
    // would be "false" and not "t1".
    answer(`id_token=false&state=${state}`, { source: window });
    answer(`id_token=false&state=${state}`, { origin: 'https://evil.example' });
    answer(`id_token=t1&state=${state}`);
    expect(await token).toBe('t1');
  });

  // These come from the window itself, so they end the wait instead of being ignored. The real
  // state is four numbers joined, at least four digits, and so never "1".
  it.each([
    ['another question', () => 'id_token=false&state=1'],
    ['a refusal', (state: string | null) => `error=access_denied&state=${state}`],
  ])('gives nothing after the answer to %s', async (_case, data) => {
    const { token, state } = signIn();
    answer(data(state));
    expect(await token).toBeUndefined();
  });

  it('gives nothing when it is closed, but its last word counts', async () => {
    const cancelled = signIn();
    opened.closed = true;
    // Two looks: the one at 500 ms finds the window closed and is skipped, the one at 1000 ms ends
    // the wait.
    await vi.advanceTimersByTimeAsync(1000);
    expect(await cancelled.token).toBeUndefined();

    // `closed` is still true here, so the look at 500 ms is the skipped one, and the answer
    // arrives before the next.
    const late = signIn();
    await vi.advanceTimersByTimeAsync(500);
    answer(`id_token=t1&state=${late.state}`);
    expect(await late.token).toBe('t1');
  });

  it('gives nothing when the browser blocks it', async () => {
    vi.stubGlobal('open', () => null);
    expect(await signInWindow('google')).toBeUndefined();
  });
});
