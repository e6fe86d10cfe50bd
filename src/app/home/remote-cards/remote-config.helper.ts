import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { Member } from '@app/core/store/auth/session.model';
import { RemoteConfigCard } from './remote-config-card.model';

dayjs.extend(utc);

/** Says when and to whom a card shows. */
@Injectable({ providedIn: 'root' })
export class RemoteConfigHelper {
  /** A time that can't be read never comes: neither as a start nor as an end. */
  isWithinTimeframe({ startTime, endTime }: RemoteConfigCard): boolean {
    const hasCome = (time: string) => dayjs.utc(time).valueOf() <= Date.now();
    return (!startTime || hasCome(startTime)) && !(endTime && hasCome(endTime));
  }

  isCompanyEnabled(
    { companiesEnabled = [], companiesDisabled = [] }: RemoteConfigCard,
    member?: Member,
  ): boolean {
    const airline = member?.airline_code?.toLowerCase();
    const isIn = (codes: string[]) => codes.some((code) => code.toLowerCase() === airline);
    return (!companiesEnabled.length || isIn(companiesEnabled)) && !isIn(companiesDisabled);
  }
}
