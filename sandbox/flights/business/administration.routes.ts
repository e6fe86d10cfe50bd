import type { Member } from '../../account/member.ts';
import type { Routes } from '../../feature.ts';
import { date, digits, email, fields, filled, listOf, oneOf, record, text } from '../../server/fields.ts';
import type { World } from '../../world.ts';
import { airportWith } from '../../core/airports.ts';
import { reasonsForTravel, type Reason } from '../form-settings.ts';
import { checkTools, employeeAnswer, travelerAnswer } from '../travelers.ts';

const employeeWith = ({ account }: World, administrator: Member, number: string) =>
  account.members.all.find(
    ({ record }) =>
      record.account.employeeNumber === number &&
      record.account.airlineCode === administrator.record.account.airlineCode,
  );

function authorizationPage({ flights, profile }: World, employee: Member) {
  const { account } = employee.record;
  const benefits = flights.benefits.of(employee);
  return {
    employee: {
      firstName: account.firstName,
      lastName: account.lastName,
      email: account.personalEmail,
      passengerId: String(account.id),
      passengerType: 'EM',
      employeeNumber: account.employeeNumber,
    },
    elegibleTravelers: profile.travelers.of(employee).map((traveler) => travelerAnswer(traveler, benefits)),
    specialPassengers: [],
    classOfServices: [
      { code: 'Y', name: 'Economy' },
      { code: 'F', name: 'First Class' },
    ],
    entitlements: [
      { code: 'PS', name: 'Positive Space' },
      { code: 'SA', name: 'Space Available' },
    ],
    prioritiesCodes: {
      PS: { Economy: [{ code: 'PS1', name: 'PS1' }], First: [{ code: 'PF1', name: 'PF1' }] },
      SA: { Economy: [{ code: 'SA1', name: 'SA1' }] },
    },
    config: {
      searchOption: { travelReasonOptions: [{ key: 'PSCB', value: reasonsForTravel.PSCB }] },
      bookingClass: { selected: 'Y', disabled: false },
      entitlement: { selected: 'PS', disabled: false },
      boardingPriority: { selected: 'PS1', disabled: false },
      fareAmount: { selected: '', disabled: false },
      fare: { selected: 'Y', disabled: false },
      taxes: { selected: false, disabled: false },
      innerOrder: { show: false, disabled: false },
    },
  };
}

/** Administrators send employees on trips that the company pays. */
export const businessAdministration: Routes = (api) => {
  api.get('/api/v1/cobus/admin/reasons-for-travel', ({ session: { member } }) => {
    checkTools(member, 'cobus_admin');
    return {
      reasonsForTravel: [{ reasonCode: 'PSCB', reasonName: reasonsForTravel.PSCB }],
      configs: { defaultReason: 'PSCB', disableReasonForTravel: false, disableEmployeeNumber: false },
    };
  });

  api.get('/api/v1/cobus/admin/employee', ({ query, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { employeeNumber } = fields(query, {
      transportingAirlineCode: filled,
      employeeAirlineCode: filled,
      employeeNumber: filled,
      reasonForTravelCode: filled,
    });
    const employee = employeeWith(world, member, employeeNumber);
    if (!employee) return {};
    const { firstName, lastName, personalEmail, hireDate } = employee.record.account;
    return {
      employee: {
        firstName,
        lastName,
        email: personalEmail,
        noValidatedEmployee: false,
        passengerType: 'EM',
        dateOfHire: hireDate,
      },
    };
  });

  api.get('/api/v1/cobus/admin/authorization', ({ query, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { email: address } = fields(query, { email, title: text, dateOfHire: text });
    return authorizationPage(world, world.account.members.withEmail(address) ?? member);
  });

  api.post('/api/v1/cobus/authorization', ({ body, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const form = fields(body, {
      employeeNumber: digits,
      departureAirportCode: listOf(filled),
      arrivalAirportCode: listOf(filled),
      dates: listOf(date),
      reasonForTravelCode: oneOf(...(Object.keys(reasonsForTravel) as Reason[])),
      transportingAirlineCode: filled,
      tripType: oneOf('OW', 'RT'),
      passengers: listOf(record),
    });
    const employee = employeeWith(world, member, form.employeeNumber) ?? member;
    const authorization = world.flights.authorizations.add({
      employee,
      passengers: [employee],
      reason: form.reasonForTravelCode,
      carrier: form.transportingAirlineCode.toLowerCase(),
      nonStop: false,
      tripType: form.tripType,
      trips: form.dates.map((departureDate, index) => ({
        departureDate,
        departureAirportCode: airportWith(form.departureAirportCode[index])?.code ?? '',
        arrivalAirportCode: airportWith(form.arrivalAirportCode[index])?.code ?? '',
      })),
    });
    return { hash: authorization.ssoKey, employee: { employeeNumber: form.employeeNumber } };
  });

  api.post('/flights/cobus/searches/load_cobus_form_config.json', ({ body, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { authorization } = fields(body, {
      employeeAirline: filled,
      userName: filled,
      authorization: filled,
    });
    const { passengers } = world.flights.authorizations.called(authorization);
    const benefits = world.flights.benefits.of(member);
    return { passengersInfo: passengers.map((passenger) => employeeAnswer(passenger, benefits)) };
  });
};
