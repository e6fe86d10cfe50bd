/*
 * Runs refunds through the API and checks their effects on ticket statuses, free seats and mails.
 * The helper open logs a member in, finds a reservation by its code and returns functions that
 * read it afresh or refund parts of it. All tests share one sandbox, so refunds made earlier
 * remain in effect later.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { testSandbox } from '../../testing/client.ts';
import type { itineraryAnswer } from '../reservations/itinerary.ts';

const { sandbox, ask, logIn } = await testSandbox();

/**
 * Leaves out the answer whose pnrDetails carries a state, so that the remaining type can be
 * indexed by way and flight.
 */
type Record = Exclude<ReturnType<typeof itineraryAnswer>, { pnrDetails: { state: string } }>;
type Segment = Record['pnrDetails'][string][number];
/** Which tickets are meant: "2-1 1" is that of the first passenger for the first flight of the second way. */
type Wanted = readonly string[];

async function open(pnr: string, name: SampleName = 'ordinary') {
  const token = (await logIn(name)).body.access_token;
  const { id, tool } = sandbox.world.flights.reservations.all.find((each) => each.pnr === pnr)!;
  const path = '/profile/reservations/flights';
  const record = async (): Promise<Record> => (await ask(`GET ${path}/ticketing/${id}.json`, { token })).body;
  const segments = async () => Object.values((await record()).pnrDetails).flat();
  const entry = (segment: Segment, passengerId: string) => ({
    airlineCode: segment.airlineCode,
    PNR: segment.pnr,
    reservationRequestId: segment.reservationRequestId,
    segmentId: segment.segmentId,
    passengerId,
  });
  return {
    segments,
    // One string for each flight, with the statuses of its passengers joined by commas.
    statuses: async () =>
      (await segments()).map(({ passengers }) => passengers.map(({ ticketStatus }) => ticketStatus).join()),
    refund: async (wanted: Wanted) => {
      // The entries are built from the current answer of the API. A wanted ticket that matches no
      // segment and passenger simply adds no entry.
      const cancelations = (await segments()).flatMap((segment) =>
        segment.passengers
          .filter(({ passengerId }) => wanted.includes(`${segment.segmentId} ${passengerId}`))
          .map(({ passengerId }) => entry(segment, passengerId)),
      );
      return (await ask(`DELETE ${path}/${tool}.json`, { token, body: { cancelations } })).body;
    },
  };
}

test('a refund gives back what it names and is still open: tickets, seats and money', async () => {
  const { refund, statuses } = await open('QW4T8N');
  const { seats, reservations } = sandbox.world.flights;
  const { flights } = reservations.all.find(({ pnr }) => pnr === 'QW4T8N')!;
  // Counts free seats flight by flight, in the order of the itinerary, so that single flights can
  // be compared before and after.
  const free = () => flights.flatMap(({ journey }) => journey.map((flight) => seats.free(flight, 'Y')));
  const before = free();
  assert.ok((await refund(['1-1 2', '1-2 2'])).message);
  assert.deepEqual(await statuses(), ['Open,Refund', 'Open,Refund', 'Open,Open', 'Open,Open']);
  // One traveler gave back both flights of the first way, so each of these gains one seat and the
  // second way stays as it was.
  assert.deepEqual(free(), [before[0] + 1, before[1] + 1, before[2], before[3]]);
  assert.match(
    sandbox.outbox.at(-1)!.text,
    /^TL402 from Lisbon to Frankfurt on .+: Lena Moreau\nHA84 from Frankfurt to New York on .+: Lena Moreau$/,
  );

  const mails = sandbox.outbox.length;
  // The same tickets again: none is open any more, so the request fails and no further mail goes
  // out.
  assert.ok((await refund(['1-1 2', '1-2 2'])).error);
  assert.equal(sandbox.outbox.length, mails);
  // One of these two is still open, which is enough for the request to succeed. The mail then
  // names that traveler alone.
  assert.ok((await refund(['1-1 1', '1-1 2'])).message);
  assert.match(sandbox.outbox.at(-1)!.text, /^TL402 .+: Inês Moreau$/);
});

test('what is flown or was given back stays so, and nobody alone gives back what cannot be split', async () => {
  const onItsWay = await open('DK3Y7W');
  assert.deepEqual(await onItsWay.statuses(), ['Flown', 'Checkin', 'Open', 'Open']);
  assert.ok((await onItsWay.refund(['1-1 1'])).error);
  const forThree = await open('HV6M2P');
  // The tickets of this way are bound together, so one traveler can't leave while another still
  // has an open ticket. The third ticket was already given back, which is why naming the remaining
  // two is enough.
  assert.ok((await forThree.refund(['2-1 1'])).error);
  assert.ok((await forThree.refund(['2-1 1', '2-1 2'])).message);
  assert.deepEqual(await forThree.statuses(), ['Open,Open,Refund', 'Refund,Refund,Refund']);
  assert.ok((await (await open('GX5R2C')).refund(['1-1 1'])).error);
});

test('one request covers both codes of a reservation, and goes out under the tool that has booked it', async () => {
  const { refund, segments } = await open('BD2K9R');
  assert.deepEqual(
    (await segments()).map(({ pnr }) => pnr),
    ['BD2K9R', 'ZN5C3V', 'ZN5C3V'],
  );
  // The two named flights carry different codes, yet belong to one reservation and may share a
  // request. The mail has one line for each flight, hence the count of two.
  assert.ok((await refund(['1-1 1', '2-1 1'])).message);
  assert.equal(sandbox.outbox.at(-1)!.text.split('\n').length, 2);
  // The helper puts the reservation's own tool into the path, so this refund goes out under a
  // different tool where the booking did.
  assert.ok((await (await open('CB6T2Z', 'onBusiness')).refund(['1-1 1'])).message);
});

test('a fare stands at the last flight of its way', async () => {
  const { segments } = await open('QW4T8N');
  const prices = (await segments()).map(({ passengers }) => passengers.map(({ price }) => price).join());
  // A missing price joins as nothing, so a lone comma means two travelers without a price on that
  // flight. Refunds from the first test don't alter these prices.
  assert.deepEqual(prices, [',', '24.00,24.00', ',', '24.00,24.00']);
});
