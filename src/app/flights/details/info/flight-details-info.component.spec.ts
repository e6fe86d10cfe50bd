/*
 * Tests the dialogue with the facts of a flight against a faked HTTP backend. open() renders it,
 * catches the request it sends, and returns functions with which a test reads the rows and answers
 * when it likes. That makes the waiting in between visible too. AlertHelper is replaced by a mock,
 * so a failure shows up as a call with its reason.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightDetailsInfoComponent } from './flight-details-info.component';

const facts = {
  flightTime: '8h 5m',
  dayDifference: '0',
  distance: 3392,
  zone: '5',
  aircraft: 'Halden H40',
};

describe('the facts of a flight', () => {
  // One mock serves all the tests, so its calls are cleared before each. Otherwise the check for
  // exactly one call would count those of an earlier case.
  const tellFailure = vi.fn();
  beforeEach(() => {
    tellFailure.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(),
        { provide: AlertHelper, useValue: { tellFailure } },
      ],
    });
  });

  async function open(flightNumber: string) {
    const fixture = TestBed.createComponent(FlightDetailsInfoComponent);
    const params = { departure: 'LIS', arrival: 'JFK', flightDate: '2027-06-07', flightNumber };
    setInputs(fixture, { params, toolKey: 'listing' });
    await fixture.whenStable();
    // match() also takes the request off the list of open ones, so a second open() finds only its
    // own.
    const [request] = TestBed.inject(HttpTestingController).match(({ url }) =>
      url.endsWith('/flights/listing/flight_details.json'),
    );
    const element: HTMLElement = fixture.nativeElement;
    return {
      asked: request.request.urlWithParams.split('?')[1],
      isWaiting: () => !!element.querySelector('orvo-flight-details-skeleton'),
      rows: () =>
        [...element.querySelectorAll('dt')].map((label) => [
          label.textContent,
          label.nextElementSibling?.textContent.trim(),
        ]),
      answer: async (body: object, status = 200) => {
        request.flush(body, { status, statusText: '' });
        // Lets the promises that hang on the answer settle before the fixture is asked whether it
        // is stable.
        await new Promise((resolve) => setTimeout(resolve));
        await fixture.whenStable();
      },
    };
  }

  it('are asked for anew each time, and left out where they say nothing', async () => {
    const first = await open('NV-1284');
    expect(first.asked).toBe('departure=LIS&arrival=JFK&flightDate=2027-06-07&flightNumber=NV-1284');
    await first.answer({ detail: [facts] });
    expect(first.rows()).toContainEqual(['flights.flight_number', 'NV-1284']);
    expect(first.rows()).toHaveLength(6);

    // Opened while the first dialogue still exists with its answer. That it waits shows that
    // nothing is carried over from there.
    const second = await open('NV-1290');
    expect(second.isWaiting()).toBe(true);
    await second.answer({ detail: [{ ...facts, dayDifference: '1' }] });
    expect(second.rows()).toContainEqual(['flights.day_difference', '1']);
  });

  it('name a cargo flight by its number alone', async () => {
    const config = { cargo_labels_airlines: '5Y|2|4 FX|1|3' };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    // In small letters, though the config has FX in capitals: the airline must be recognised all
    // the same, and only "77" remains.
    const flight = await open('fx-77');
    await flight.answer({ detail: [facts] });
    expect(flight.rows()[0]).toEqual(['flights.flight_number', '77']);
  });

  it.each<[string, object, number, string | undefined]>([
    ['refused', { error: 'No such flight.' }, 404, 'No such flight.'],
    ['none', { detail: [] }, 200, undefined],
  ])('are missed aloud when they are %s', async (_case, body, status, reason) => {
    // An empty list counts as a failure even with status 200. It brings no text of its own, so the
    // reason is undefined, whereas the 404 passes on the server's words. In both cases the
    // skeleton has to go.
    const flight = await open('NV-1284');
    await flight.answer(body, status);
    expect(tellFailure).toHaveBeenCalledExactlyOnceWith(reason);
    expect(flight.isWaiting()).toBe(false);
  });
});
