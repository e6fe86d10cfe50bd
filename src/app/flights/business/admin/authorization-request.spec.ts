/*
 * Checks both ends of an authorization: the faring form that the company's settings produce, and
 * the request built from what was entered. The form cases cover preset, locked and already chosen
 * values and whether the form counts as complete. The last test takes an employee with gaps and
 * expects the request to be built all the same, with missingIn naming the gaps afterwards.
 */
import { newSearchForm } from '@app/flights/search/search-form';
import { authorizationRequest, missingIn } from './authorization-request';
import { CobusAuthorizationPage, CobusAuthorizationSettings, Faring } from './cobus-admin.model';
import { newFaringForm } from './faring-form';

describe('who pays for what', () => {
  const locked = { disabled: true };
  // The boolean tells whether the form is complete. Without a fare setting the service charge
  // stays empty and the form incomplete; an empty fare object already presets "Y".
  it.each<[string, CobusAuthorizationSettings, Partial<Faring>, boolean]>([
    ['the company says nothing', {}, { fareAmount: '0.00', serviceCharge: '', taxes: false }, false],
    ['there is a charge', { fare: {} }, { serviceCharge: 'Y' }, true],
    ['there is no charge', { fare: { selected: 'N' } }, { serviceCharge: 'N' }, true],
    [
      'all of it is locked',
      {
        fareAmount: { selected: '12 €', ...locked },
        fare: { selected: 'N', ...locked },
        taxes: { selected: true, ...locked },
        innerOrder: { show: true, ...locked },
      },
      { fareAmount: '12 €', serviceCharge: 'N', taxes: true, innerOrder: '' },
      true,
    ],
    ['an inner order is asked for', { fare: {}, innerOrder: { show: true } }, { innerOrder: '' }, false],
  ])('begins as the company has it: %s', (_, config, values, isComplete) => {
    const form = newFaringForm(config);
    // The raw value includes disabled controls, which the plain value of a form leaves out; the
    // locked case depends on that.
    expect(form.getRawValue()).toMatchObject(values);
    // Not the same as form.valid: when all controls are disabled, Angular reports the form as
    // neither valid nor invalid, and such a form has to count as complete.
    expect(!form.invalid).toBe(isComplete);
  });

  it('takes letters and digits as an inner order, and keeps what was chosen', () => {
    const config = { fare: { selected: 'Y' }, innerOrder: { show: true } };
    // The company presets "Y" but "N" was chosen, so the test shows that the choice wins. Spaces
    // and dots pass in an inner order, a slash does not.
    const chosen: Faring = { fareAmount: '', serviceCharge: 'N', taxes: true, innerOrder: 'A 17.b' };
    expect(newFaringForm(config, chosen).getRawValue()).toEqual(chosen);
    expect(newFaringForm(config, chosen).invalid).toBe(false);
    expect(newFaringForm(config, { ...chosen, innerOrder: 'A/17' }).invalid).toBe(true);
  });
});

it('an authorization names what the company does not know about the employee', () => {
  const employee = { passengerId: '4', passengerType: 'EM', employeeNumber: '7', firstName: 'Bo' };
  const page = { employee, config: {} } as CobusAuthorizationPage;
  const request = authorizationRequest(
    page,
    { airlineCode: 'NV', employeeNumber: '1025' },
    {
      search: newSearchForm().getRawValue(),
      priority: { bookingClass: 'Y', entitlement: 'PS', boardingPriority: 'PS1' },
      faring: { fareAmount: '', serviceCharge: 'N', taxes: false, innerOrder: '' },
    },
  );
  // The administrator comes from the account, 1025, not from the employee, 7. The empty amount
  // becomes 0.00, and a new search form has no legs and thus no dates.
  expect(request).toMatchObject({ fareAmount: '0.00', fare: false, adminUsername: '1025', dates: [] });
  // The employee number is known and so not named; the e-mail and the reason, which would come
  // from the empty config, are.
  expect(missingIn(request)).toEqual(['email', 'flights.travel_reason']);
});
