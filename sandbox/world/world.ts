import { randomUUID } from 'node:crypto';
import { sampleAirlines, type Airline } from './airlines.ts';
import type { Code } from './codes.ts';
import { appConfiguration, remoteConfiguration } from './configuration.ts';
import { sampleEmployees, type Employee } from './employees.ts';
import { sampleInvitations, sampleMails, type Invitation } from './invitations.ts';
import type { SharedItinerary } from './itineraries.ts';
import { newMember, type Member, type Person } from './members.ts';
import { sampleMembers } from './sample-members.ts';

/** What somebody got by mail, SMS or push. */
export interface Message {
  kind: 'mail' | 'sms' | 'push';
  to: string;
  subject?: string;
  text: string;
  code?: string;
  /** Path and query on the web site, percent-encoded: "/password/edit?h=…". The app opens it. */
  link?: string;
  sent: Date;
}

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

interface Device {
  member_id: number;
  model: string;
  status: 'active' | 'disabled';
  registrationId: string | null;
}

/** Everything that the API remembers. Kept in memory, the same at every start. */
export class World {
  appConfiguration = appConfiguration();
  remoteConfiguration = remoteConfiguration();
  airlines = sampleAirlines();
  members = sampleMembers();
  private lastMember = this.members.length;
  private lastId = 9000;
  employees = sampleEmployees();
  sessions = new Map<string, Session>();
  outbox: Message[] = sampleMails();
  invitations = sampleInvitations();
  /** By the id of the itinerary. */
  sharedItineraries = new Map<string, SharedItinerary>();
  /** The last code that somebody asked for, by purpose and receiver. */
  codes = new Map<string, Code>();
  /** Who may set a new password, by the token of the link. */
  passwordLinks = new Map<string, { member: Member; expires: number }>();
  /** Who comes back from an airline's sign-in, by the token in the address. */
  signOnTokens = new Map<string, Member>();
  /** Members by platform and address of the social account that they connected. */
  socialLinks = new Map<string, Member>();
  /** Wrong passwords in a row, by company and name. */
  failedLogins = new Map<string, number>();
  /** Phones that get pushes, by their id. */
  devices = new Map<string, Device>();
  notificationSettings = new Map<string, Record<string, boolean>>();
  private readonly announce: (message: Message) => void;

  constructor(announce: (message: Message) => void) {
    this.announce = announce;
  }

  reset(): void {
    Object.assign(this, new World(this.announce));
  }

  /** By code or by display name. Retirees belong to the airline itself. */
  airline(name: string): Airline | undefined {
    const wanted = name.trim().toLowerCase();
    const code = this.airlines
      .find((airline) => [airline.code, airline.display_name.toLowerCase()].includes(wanted))
      ?.code.replace(/^(ok|f9|nk)r$/, '$1');
    return this.airlines.find((airline) => airline.code === code);
  }

  /** By employee number or e-mail address. */
  member(airline: Airline | undefined, username: string): Member | undefined {
    const wanted = username.trim().toLowerCase();
    return this.members.find(
      ({ record: { member, account } }) =>
        wanted !== '' &&
        member.organization_id === airline?.id &&
        [member.employee_number, member.email, account.personalEmail].some(
          (name) => name.toLowerCase() === wanted,
        ),
    );
  }

  employee(airline: Airline | undefined, employeeNumber: string): Employee | undefined {
    return this.employees.find(
      (employee) => employee.airline === airline?.code && employee.employeeNumber === employeeNumber.trim(),
    );
  }

  memberWithEmail(address: string): Member | undefined {
    const wanted = address.trim().toLowerCase();
    return this.members.find(({ record }) =>
      [record.member.email, record.account.personalEmail].some((email) => email.toLowerCase() === wanted),
    );
  }

  addMember(person: Person): Member {
    const member = newMember(++this.lastMember, person);
    this.members.push(member);
    return member;
  }

  removeMember(member: Member): void {
    this.members = this.members.filter((other) => other !== member);
    this.endSessions(member);
    for (const [account, linked] of this.socialLinks) {
      if (linked === member) this.socialLinks.delete(account);
    }
  }

  /** For whatever needs one of its own. */
  newId(): number {
    return ++this.lastId;
  }

  /** By the code of a link that was sent to one address. */
  invitation(uniqueCode = ''): Invitation | undefined {
    return this.invitations.find((invitation) => uniqueCode && invitation.uniqueCode === uniqueCode);
  }

  openSession(member: Member, picked = false): Session {
    const session: Session = {
      token: randomUUID(),
      rememberMeToken: randomUUID(),
      member,
      expired: false,
      firstTime: member.record.first_time_login,
      picked,
    };
    this.sessions.set(session.token, session);
    return session;
  }

  endSessions(member: Member, except?: Session): void {
    for (const session of this.sessions.values()) {
      if (session.member === member && session !== except) this.sessions.delete(session.token);
    }
  }

  expireCodes(): void {
    for (const sent of [...this.codes.values(), ...this.passwordLinks.values()]) sent.expires = 0;
  }

  send(content: Omit<Message, 'sent'>): void {
    const message = { ...content, sent: new Date() };
    this.outbox.push(message);
    this.announce(message);
  }

  /** Phones find the code behind "is", and by the last line the app that it is for. */
  sendSms(to: string, code: string, appHash: string): void {
    const lastLine = appHash.startsWith('@') ? `${appHash} #${code}` : appHash;
    this.send({ kind: 'sms', to, text: `Your ORVO Travel code is ${code}\n${lastLine}`, code });
  }

  /** To every phone that the member has registered for pushes. */
  push(member: Member, content: Pick<Message, 'subject' | 'text' | 'code' | 'link'>): void {
    for (const { member_id, status, registrationId, model } of this.devices.values()) {
      if (member_id === member.record.member.member_id && status === 'active' && registrationId) {
        this.send({ kind: 'push', to: `${member.record.member.email} (${model})`, ...content });
      }
    }
  }
}
