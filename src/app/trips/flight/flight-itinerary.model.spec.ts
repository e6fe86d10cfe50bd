import { endsOf, flightsOf } from './flight-itinerary.model';

const segment = {
  pnr: 'K7QX2M',
  airlineCode: 'NV',
  flightNumber: '1284',
  departureAirportCode: 'LIS',
  arrivalAirportCode: 'JFK',
  departureCity: 'Lisbon',
  arrivalCity: 'New York',
  departureDate: '2027-03-14 02:30:00',
  arrivalDate: '2027-03-14 13:50:00',
  passengers: [{ firstname: 'Inês', lastname: 'Moreau' }],
};

describe('a flight reservation', () => {
  it('lists the flights of a ticket by their codes, and those of a listing under its own', () => {
    const second = { ...segment, pnr: 'AB12CD' };
    expect(flightsOf({ pnrDetails: { K7QX2M: [segment], AB12CD: [second] } })).toEqual([segment, second]);
    const segments = [{ ...segment, pnr: '', passengers: [] }];
    const passengers = [{ firstName: 'Inês', lastName: 'Moreau' }];
    const pnrDetails = { pnr: 'K7QX2M', segments, passengers };
    expect(flightsOf({ pnrDetails })).toEqual([segment]);
  });

  it.each([
    ['2027-03-14 02:30:00', '2027-03-15 00:05:00'],
    ['Sun 14 Mar 27 02:30 AM', 'Mon 15 Mar 27 12:05 AM'],
  ])(
    'tells times as they are at the airport, whatever the clocks do at home (%s)',
    (departureDate, arrivalDate) => {
      vi.stubEnv('TZ', 'America/New_York');
      onTestFinished(() => void vi.unstubAllEnvs());
      expect(endsOf({ ...segment, departureDate, arrivalDate })).toEqual([
        { day: '2027-03-14', time: '2:30', meridian: 'AM', code: 'LIS', city: 'Lisbon' },
        { day: '2027-03-15', time: '12:05', meridian: 'AM', code: 'JFK', city: 'New York' },
      ]);
    },
  );
});
