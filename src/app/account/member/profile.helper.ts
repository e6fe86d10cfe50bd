import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { StoredPhone } from '@app/core/phone-numbers/stored-phone';
import { readLocal, writeLocal } from '@app/core/phone/local-storage';
import { User } from '@app/core/store/auth/session.model';
import { parseCopy } from '@app/core/store/persistence/feature-copy';
import { Airline, findAirline } from '@app/core/store/shared/airlines/airline.model';
import { DeviceActions } from '@app/core/store/shared/shared.actions';

/** What a social account tells about its owner. */
export interface SocialProfile {
  first_name?: string;
  last_name?: string;
  gender?: string;
  birthday?: string;
  picture?: string;
}

const genders: Record<string, string> = { male: 'M', female: 'F' };
const combiningMarks = /[\u0300-\u036f]/g;

@Injectable({ providedIn: 'root' })
export class ProfileHelper {
  private readonly store = inject(Store);

  /** "joh*******@example.com" */
  formatEmail(email?: string): string | false {
    return !!email && email.replace(/^([^@]{0,3})[^@]*@/, '$1*******@');
  }

  /** Masks a phone number in its national form: "(213)*******4253". */
  maskPhoneNumber(phone: string): string {
    const [start, end] = phone.split('-');
    return end === undefined ? phone : `${start.slice(0, 5)}*******${end}`;
  }

  /** "+1 (213) 3734253" */
  formatPhoneNumber(phone?: StoredPhone): string {
    if (!phone || phone === '||') return '';
    const [callingCode, area, number] = phone.split('|');
    return `+${callingCode} (${area}) ${number}`;
  }

  /** The profile's fields that are still empty and that the social account can fill. */
  getParamsToUpdate({ account, member }: User, social: SocialProfile): Record<string, string> {
    const hasPicture = member.profile_image_url || account.image;
    const fields = {
      firstName: !account.firstName && social.first_name,
      lastName: !account.lastName && social.last_name,
      gender: !account.gender && genders[social.gender?.toLowerCase() ?? ''],
      birth: !account.birthDate && social.birthday,
      image: !hasPicture && social.picture,
    };
    return Object.fromEntries(
      Object.entries(fields).filter((field): field is [string, string] => !!field[1]),
    );
  }

  removeAccentsOnObject<T extends object>(record: T): T {
    const plain = (value: unknown) =>
      typeof value === 'string' ? value.normalize('NFD').replace(combiningMarks, '') : value;
    return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, plain(value)])) as T;
  }

  /** The domains that cannot be those of a personal e-mail address: of one airline, or of all. */
  getBlockedDomains(airlines: Airline[], airlineCode?: string): string[] {
    return airlineCode
      ? this.getBlockedDomainsByAirline(airlines, airlineCode)
      : airlines.flatMap((airline) => airline.blocked_domains ?? []);
  }

  getBlockedDomainsByAirline(airlines: Airline[], airlineCode: string): string[] {
    return findAirline(airlines, airlineCode)?.blocked_domains ?? [];
  }

  /** Remembers which push token this device has registered for the member. */
  storeFCMToken(token: string, { account }: User): void {
    const tokens = parseCopy(readLocal('FCM_TOKEN'));
    const entry = { token, created_at: new Date() };
    writeLocal('FCM_TOKEN', JSON.stringify({ ...tokens, [account.employeeNumber!]: entry }));
  }

  /** The API knows one member for each device: whoever came last. */
  isFCMTokenStored(token: string, { account }: User): boolean {
    const tokens = parseCopy(readLocal('FCM_TOKEN')) as Record<string, { token: string; created_at: Date }>;
    const [newest] = Object.entries(tokens ?? {}).sort(([, a], [, b]) => +b.created_at - +a.created_at);
    return newest?.[0] === account.employeeNumber && newest[1].token === token;
  }

  /** The member's choice of light or dark outlives the store's copy of it. */
  verifyPhoneTheme(): void {
    const dark = readLocal('darkThemeUserPreference');
    if (dark) this.store.dispatch(DeviceActions.updateDarkMode({ dark_mode: dark === 'true' }));
  }
}
