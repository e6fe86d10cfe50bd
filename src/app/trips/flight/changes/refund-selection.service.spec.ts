/*
 * Checks which tickets a refund takes, by running `RefundSelection` on a small record held in a
 * signal. `select` wires this up anew for each test and returns helpers that tick by position and
 * read the outcome as short strings such as '1-2 Inês'. Setting the signal shows the selection
 * another record. The last cases call `areGivenBack` directly and need no injection.
 */
import { computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FlightItinerary, groupsOf, ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { RefundSelection } from './refund-selection.service';
import { areGivenBack } from './ticket-change.model';

/** `Open Flown`: how the tickets of the first and the second traveler stand. */
function flight(segmentId: string, statuses: string, more: Partial<ItinerarySegment> = {}): ItinerarySegment {
  // Position decides who somebody is: the first status belongs to passenger '1', the second to
  // '2'. The ids repeat on every flight, which is how one traveler is found across a journey.
  const passengers = statuses.split(' ').map((ticketStatus, index) => ({
    passengerId: String(index + 1),
    firstname: ['Inês', 'Rui'][index],
    lastname: 'Moreau',
    ticketStatus,
  }));
  // The first character of the id is the journey, so '2-1' and '2-2' both get segmentGroup '2' and
  // belong together. `more` is spread after these and can replace the code or the amount.
  const journey = { segmentGroup: segmentId[0], groupAmount: 2 };
  return { segmentId, pnr: 'K7QX2M', ...journey, ...more, passengers } as ItinerarySegment;
}

/** Out and back with a stop each way, and a second code whose flight can't be divided. */
const ticket = (): FlightItinerary => ({
  pnrDetails: {
    K7QX2M: [
      flight('1-1', 'Flown Flown'),
      flight('1-2', 'Open Open'),
      flight('2-1', 'Open Open'),
      flight('2-2', 'Checkin Open'),
    ],
    P3WD8T: [flight('3-1', 'Open Refund', { pnr: 'P3WD8T', groupAmount: 1, noSplit: true })],
  },
  configs: { showCancel: true },
});

function select() {
  const itinerary = signal(ticket());
  // These are the three members that `RefundSelection` reads. The groups and configs are computed
  // from the signal, so they follow when a test sets another record.
  const reservation = {
    itinerary,
    groups: computed(() => groupsOf(itinerary())),
    ticketConfig: computed(() => itinerary().configs),
  };
  TestBed.configureTestingModule({
    providers: [RefundSelection, { provide: ShownFlightsService, useValue: reservation }],
  });
  const selection = TestBed.inject(RefundSelection);
  const named = (code: number) =>
    selection
      .flightsWith(reservation.groups()[code])
      .map(({ segment, passengers }) =>
        [segment.segmentId, ...passengers.map(({ firstname }) => firstname)].join(' '),
      );
  // Places count from 0 within the first code: 1 is flight 1-2 and 3 is flight 2-2. The group is
  // read at each call because ticks are kept by object identity, and passengers of an earlier
  // record would not match.
  const tick = (place: number, traveler: number, isTicked = true) => {
    const [group] = reservation.groups();
    selection.tick(group, group[place], group[place].passengers[traveler], isTicked);
  };
  const ticked = () =>
    reservation
      .groups()
      .flat()
      .flatMap(({ segmentId, passengers }) =>
        passengers
          .filter((passenger) => selection.isTicked(passenger))
          .map(({ firstname }) => `${segmentId} ${firstname}`),
      );
  return { selection, itinerary, named, tick, ticked };
}

describe('a refund', () => {
  it('takes what is still open of the ticked journey, and nothing of the way back', () => {
    const { named, tick, ticked } = select();
    // The journey is 1-1 and 1-2, but 1-1 is flown, so only 1-2 is ticked.
    tick(1, 0);
    expect(ticked()).toEqual(['1-2 Inês']);
    // Rui is ticked on 2-2, and his open ticket on 2-1 comes along.
    tick(3, 1);
    expect(named(0)).toEqual(['1-2 Inês', '2-1 Rui', '2-2 Rui']);
  });

  it('takes a traveler out everywhere, and begins anew with each record', () => {
    const { itinerary, tick, ticked } = select();
    tick(1, 0);
    tick(3, 0);
    tick(3, 1);
    // Unticking her on 1-2 also drops her tickets on 2-1 and 2-2, though these lie on the other
    // journey.
    tick(1, 0, false);
    expect(ticked()).toEqual(['2-1 Rui', '2-2 Rui']);
    // An equal record is still a new object, and that alone empties the selection.
    itinerary.set(ticket());
    expect(ticked()).toEqual([]);
  });

  it('adds what cannot be divided only where its own button is pressed', () => {
    const { named, tick } = select();
    // Nothing is ticked yet. The second button still takes 3-1, and only for Inês, because Rui's
    // ticket there already reads Refund.
    expect([named(1), named(0)]).toEqual([['3-1 Inês'], []]);
    tick(1, 1);
    expect([named(1), named(0)]).toEqual([['1-2 Rui', '3-1 Inês'], ['1-2 Rui']]);
  });

  it('is for everybody where a ticked journey has a flight that cannot be divided, under whichever button', () => {
    const { itinerary, named, tick } = select();
    const { pnrDetails, ...rest } = ticket();
    const [first, ...others] = Object.values(pnrDetails)[0] as ItinerarySegment[];
    const [second, ...back] = others;
    // Flight 2-1 becomes indivisible. Ticking Rui on 2-2 ticks him on 2-1 as well, which pulls in
    // Inês there, while 2-2 stays his alone.
    itinerary.set({
      ...rest,
      pnrDetails: { ...pnrDetails, K7QX2M: [first, second, { ...back[0], iet: true }, back[1]] },
    });
    tick(3, 1);
    const asked = ['2-1 Inês Rui', '2-2 Rui'];
    expect([named(0), named(1)]).toEqual([asked, [...asked, '3-1 Inês']]);
  });

  it('has boxes only for open tickets that can be given back one by one', () => {
    const { selection, itinerary } = select();
    const boxes = () =>
      groupsOf(itinerary()).map((group) =>
        group.map((segment) => segment.passengers.filter((one) => selection.canTick(segment, one)).length),
      );
    // Flight 1-1 is flown and 3-1 is indivisible, so neither has boxes. On 2-2 both count: a
    // ticket that reads Checkin is open, too.
    expect(boxes()).toEqual([[0, 2, 2, 2], [0]]);
    // Without configs nothing permits a refund, so the boxes vanish although the tickets are still
    // open.
    itinerary.update((record) => ({ ...record, configs: undefined }));
    expect(boxes()).toEqual([[0, 0, 0, 0], [0]]);
  });

  it.each([
    ['Refund Refund', true],
    ['Open Open', false],
    ['Refund Open', undefined],
  ])('whose answer got lost is told by tickets that read %s', (statuses, isDone) => {
    const asked = flight('1-2', 'Open Open');
    // Flight 1-1 is open but was not asked for, so it must not count. With 'Refund Open' one of
    // the two asked tickets is left, which is neither done nor undone.
    const now = { pnrDetails: { K7QX2M: [flight('1-1', 'Open Open'), flight('1-2', statuses)] } };
    expect(areGivenBack([{ segment: asked, passengers: asked.passengers }], now)).toBe(isDone);
  });
});
