import { randomUUID } from 'node:crypto';
import type { Member } from './member.ts';

export interface Session {
  token: string;
  rememberMeToken: string;
  member: Member;
  /** The token is refused until a refresh revives it. */
  expired: boolean;
  /** Began with a first login, so it may go on without a personal e-mail address. */
  firstTime: boolean;
  /** A call-center operator acts as the member. */
  picked: boolean;
}

export class Sessions {
  private readonly open = new Map<string, Session>();
  /** Wrong passwords in a row, by company and name. */
  readonly failedLogins = new Map<string, number>();
  /** Whose member has asked last: some requests come without a token. */
  latest?: Session;

  begin(member: Member, picked = false): Session {
    const session: Session = {
      token: randomUUID(),
      rememberMeToken: randomUUID(),
      member,
      expired: false,
      firstTime: member.record.first_time_login,
      picked,
    };
    this.open.set(session.token, session);
    return session;
  }

  /** An expired one too. */
  find(token: string): Session | undefined {
    return this.open.get(token);
  }

  end({ token }: Session): void {
    this.open.delete(token);
  }

  endAll(member: Member, except?: Session): void {
    for (const session of this.open.values()) {
      if (session.member === member && session !== except) this.end(session);
    }
  }

  /** Every access token is refused until its session is refreshed. */
  expire(): void {
    for (const session of this.open.values()) session.expired = true;
  }
}
