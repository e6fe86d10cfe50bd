import { INIT, MetaReducer } from '@ngrx/store';
import { readLocal, removeLocal, writeLocal } from '@app/core/phone/local-storage';
import { SecureStorageService } from '@app/core/phone/secure-storage.service';
import { isReopened } from '@app/core/services/reopen.service';
import { parseCopy, restore, toText } from './feature-copy';
import { endsSession, RootState, withoutMember } from './logout-reset';
import { Secrets, secretsOf, withoutSecrets, withSecrets } from './secrets';

/** Changes in local storage whenever a session begins or ends, in whatever window. */
const sessionEntry = 'session';
const secretsEntry = 'session';
/** Storing a megabyte stops a slow phone for a second: that waits until the app has come to rest, or is left. */
const rest = 3000;
/** But an app that dies in the hand of its member loses no more than this. */
const longestWait = 10_000;
/** A database may never answer, and nobody looks at a logo for longer, unless the session is known to come. */
const patience = isReopened ? 10_000 : 2000;

interface StoredSecrets extends Secrets {
  /** Whose secrets they are. */
  memberId?: number;
}

/**
 * Keeps features in local storage, each under its own key, and gives them back in the next run. A member's secrets
 * lie in the secure storage instead. All windows share both: each writes only what is of its own session.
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
  /** What this session has in the secure storage; undefined when that is yet to be written. */
  private secured: string | null | undefined = null;
  /** What `sessionEntry` held when this window's session began, or its time without one. */
  private session: string | null = null;
  /** Whether the stored session can be read after all, now that the app has started without it. */
  hasLateSession = Promise.resolve(false);

  constructor(
    private readonly features: string[],
    private readonly secureStorage: Pick<SecureStorageService, 'read' | 'write' | 'remove'>,
  ) {
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'hidden') this.write();
    });
    // What a finger moves is to follow it.
    document.addEventListener('pointerdown', () => this.changed && this.writeLater());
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
    // An older app stores them with the hotels and the profile. Where it still runs in another window, what it has stored
    // there is newer: it may have ended the session since.
    const { rewards, hotel, profile } = this.copies;
    this.copies.rewards = { ...(rewards as object), ...(hotel as object), ...(profile as object) };
    const session = this.copies.auth?.auth;
    if (!session?.loggedIn) return;

    const isComplete = ({ access_token, memberId }: StoredSecrets) =>
      !!access_token && memberId === session.user?.member?.id;
    const reading = this.secureStorage.read(secretsEntry).catch(() => null);
    const late = new Promise<null>((resolve) => setTimeout(resolve, patience, null));
    this.secured = await Promise.race([reading, late]);
    const secrets = parseSecrets(this.secured);
    if (isComplete(secrets)) {
      this.copies = withSecrets(this.copies, secrets);
      // An older app had some of them in the clear copy: a closing one writes that anew, but has no time for these.
      this.writeSecrets();
    } else {
      this.hasLateSession = reading.then((text) => isComplete(parseSecrets(text)));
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
    // A page that closes has no time left to encrypt a passport.
    if (accountOf(next) !== accountOf(state)) this.writeSecrets();
    if (isOver || tokenOf(next) !== tokenOf(state)) {
      this.changeSession(isOver);
    } else if (action.type !== INIT && this.features.some((name) => this.isNew(name))) {
      this.writeLater();
    }
    return this.state;
  };

  private handOut(state: RootState): RootState {
    for (const [feature, copy] of Object.entries(this.copies)) {
      const initial = state[feature] as object | undefined;
      if (initial === undefined) continue;
      const slices = Object.entries(copy as object);
      const known = slices.filter(([name]) => name in initial);
      const restored = restore(initial, Object.fromEntries(known));
      state = { ...state, [feature]: restored };
      // Slices of an older app leave the phone with the next writing.
      if (known.length === slices.length) this.written.set(feature, restored);
      delete this.copies[feature];
    }
    return state;
  }

  private isNew(feature: string): boolean {
    return this.state[feature] !== undefined && this.state[feature] !== this.written.get(feature);
  }

  private writeLater(): void {
    this.changed ??= Date.now();
    clearTimeout(this.writing);
    this.writing = setTimeout(() => this.write(), Math.min(rest, this.changed + longestWait - Date.now()));
  }

  private write(): void {
    clearTimeout(this.writing);
    this.changed = undefined;
    if (!this.isOurs()) return;
    const clear = withoutSecrets(this.state);
    for (const feature of this.features.filter((name) => this.isNew(name))) {
      if (writeLocal(feature, toText(clear[feature])!)) this.written.set(feature, this.state[feature]);
    }
    this.writeSecrets();
  }

  /** At once: a member who closes the app right after the login is to come back logged in. */
  private changeSession(isOver: boolean): void {
    const isOurs = this.isOurs();
    this.secured = undefined;
    // What ends here has ended in another window before, and what is stored is of the time since.
    if (!isOurs && !tokenOf(this.state)) return;
    if (isOver || !isOurs) this.forgetMember();
    this.session = String(Math.random());
    writeLocal(sessionEntry, this.session);
    this.write();
  }

  /** The old texts go first, so that nothing of the member stays even where a new one cannot be written. */
  private forgetMember(): void {
    this.copies = withoutMember(this.copies);
    this.written.clear();
    this.features.filter((name) => !(name in this.copies)).forEach(removeLocal);
  }

  private writeSecrets(): void {
    // One after the other: a login's slow write must not come after the logout's removal.
    this.securing = this.securing
      .then(async () => {
        // A closing app may get here before every feature is registered.
        const state: RootState = { ...this.copies, ...this.state };
        const secrets: StoredSecrets = { ...secretsOf(state), memberId: state.auth?.auth?.user?.member?.id };
        const text = secrets.access_token ? JSON.stringify(secrets) : null;
        if (text === this.secured || !this.isOurs()) return;
        this.secured = text;
        if (text) await this.secureStorage.write(secretsEntry, text);
        else await this.secureStorage.remove(secretsEntry);
      })
      .catch((error) => {
        this.secured = undefined;
        console.warn('Unable to save the secrets of the session:', error);
      });
  }
}

function parseSecrets(text: string | null): StoredSecrets {
  try {
    return JSON.parse(text ?? '{}') ?? {};
  } catch {
    return {};
  }
}

const tokenOf = (state?: RootState) => state?.auth?.auth?.user?.access_token;
const accountOf = (state?: RootState) => state?.auth?.auth?.user?.account;
