/*
 * Drives the component through its two footer buttons and checks what the member is told and which
 * page opens afterwards. The helper taps a button twice, answers the single request that may
 * result and moves a fake clock over the waiting time. Fakes for the alerts and the root page
 * write into two shared arrays, which are emptied before each test.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightModifyComponent } from './flight-modify.component';

describe('a ticket that is being changed', () => {
  const told: unknown[] = [];
  const opened: string[] = [];
  // The component waits for this promise before it goes on after an unknown outcome. It resolves
  // at once, as if the member had closed the alert.
  const alert = { onDidDismiss: async () => undefined };

  async function end(button: 'complete' | 'cancel', answer: (request: TestRequest) => void) {
    const fixture = TestBed.createComponent(FlightModifyComponent);
    const inputs = { itineraryId: '70001', toolKey: 'ticketing', searchId: 's', flightsCart: [] };
    setInputs(fixture, inputs);
    const page: HTMLElement = fixture.nativeElement;
    await fixture.whenStable();
    // Faked only after the page has settled, and only these two functions, so promises and the
    // rest of the clock keep working as usual.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const [cancel, complete] = page.querySelectorAll<HTMLElement>('ion-footer ion-button');
    const tapped = button === 'complete' ? complete : cancel;
    tapped.click();
    // The second tap must do nothing: expectOne below fails if two requests were sent.
    tapped.click();
    answer(TestBed.inject(HttpTestingController).expectOne(() => true));
    // One millisecond short of the component's 1500, nothing may have opened yet. The next step
    // completes the wait.
    await vi.advanceTimersByTimeAsync(1499);
    expect(opened).toEqual([]);
    await vi.advanceTimersByTimeAsync(1);
    fixture.detectChanges();
    return { isOpen: !!page.querySelector('ion-footer') };
  }

  beforeEach(() => {
    // Emptied in place, because the fakes and the expectations hold on to these same arrays.
    told.length = opened.length = 0;
    const tell = async (text: unknown) => (told.push(text), alert);
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: AlertHelper, useValue: { tellFailure: tell, showAlertOk: tell } },
        { provide: RootPageService, useValue: { open: (url: unknown) => opened.push(String(url)) } },
      ],
    });
  });

  const itinerary =
    '/trips/flights/itinerary;itineraryId=70001;toolKey=ticketing;history=false;fromModifyPage=true';
  // A network error without an HTTP status from the server, so nobody can tell whether the request
  // took effect.
  const lost = (request: TestRequest) => request.error(new ProgressEvent('error'));

  it.each<[string, 'complete' | 'cancel', (request: TestRequest) => void, unknown[]]>([
    ['is changed', 'complete', (request) => request.flush({}), []],
    ['is changed with a word', 'complete', (request) => request.flush({ message: 'done' }), ['done']],
    ['may be changed', 'complete', lost, ['network_outcome_unknown']],
    ['stays as it was', 'cancel', (request) => request.flush(null), []],
    ['may still be changed', 'cancel', lost, ['network_outcome_unknown']],
  ])('leads to what holds when it %s', async (_case, button, answer, words) => {
    await end(button, answer);
    expect(told).toEqual(words);
    expect(opened).toEqual([itinerary]);
  });

  // Both answers carry status 500 and differ in their body. The list of told reasons must have
  // exactly one element, even where that is undefined: the failure was announced once.
  it.each([
    ['refuses', { error: 'flights.booking.errors.ModifyWrongOrder' }, undefined],
    ['was never asked', { internet_error: 'No network', not_sent: true }, 'No network'],
  ])('stays open when the API %s', async (_case, error, reason) => {
    const fail = (request: TestRequest) => request.flush(error, { status: 500, statusText: 'No' });
    expect(await end('complete', fail)).toEqual({ isOpen: true });
    expect(told).toEqual([reason]);
    expect(opened).toEqual([]);
  });
});
