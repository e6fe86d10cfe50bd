import { dayAfter } from '../../core/local-time.ts';
import { lastOf } from '../connections.ts';
import { fareOf } from '../fares.ts';
import { twelveHours, type Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import { flyingAmong, type Passenger } from '../passengers.ts';
import { tellingOf } from '../telling.ts';
import type { Choice, FlightSearch } from '../results/flight-search.ts';

/** A flight as the checkout shows it. It goes into the watchlist as it is. */
function flightAnswer(flight: Flight, { cabin, entitlement }: Choice) {
  const { airline, number, departure, arrival, aircraft } = flight;
  const [departureTime, departureMeridian] = twelveHours(departure.time).split(' ');
  const [arrivalTime, arrivalMeridian] = twelveHours(arrival.time).split(' ');
  return {
    departureDate: departure.day,
    arrivalDate: arrival.day,
    bookingClassCode: cabin,
    entitlement: entitlement.toLowerCase(),
    transportingCarrier: airline,
    flightNumber: number,
    departureAirportName: departure.airport.city,
    departureAirportCode: departure.airport.code,
    departureTime,
    departureMeridian,
    arrivalAirportName: arrival.airport.city,
    arrivalAirportCode: arrival.airport.code,
    arrivalTime,
    arrivalMeridian,
    flightLoadKeyEconomy: loadKeyOf(flight, 'Y'),
    flightLoadKeyFirst: aircraft.seats.F ? loadKeyOf(flight, 'F') : '',
    showFlightLoad: tellingOf(airline) !== 'never',
  };
}

/** Whoever searched last comes first. */
const passengerIdOf = (passengers: readonly Passenger[], passenger: Passenger) =>
  String(passengers.length - passengers.indexOf(passenger));

const datePartsOf = (date: string) => {
  const [year, month, day] = date.split('-');
  return date ? { year, month, day } : null;
};

export const choicesOf = ({ segments }: FlightSearch) => segments.flatMap(({ chosen }) => chosen ?? []);

export function faresOf(search: FlightSearch) {
  const count = flyingAmong(search.wishes.passengers).length;
  const fares = choicesOf(search).map(({ journey, cabin }) => fareOf(journey, cabin));
  const one = fares.reduce<number>((sum, fare) => sum + (fare === 'N/A' ? 0 : fare), 0);
  return {
    totalFares: (count * one).toFixed(2),
    tfc: '0.00',
    orvoFee: 0,
    callCenterFee: '',
    activationFee: '',
  };
}

/** What the pages of all tools hold. */
function commonPage({ wishes: { member, change } }: FlightSearch) {
  const { homePhone, personalEmail } = member.record.account;
  return {
    current_account: { homePhone, personalEmail },
    page_info: {
      userEmail: personalEmail,
      modify: !!change,
      ...(change && { confirmationEmailSentTo: personalEmail }),
    },
  };
}

const legsOf = (search: FlightSearch) =>
  choicesOf(search).map((choice) => ({
    flights: choice.journey.map((flight) => flightAnswer(flight, choice)),
  }));

/** What whoever is to be listed has to know, and to tell. */
export function listingPage(search: FlightSearch) {
  const { member, passengers } = search.wishes;
  const { account } = member.record;
  const { current_account, page_info } = commonPage(search);
  const legs = legsOf(search);
  return {
    current_account,
    page_info: {
      ...page_info,
      legs,
      itinerary: [{ flights: [{ airlineCode: legs[0].flights[0].transportingCarrier }] }],
      config: { displayWatchList: true, ticketType: 'none' },
      passengers: passengers.map((passenger) => ({
        passengerId: passengerIdOf(passengers, passenger),
        firstName: passenger.firstName,
        middleName: passenger.middleName,
        lastName: passenger.lastName,
        gender: passenger.gender,
        birthDate: datePartsOf(passenger.birthDate),
        email: passenger.email,
        relationshipId: String(passenger.relationshipId),
        relationshipDescription: passenger.relationship,
        employeeNumber: account.employeeNumber,
        employeeDateOfHire: account.hireDate,
        employeeStatus: account.employmentType,
        flying: passenger.isFlying,
        idListingTraveler: passenger.id,
      })),
    },
  };
}

/** What whoever buys tickets has to know, and to tell. */
export function ticketPage(search: FlightSearch) {
  const { tool, member, passengers } = search.wishes;
  const { account } = member.record;
  const { current_account, page_info } = commonPage(search);
  const days = choicesOf(search).flatMap(({ journey }) => [
    journey[0].departure.day,
    lastOf(journey).arrival.day,
  ]);
  return {
    current_account,
    date_from: days[0],
    date_to: days.length > 2 ? days.at(-1) : dayAfter(days[0]),
    page_info: {
      ...page_info,
      flightInfo: { employeeCarrier: account.airlineCode, legs: legsOf(search) },
      config: {
        showPaymentInfo: tool === 'ticketing',
        requireBillingAddress: true,
        possiblePaymentMethods: [{ code: 'V' }, { code: 'M' }, { code: 'A' }],
        insurance: { enabled: true, insuranceFare: '24.50' },
        displayWatchList: true,
      },
      fares: faresOf(search),
      billing: {
        ccZip: account.zip,
        address: account.address,
        city: account.city,
        country: account.country === 'US' ? '00' : account.country,
        stateHidden: account.state,
      },
      passengers: passengers.map((passenger) => ({
        passengerId: passengerIdOf(passengers, passenger),
        passengerHash: `${search.id}-${passengers.indexOf(passenger)}`,
        firstName: passenger.firstName,
        middleName: passenger.middleName,
        lastName: passenger.lastName,
        gender: passenger.gender,
        birthDate: passenger.birthDate,
        email: passenger.email,
        passengerType: passenger.type,
        nationality: passenger.nationality,
      })),
    },
  };
}
