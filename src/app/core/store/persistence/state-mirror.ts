import { INIT, MetaReducer } from '@ngrx/store';
import { readLocal, removeLocal, writeLocal } from '@app/core/phone/local-storage';
import { SecureStorageService } from '@app/core/phone/secure-storage.service';
import { AuthState } from '../auth/auth.reducer';
import { User } from '../auth/session.model';
import { parseCopy, restore, toText } from './feature-copy';
import { endsSession, RootState, withoutMember } from './logout-reset';

/** Changes in local storage whenever a session begins or ends, in whatever window. */
const sessionEntry = 'session';
const tokensEntry = 'session';
/** Storing a megabyte stops a slow phone for a second: that waits until the app has come to rest, or is left. */
const rest = 3000;
/** But an app that dies in the hand of its member loses no more than this. */
const longestWait = 10_000;
/** A database may never answer, and nobody looks at a logo for longer. */
const patience = 2000;

interface StoredTokens extends Pick<User, 'access_token' | 'remember_me_token'> {
  /** Whose tokens they are. */
  memberId?: number;
}

/**
 * Keeps features in local storage, each under its own key, and gives them back in the next run. The session's
 * tokens lie in the secure storage instead. All windows share both: each writes only what is of its own session.
 */
export class StateMirror {
  /** What the last run left for features that have not been registered yet. */
  private copies: RootState = {};
  private state: RootState = {};
  private readonly written = new Map<string, unknown>();
  private writing?: ReturnType<typeof setTimeout>;
  /** When the first change came that is not written yet. */
  private changed?: number;
  private securing = Promise.resolve();
  /** What `sessionEntry` held when this window's session began, or its time without one. */
  private session: string | null = null;

  constructor(
    private readonly features: string[],
    private readonly secureStorage: Pick<SecureStorageService, 'read' | 'write' | 'remove'>,
  ) {
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'hidden') this.write();
    });
  }

  /** Whether no other window has ended this one's session since, nor begun another. */
  isOurs(): boolean {
    return this.session === readLocal(sessionEntry);
  }

  /** Reads what the last run left. The store must not exist before: it would send requests without a token. */
  async read(): Promise<void> {
    this.session = readLocal(sessionEntry);
    for (const feature of this.features) {
      const copy = parseCopy(readLocal(feature));
      if (copy) this.copies[feature] = copy;
    }
    const session = this.copies.auth?.auth;
    if (!session?.loggedIn) return;

    const { memberId, ...tokens } = await this.readTokens();
    if (tokens.access_token && memberId === session.user?.member?.id) {
      session.user = { ...(session.user as User), ...tokens };
    } else {
      // Perhaps the next start can read them. Until then what is stored stays, and is not this window's.
      this.copies = withoutMember(this.copies);
      this.session = 'unreadable';
    }
  }

  /** Restores each feature when it first appears, and writes what changed soon after it. */
  readonly metaReducer: MetaReducer = (reducer) => (state, action) => {
    const isOver = endsSession(state, action);
    const next = reducer(state, action);
    this.state = this.handOut(next);
    if (isOver || tokenOf(next) !== tokenOf(state)) {
      this.changeSession(isOver);
    } else if (action.type !== INIT && this.features.some((name) => this.isNew(name))) {
      this.changed ??= Date.now();
      clearTimeout(this.writing);
      this.writing = setTimeout(() => this.write(), Math.min(rest, this.changed + longestWait - Date.now()));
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
    this.changed = undefined;
    if (!this.isOurs()) return;
    for (const feature of this.features.filter((name) => this.isNew(name))) {
      let state = this.state[feature];
      if (feature === 'auth') state = withoutSecrets(state as AuthState);
      if (writeLocal(feature, toText(state)!)) this.written.set(feature, this.state[feature]);
    }
  }

  /** At once: a member who closes the app right after the login is to come back logged in. */
  private changeSession(isOver: boolean): void {
    const isOurs = this.isOurs();
    // What ends here has ended in another window before, and what is stored is of the time since.
    if (!isOurs && !tokenOf(this.state)) return;
    if (isOver || !isOurs) this.forgetMember();
    this.session = String(Math.random());
    writeLocal(sessionEntry, this.session);
    this.write();
    this.secureTokens();
  }

  /** The old texts go first, so that nothing of the member stays even where a new one cannot be written. */
  private forgetMember(): void {
    this.copies = withoutMember(this.copies);
    this.written.clear();
    this.features.filter((name) => !(name in this.copies)).forEach(removeLocal);
  }

  private async readTokens(): Promise<Partial<StoredTokens>> {
    const late = new Promise<null>((resolve) => setTimeout(resolve, patience, null));
    try {
      return JSON.parse((await Promise.race([this.secureStorage.read(tokensEntry), late])) ?? '{}') ?? {};
    } catch {
      return {};
    }
  }

  private secureTokens(): void {
    const { access_token, remember_me_token, member } = this.state.auth?.auth?.user ?? {};
    const tokens: StoredTokens = { access_token, remember_me_token, memberId: member?.id };
    // One after the other: a login's slow write must not come after the logout's removal.
    this.securing = this.securing
      .then(async () => {
        if (!this.isOurs()) return;
        if (access_token) await this.secureStorage.write(tokensEntry, JSON.stringify(tokens));
        else await this.secureStorage.remove(tokensEntry);
      })
      .catch((error) => console.warn('Unable to save the session tokens:', error));
  }
}

const tokenOf = (state?: RootState) => state?.auth?.auth?.user?.access_token;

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
