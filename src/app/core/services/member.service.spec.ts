/*
 * Checks which type a member gets from the airline code, the rights in the session and the
 * airlines in the store, one row per case.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { User } from '@app/core/store/auth/session.model';
import { MemberService, MemberType } from './member.service';

/**
 * In lower case, while the rows ask for 'UA' and 'DL': the lookup has to ignore case.
 */
const partner = { code: 'ua', partner: true };
const other = { code: 'dl', partner: false };

describe('MemberService', () => {
  // A row without a fourth value gets both airlines. The last one passes an empty list, which
  // outweighs even the call centre right; the row before it shows that this right comes before the
  // Cobus one.
  it.each<[MemberType, string, Partial<User>, object[]?]>([
    ['Partner', 'UA', {}],
    ['Non-Partner', 'DL', {}],
    ['Non-Partner', 'XX', {}],
    ['IAF', '100', { tools: ['ticketing'] }],
    ['ET', '100', { tools: ['ticketing_invited'] }],
    ['Cobus', '100', { cobus_authorization: true }],
    ['Call-Center', 'UA', { cobus_authorization: true, call_center_admin: true }],
    ['Non-Partner', 'UA', { call_center_admin: true }, []],
  ])(
    'tells %s for the airline %s with %o',
    async (type, airline_code, session, airlines = [partner, other]) => {
      TestBed.configureTestingModule({
        providers: [provideStore({ shared: () => ({ airlines: { airlines } }) })],
      });
      const user = { member: { airline_code }, ...session };
      expect(await TestBed.inject(MemberService).getMemberType(user)).toBe(type);
    },
  );
});
