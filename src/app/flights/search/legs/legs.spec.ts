/*
 * Checks the plain functions that build and change the legs of a search and work out the days that
 * can be booked. The first group covers the legs: how many there are, how their airports depend on
 * one another and how their days give way. The second turns the windows of the settings into first
 * and last days and applies them to legs. Small builders keep the cases short, and fixed days in
 * 2027 are used wherever today plays no part.
 */
import { addDays, dayFromToday } from '@app/core/dates/day';
import { CobusAuthorizationInfo, Leg } from '../flight-search.model';
import {
  changeAirports,
  changeBookingWindow,
  changeDates,
  changeTypeOfTravel,
  firstLeg,
  keepWithin,
  legsOfAuthorization,
} from './legs';

/**
 * An empty code gives an empty name too, so leg('', '', day) equals what firstLeg returns.
 */
const leg = (from: string, to: string, departure_date: string): Leg => ({
  departure_location: from,
  arrival_location: to,
  departure_location_name: from && `${from} - Field, City`,
  arrival_location_name: to && `${to} - Field, City`,
  departure_date,
  booking_window: '0|2359',
});
const days = (legs: readonly Leg[]) => legs.map(({ departure_date }) => departure_date);
const routes = (legs: readonly Leg[]) =>
  legs.map(({ departure_location, arrival_location }) => `${departure_location}-${arrival_location}`);
/**
 * A window as the settings give it, in numbers of days written as strings; until builds limits
 * that are already days.
 */
const window = (backward: string, forward: string) => ({ backward, forward, segmentNumber: '1' });
/**
 * The start lies before all days used with it, so only the end of a window can have an effect.
 */
const until = (...last: string[]) => last.map((forward) => ({ backward: '2027-01-01', forward }));

describe('the legs of a search', () => {
  it.each(['Pacific/Auckland', 'Pacific/Honolulu'])('begin today in %s', (zone) => {
    vi.stubEnv('TZ', zone);
    // At this moment it is 00:30 on the 29th in Auckland and 01:30 on the 28th in Honolulu, so a
    // day taken from UTC would fail the first case. Only Date is faked; timers keep running.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-28T11:30:00Z') });
    const today = zone === 'Pacific/Auckland' ? '2027-03-29' : '2027-03-28';
    expect(firstLeg()).toEqual({ ...leg('', '', today) });
    expect(firstLeg(true)).toMatchObject({
      arrival_location: 'Fly Anywhere',
      departure_date: addDays(today, 2),
    });
    vi.unstubAllEnvs();
  });

  it('are as many as the type of the trip has', () => {
    const oneWay = [leg('LIS', 'JFK', '2027-06-07')];
    // The way back turns the airports round and lies one day later, the 8th after the 7th. When
    // its window ends on the 7th, it falls on the same day instead.
    const roundTrip = changeTypeOfTravel(oneWay, 'RT', []);
    expect(roundTrip).toEqual([...oneWay, leg('JFK', 'LIS', '2027-06-08')]);
    expect(days(changeTypeOfTravel(oneWay, 'RT', until('2027-06-07', '2027-06-07')))[1]).toBe('2027-06-07');
    expect(changeTypeOfTravel(roundTrip, 'OW', [])).toEqual(oneWay);

    // Several cities make six legs. The first is kept, while the way back loses its airports, and
    // the days run on one by one from the 7th to the 12th.
    const cities = changeTypeOfTravel(roundTrip, 'MC', []);
    expect(routes(cities)).toEqual(['LIS-JFK', '-', '-', '-', '-', '-']);
    expect(days(cities)).toEqual([7, 8, 9, 10, 11, 12].map((day) => `2027-06-${`${day}`.padStart(2, '0')}`));
  });

  // Choosing JFK on the way there also fills the departure of the way back. Its own day, the 11th,
  // is left alone.
  it('lead back to where a round trip began', () => {
    const legs = [leg('LIS', '', '2027-06-07'), leg('', 'LIS', '2027-06-11')];
    expect(changeAirports(legs, 0, leg('LIS', 'JFK', '2027-06-07'), 'RT')).toEqual([
      leg('LIS', 'JFK', '2027-06-07'),
      leg('JFK', 'LIS', '2027-06-11'),
    ]);
  });

  it('begin no earlier than the one before them', () => {
    const legs = ['2027-06-07', '2027-06-09', '2027-06-12', '2027-06-13'].map((day) => leg('A', 'B', day));
    // The second leg is changed, and slice leaves out the first, which comes before it. Picking
    // the 12th moves nothing, since two legs may share a day. Picking the 15th pushes the 12th to
    // the 16th, and then the 13th to the 17th.
    const change = (picked: string) => days(changeDates(legs, 1, [picked], [])).slice(1);
    expect(change('2027-06-12')).toEqual(['2027-06-12', '2027-06-12', '2027-06-13']);
    expect(change('2027-06-15')).toEqual(['2027-06-15', '2027-06-16', '2027-06-17']);
  });

  // The way back starts at EWR though the way there ends at JFK, so turning the route round would
  // show up here. The 20th lies past the second window and becomes the 13th; the 8th fits and
  // stays.
  it('keep the airports that the company has allowed, whatever days are picked', () => {
    const trip = (departureAirportCode: string, arrivalAirportCode: string, departureDate: string) => ({
      departureAirportCode,
      arrivalAirportCode,
      departureDate,
    });
    const trips = [trip('LIS', 'JFK', '2027-06-07'), trip('EWR', 'LIS', '2027-06-11')];
    const legs = legsOfAuthorization({ trips } as CobusAuthorizationInfo);
    const changed = changeDates(legs, 0, ['2027-06-08', '2027-06-20'], until('2027-06-09', '2027-06-13'));
    expect(routes(changed)).toEqual(['LIS-JFK', 'EWR-LIS']);
    expect(days(changed)).toEqual(['2027-06-08', '2027-06-13']);
  });
});

