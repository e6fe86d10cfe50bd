/*
 * Drives a choice from seat to selection against a fake backend and compares both the requests and
 * the end. `choose` builds a fresh service, starts the selection and answers one request per entry
 * of `answers`, in order. A check that fails or refuses has to leave the selection unasked:
 * `verify` throws if a request is still open.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { environment } from '@app/core/settings/environment';
import { Flight, FlightSegment } from '@app/flights/card/flight.model';
import { FlightResultsEffects } from '@app/flights/results/flight-results.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightSelectionService } from './flight-selection.service';

const seatCheck = '/flights/ticketing/check_available.json';
const loadCheck = '/flights/ticketing/check_flight_load_availability.json';
const selection = '/flights/ticketing/searches/S1/segments/2/selections.json';
const redirect = '/flights/ticketing/searches/S1/book';

const segment = (name: string, flags: Partial<FlightSegment>) =>
  ({
    flightLoadKeyEconomy: `${name}-economy`,
    flightLoadKeyFirst: `${name}-first`,
    ...flags,
  }) as FlightSegment;

describe('the way to a chosen flight', () => {
  let dialogue: EventTarget;

  /** Answers the requests in turn. Tells how it ended, and what was asked for. */
  async function choose(seat: string, segments: FlightSegment[], answers: [object, number?][]) {
    dialogue = new EventTarget();
    // The service isn't provided in root and listens to its modal, so both have to be given; a
    // plain `EventTarget` is enough for the modal.
    TestBed.configureTestingModule({
      providers: [
        { provide: IonModalToken, useValue: dialogue },
        provideTestPage(FlightResultsEffects),
        FlightSelectionService,
      ],
    });
    const backend = TestBed.inject(HttpTestingController);
    const end = TestBed.inject(FlightSelectionService).select({
      toolKey: 'ticketing',
      searchId: 'S1',
      segmentId: '2',
      flight: { routeId: 'R7', segments } as Flight,
      seat,
    });
    const asked: unknown[][] = [];
    for (const [answer, status = 200] of answers) {
      // The service asks again only after its promises have run on; a timer tick lets them do so.
      await new Promise((resolve) => setTimeout(resolve));
      // `match` also takes the requests out of the backend, so `verify` sees only later ones.
      const [test] = backend.match(() => true);
      const { url, params, body } = test.request;
      const keys = params.get('load_keys_base64');
      asked.push([url.replace(environment.apiUrl, ''), keys ? atob(keys) : body]);
      test.flush(answer, { status, statusText: '' });
    }
    const result = await end;
    backend.verify();
    return { result, asked };
  }

  // For PS the seat check covers NV1 and NV2, and NV2's wish for a load check goes unheard. For SA
  // no seat check is wanted, and the load check covers NV1 and NV3. NV3 alone with PS wants
  // neither.
  const both = [
    segment('NV1', { checkAvailabilityPS: true, checkFlightLoadAvailabilitySA: true }),
    segment('NV2', { checkAvailabilityPS: true, checkFlightLoadAvailabilityPS: true }),
    segment('NV3', { checkFlightLoadAvailabilitySA: true }),
  ];

  it.each<[string, FlightSegment[], unknown[][]]>([
    ['F-PS', both, [[seatCheck, 'NV1-first|NV2-first']]],
    ['Y-SA', both, [[loadCheck, 'NV1-economy|NV3-economy']]],
    ['Y-PS', [both[2]], []],
  ])('asks for %s once what its airlines want to be asked', async (seat, segments, checks) => {
    const free: [object][] = checks.map(() => [{ isAvailable: true }]);
    const { result, asked } = await choose(seat, segments, [...free, [{ redirect }]]);
    const [service_class, entitlement] = seat.split('-');
    expect(asked).toEqual([...checks, [selection, { service_class, entitlement, route_id: 'R7' }]]);
    expect(result).toEqual({ selected: { redirect } });
  });

  const gone = 'These seats are gone.';

  // `Y-PS` rows end at the seat check, `Y-SA` rows at the load check. A single `N` is enough to
  // refuse, and so is `{}`, which has neither `info` nor `isAvailable`.
  it.each<[string, string, object, number, object]>([
    ['no seat', 'Y-PS', { isAvailable: false, error: gone }, 200, { refusal: gone }],
    ['no seat without a word', 'Y-PS', { isAvailable: false }, 200, { refusal: undefined }],
    ['a failure', 'Y-PS', { error: gone }, 500, { failure: { status: 500, error: { error: gone } } }],
    [
      'too few free seats',
      'Y-SA',
      { info: [{ PsAvailable: 'Y' }, { PsAvailable: 'N' }] },
      200,
      { refusal: undefined },
    ],
    ['an answer to something else', 'Y-SA', {}, 200, { refusal: undefined }],
    ['a reason', 'Y-SA', { isAvailable: true, error: gone }, 200, { refusal: gone }],
    ['a later failure', 'Y-SA', { error: gone }, 422, { failure: { status: 422, error: { error: gone } } }],
  ])('selects nothing after a check with %s', async (_case, seat, answer, status, end) => {
    expect((await choose(seat, both, [[answer, status]])).result).toMatchObject(end);
  });

  it('selects nothing for a member who leaves during a check', async () => {
    // `choose` runs up to its first wait before the event is sent, so the service already listens
    // and its check is under way. The good answer then leads nowhere: the selection isn't asked
    // for.
    const choice = choose('Y-PS', both, [[{ isAvailable: true }]]);
    dialogue.dispatchEvent(new Event('ionModalWillDismiss'));
    expect((await choice).result).toBeUndefined();
  });

  it('tells that the API refuses the flight itself', async () => {
    const error = { error: gone, redirect: 'back' };
    // NV3 wants no check for PS, so the 422 answers the selection itself.
    const { result } = await choose('Y-PS', [both[2]], [[error, 422]]);
    expect(result).toMatchObject({ failure: { status: 422, error } });
  });
});
