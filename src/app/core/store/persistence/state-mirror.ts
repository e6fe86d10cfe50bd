import { INIT, MetaReducer } from '@ngrx/store';
import { SecureStorageService } from '@app/core/phone/secure-storage.service';
import { AuthState } from '../auth/auth.reducer';
import { User } from '../auth/session.model';
import { parseCopy, restore, toText } from './feature-copy';
import { endsSession, RootState, withoutMember } from './logout-reset';

const tokensEntry = 'session';
const writeDelay = 300;

interface StoredTokens extends Pick<User, 'access_token' | 'remember_me_token'> {
  /** Whose tokens they are. */
  memberId?: number;
}

/** The browser takes some milliseconds to store a megabyte: rather between two frames than in an animation. */
function whenIdle(run: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(run, { timeout: 500 - writeDelay });
  else run();
}

/**
 * Keeps features in local storage, each under its own key, and gives them back in the next run. The session's
 * tokens lie in the secure storage instead.
 */
export class StateMirror {
  /** What the last run left for features that have not been registered yet. */
  private copies: RootState = {};
  private state: RootState = {};
  private readonly written = new Map<string, unknown>();
  private writing?: ReturnType<typeof setTimeout>;
  private tokens?: string | null;
  private securing = Promise.resolve();

  constructor(
    private readonly features: string[],
    private readonly secureStorage: Pick<SecureStorageService, 'read' | 'write' | 'remove'>,
  ) {
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'hidden') this.write();
    });
  }

  /** Reads what the last run left. The store must not exist before: it would send requests without a token. */
  async read(): Promise<void> {
    try {
      for (const feature of this.features) {
        const copy = parseCopy(localStorage.getItem(feature));
        if (copy) this.copies[feature] = copy;
      }
      const session = this.copies.auth?.auth;
      if (!session?.loggedIn) return;
      const { memberId, ...tokens } = await this.readTokens();
      // Another window may have written its own member's record since.
      if (tokens.access_token && memberId === session.user?.member?.id) {
        session.user = { ...(session.user as User), ...tokens };
      } else {
        this.state = this.copies = withoutMember(this.copies);
        this.forgetMember();
      }
    } catch (error) {
      console.warn('Unable to restore state from localStorage:', error);
    }
  }

  /** Restores each feature when it first appears, and writes what an action changed soon after it. */
  readonly metaReducer: MetaReducer = (reducer) => (state, action) => {
    const isOver = endsSession(state, action);
    this.state = this.handOut(reducer(state, action));
    // At once: a member who closes the app right after the login is to come back logged in.
    if (this.isNew('auth')) this.secureTokens((this.state.auth as AuthState).auth.user);
    if (isOver) {
      this.forgetMember();
    } else if (action.type !== INIT && !this.writing && this.features.some((name) => this.isNew(name))) {
      this.writing = setTimeout(() => whenIdle(() => this.write()), writeDelay);
    }
    return this.state;
  };

  private handOut(state: RootState): RootState {
    for (const feature of Object.keys(this.copies)) {
      if (state[feature] === undefined) continue;
      const restored = restore(state[feature], this.copies[feature]);
      state = { ...state, [feature]: restored };
      this.written.set(feature, restored);
      delete this.copies[feature];
    }
    return state;
  }

  private isNew(feature: string): boolean {
    return this.state[feature] !== undefined && this.state[feature] !== this.written.get(feature);
  }

  private write(): void {
    clearTimeout(this.writing);
    this.writing = undefined;
    for (const feature of this.features.filter((name) => this.isNew(name))) {
      let state = this.state[feature];
      if (feature === 'auth') state = withoutSecrets(state as AuthState);
      if (this.store(feature, toText(state))) this.written.set(feature, this.state[feature]);
    }
  }

  /** The app goes on with a storage that is full or forbidden. */
  private store(feature: string, text: string | undefined): boolean {
    try {
      if (text === undefined) localStorage.removeItem(feature);
      else localStorage.setItem(feature, text);
      return true;
    } catch (error) {
      console.warn('Unable to save state to localStorage:', error);
      return false;
    }
  }

  /** The old texts go first, so that nothing of the member stays even where a new one cannot be written. */
  private forgetMember(): void {
    this.copies = withoutMember(this.copies);
    this.written.clear();
    for (const feature of this.features) {
      if (!(feature in this.copies)) this.store(feature, undefined);
    }
    this.write();
  }

  private async readTokens(): Promise<Partial<StoredTokens>> {
    try {
      this.tokens = await this.secureStorage.read(tokensEntry);
      return JSON.parse(this.tokens ?? '{}') ?? {};
    } catch {
      return {};
    }
  }

  private secureTokens(user: User | null): void {
    const { access_token, remember_me_token, member } = user ?? {};
    const stored = { access_token, remember_me_token, memberId: member?.id };
    const tokens = access_token ? JSON.stringify(stored satisfies StoredTokens) : null;
    if (tokens === this.tokens) return;
    this.tokens = tokens;
    // One after the other: a login's slow write must not come after the logout's removal.
    this.securing = this.securing
      .then(() =>
        tokens ? this.secureStorage.write(tokensEntry, tokens) : this.secureStorage.remove(tokensEntry),
      )
      .catch((error) => console.warn('Unable to save the session tokens:', error));
  }
}

/** The errors hold addresses with a token in them. */
function withoutSecrets({ auth, loginPage, resetPassword, ...others }: AuthState): unknown {
  const user = auth.user && { ...auth.user, access_token: undefined, remember_me_token: undefined };
  return {
    auth: { ...auth, user },
    loginPage: { ...loginPage, error: null },
    resetPassword: { ...resetPassword, error: null, h: null },
    ...others,
  };
}
