/*
 * Fetches a member's savings and sorts members into types. The type comes from a chain of checks
 * in which the first match wins, so their order is part of the result: rights in the session come
 * before the airline code.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { ConstantsService } from '@app/core/settings/constants.service';
import { User } from '@app/core/store/auth/session.model';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';

export type MemberType = 'Non-Partner' | 'Partner' | 'ET' | 'IAF' | 'Cobus' | 'Call-Center';

@Injectable({ providedIn: 'root' })
export class MemberService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly constantsService = inject(ConstantsService);

  /** `savings` is a text with the amount in it: "$1234.50". */
  getMemberSavings(): Observable<{ savings: string }> {
    return this.http
      .get<{ savings: string }>(apiUrl`/api/v1/members/savings.json`)
      .pipe(needs({ savings: true }));
  }

  /** A new account has no session yet: its `member` is enough. */
  async getMemberType(user: Pick<User, 'member'> & Partial<User>): Promise<MemberType> {
    // Takes the list as the store holds it at this moment and starts no load.
    const airlines = await firstValueFrom(this.store.select(selectAirlines));
    // Comes before the checks of the session, so with an empty list even a call centre admin is
    // 'Non-Partner'.
    if (!airlines.length) {
      return 'Non-Partner';
    }
    // Stands before the Cobus check because a user can have both rights and then counts as
    // 'Call-Center'.
    if (user.call_center_admin) {
      return 'Call-Center';
    }
    if (user.cobus_authorization) {
      return 'Cobus';
    }
    const code = user.member.airline_code;
    if (code === this.constantsService.INVITED_MEMBERS_AIRLINE_CODE) {
      // A session without tools, such as that of a new account, gives 'IAF'.
      return user.tools?.includes('ticketing_invited') ? 'ET' : 'IAF';
    }
    // A code that is not in the list counts as 'Non-Partner'.
    return findAirline(airlines, code)?.partner ? 'Partner' : 'Non-Partner';
  }
}
