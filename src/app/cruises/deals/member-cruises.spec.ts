/*
 * The airline's discount decides between the two variants of deals and engine, and the pin comes
 * from the session before it is put together from the member.
 */
import { Member } from '@app/core/store/auth/session.model';
import { memberCruises } from './member-cruises';

describe('memberCruises', () => {
  const of = (member: Member, pin?: string) => memberCruises({ member, account: {}, pin });

  it('are those of the airline', () => {
    expect(of({ cruise_discount_airline: true })).toMatchObject({
      lineOfBusiness: 'Cruises',
      dealTypes: 'cruises,cruises_voyages',
      engine: { skin: '583' },
    });
    expect(of({})).toMatchObject({
      lineOfBusiness: 'Voyages',
      dealTypes: 'voyages,cruises_voyages',
      engine: { skin: '636' },
    });
  });

  it('have the pin of the session, or one of the member', () => {
    const member = { airline_code: 'TA', orvo_user_id: 12, organization_id: 3 };
    expect(of(member, 'own').pin).toBe('own');
    expect(of(member).pin).toBe('TA-12-3');
    // Without orvo_user_id there is no pin at all, rather than a joined "TA--3".
    expect(of({ ...member, orvo_user_id: undefined }).pin).toBeUndefined();
  });
});
