/*
 * Checks how a reservation is brought into one shape and how its times are read. Tickets and
 * listings arrive differently but must both come out as groups of flights. Departure and arrival
 * must keep the airport's own clock time, wherever the device is.
 */
import { endsOf, groupsOf } from './flight-itinerary.model';

const segment = {
  pnr: 'K7QX2M',
  reservationId: '70001',
  reservationRequestId: '1',
  segmentId: '1-1',
  airlineCode: 'NV',
  flightNumber: '1284',
  departureAirportCode: 'LIS',
  arrivalAirportCode: 'JFK',
  departureLocation: 'Lisbon',
  arrivalLocation: 'New York',
  departureCity: 'Lisbon',
  arrivalCity: 'New York',
  departureDate: '2027-03-14 02:30:00',
  arrivalDate: '2027-03-14 13:50:00',
  passengers: [{ passengerId: '1', firstname: 'Inês', lastname: 'Moreau', ticketStatus: 'Open', class: 'Y' }],
};

describe('a flight reservation', () => {
  it('lists the flights of a ticket by their codes, and those of a listing under its own', () => {
    const second = { ...segment, pnr: 'AB12CD' };
    expect(groupsOf({ pnrDetails: { K7QX2M: [segment], AB12CD: [second] } })).toEqual([[segment], [second]]);
    // 'Open' and 'Y' stand only in the listing's state and booking class, yet the passenger in the
    // result must carry both, with `firstName` turned into `firstname`.
    const segments = [{ ...segment, pnr: '', passengers: [], bookingClass: 'Y' }];
    const passengers = [{ firstName: 'Inês', lastName: 'Moreau', passengerId: '1' }];
    const pnrDetails = { pnr: 'K7QX2M', state: 'Open', segments, passengers };
    expect(groupsOf({ pnrDetails })).toMatchObject([[segment]]);
  });

  it.each([
    ['2027-03-14 02:30:00', '2027-03-15 00:05:00'],
    ['Sun 14 Mar 27 02:30 AM', 'Mon 15 Mar 27 12:05 AM'],
  ])(
    'tells times as they are at the airport, whatever the clocks do at home (%s)',
    (departureDate, arrivalDate) => {
      // New York's clocks skip from 2:00 to 3:00 on this day, so a local Date would turn 2:30 into
      // 3:30.
      vi.stubEnv('TZ', 'America/New_York');
      // Registered before the expectation, so the time zone is restored even if that fails.
      onTestFinished(() => void vi.unstubAllEnvs());
      expect(endsOf({ ...segment, departureDate, arrivalDate })).toEqual([
        { day: '2027-03-14', time: '2:30', meridian: 'AM', code: 'LIS', city: 'Lisbon' },
        { day: '2027-03-15', time: '12:05', meridian: 'AM', code: 'JFK', city: 'New York' },
      ]);
    },
  );
});
