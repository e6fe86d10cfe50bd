/*
 * Builds what an administrator sees when authorizing a trip for one employee: the employee's data,
 * the travelers who may come along, the lists of codes and a preselected value for each field. One
 * flag decides whether the fare fields are locked. The same object serves as the rule when the
 * request comes in, because requestedAuthorization compares the submitted fare with the selected
 * values here.
 */
import type { Member } from '../../account/member.ts';
import type { World } from '../../world.ts';
import { reasonsForTravel, type Reason } from '../form-settings.ts';
import { partyOf, travelerAnswer } from '../travelers.ts';
import { classOfServices, entitlements, prioritiesCodes } from './boarding-priorities.ts';

/** The airline has settled what a trip of this employee costs, and wants to know on whose account it goes. */
const hasSettledFare = ({ account }: World, employee: Member) =>
  employee === account.members.sample.notEnrolled;

/** What an administrator can choose for an employee. */
export function authorizationPage(world: World, employee: Member, reason: Reason) {
  const { account } = employee.record;
  const benefits = world.flights.benefits.of(employee);
  // This flag moves several fields together. When true, the amount is fixed at 120.00, fare is N,
  // taxes are on and the inner order is shown; otherwise the amount starts empty, fare is Y, taxes
  // are off and the inner order stays hidden.
  const disabled = hasSettledFare(world, employee);
  return {
    employee: {
      firstName: account.firstName,
      lastName: account.lastName,
      email: account.personalEmail,
      passengerId: String(account.id),
      passengerType: 'EM',
      employeeNumber: account.employeeNumber,
    },
    elegibleTravelers: partyOf(world, employee).travelers.map((traveler) =>
      travelerAnswer(traveler, benefits),
    ),
    specialPassengers: [],
    classOfServices,
    entitlements,
    prioritiesCodes,
    config: {
      searchOption: { travelReasonOptions: [{ key: reason, value: reasonsForTravel[reason] }] },
      bookingClass: { selected: 'Y', disabled: false },
      entitlement: { selected: 'PS', disabled: false },
      boardingPriority: { selected: 'PS2', disabled: false },
      fareAmount: { selected: disabled ? '120.00' : '', disabled },
      fare: { selected: disabled ? 'N' : 'Y', disabled },
      taxes: { selected: disabled, disabled },
      innerOrder: { show: disabled, disabled: false },
    },
  };
}