describe('the days that can be booked', () => {
  const calendarBookingWindows = [window('0', '90'), window('1', '92')];
  // The start lies backward minus one days ahead of today, so 0 gives tomorrow's opposite,
  // yesterday, and 1 gives today. The end is simply that many days ahead.
  const normal = [
    { backward: dayFromToday(-1), forward: dayFromToday(90) },
    { backward: dayFromToday(0), forward: dayFromToday(92) },
  ];

  it.each([
    { name: 'are counted from today', settings: { calendarBookingWindows }, limits: normal },
    {
      name: 'are others under a confirmed discount',
      settings: { calendarBookingWindows, calendarBookingWindowsConfirmedDiscount: [window('1', '5')] },
      limits: [{ backward: dayFromToday(0), forward: dayFromToday(5) }],
    },
    {
      name: 'stay the same if that has none of its own',
      settings: { calendarBookingWindows, calendarBookingWindowsConfirmedDiscount: [] },
      limits: normal,
    },
    { name: 'may be unknown', settings: {}, limits: [] },
  ])('$name', ({ settings, limits }) => {
    // The discount is switched on in each of these cases. The ordinary windows therefore come out
    // only where the discount has no list or an empty one.
    expect(changeBookingWindow({ searchOption: settings }, 'ticketing', true)).toEqual(limits);
  });

  // The settings are empty here, so the windows do not come from them. There are six, as many as
  // the legs of a trip with several cities.
  it('reach 90 days ahead for whoever grants company business', () => {
    const limits = changeBookingWindow({}, 'cobus_admin', false);
    expect(limits).toEqual(Array(6).fill({ backward: dayFromToday(-1), forward: dayFromToday(90) }));
  });

  // Here the numbers count from the day of each trip. For the trip on day 1, three days back would
  // be day -2, which is raised to yesterday, and two days on is day 3. The trip on day 10 gets 7
  // to 12. The third window has no trip and is dropped.
  it('lie around the trips of an authorization, and not before yesterday', () => {
    const trips = [1, 10].map((days) => ({ departureDate: dayFromToday(days) }));
    const searchOption = { calendarBookingWindows: [window('3', '2'), window('3', '2'), window('3', '2')] };
    const authorization = { trips } as CobusAuthorizationInfo;
    expect(changeBookingWindow({ searchOption }, 'cobus', false, authorization)).toEqual([
      { backward: dayFromToday(-1), forward: dayFromToday(3) },
      { backward: dayFromToday(7), forward: dayFromToday(12) },
    ]);
  });

  // A day inside its window stays, as the 7th of June does. One past the end moves to the last
  // open day: the 11th of September becomes the 2nd of July.
  it('end what was chosen before anybody knew them', () => {
    const legs = [leg('LIS', 'JFK', '2027-06-07'), leg('JFK', 'LIS', '2027-09-11')];
    expect(days(keepWithin(legs, until('2027-06-30', '2027-07-02')))).toEqual(['2027-06-07', '2027-07-02']);
  });
});
