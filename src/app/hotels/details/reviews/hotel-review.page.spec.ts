/*
 * Takes the page for writing a review from its link to the answer of the server, with requests
 * held by the HTTP testing controller. Opening the page sends the request for the stay, which a
 * test must answer before the form can be sent. The toast, the failure message and the way home
 * are mocks, so the tests read the outcome from their calls.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Subject } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelReviewPageComponent } from './hotel-review.page';

describe('the page for a review', () => {
  const alertHelper = { presentToast: vi.fn(), tellFailure: vi.fn() };
  const rootPage = { open: vi.fn() };
  const network = new Subject<boolean>();

  // The mocks are shared by all tests, and a call left from one would break the checks that
  // nothing was called.
  beforeEach(() => vi.clearAllMocks());

  async function open(params: Record<string, string>) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: ActivatedRoute, useValue: { snapshot: { params } } },
        { provide: AlertHelper, useValue: alertHelper },
        { provide: RootPageService, useValue: rootPage },
        { provide: NetworkStatusService, useValue: { changes$: network } },
      ],
    });
    const fixture = TestBed.createComponent(HotelReviewPageComponent);
    const page: HTMLElement = fixture.nativeElement;
    // Without this event the page does not count as shown, and an outcome would be passed over in
    // silence.
    page.dispatchEvent(new Event('ionViewWillEnter'));
    const http = TestBed.inject(HttpTestingController);
    // Taken by their order on the page: closing comes first, submitting second.
    const [close, submit] = page.querySelectorAll('ion-button');
    return {
      page,
      http,
      close,
      submit,
      settle: () => fixture.whenStable(),
      // Fails unless exactly one post is waiting, so it also proves that nothing was sent twice.
      post: () => http.expectOne(({ method }) => method === 'POST'),
      /** With a text and the thumb down. */
      async fill(id: string) {
        const stay = http.expectOne(({ url }) => url.endsWith(`/api/v1/hotels/itineraries/${id}.json`));
        // The id differs from the one in the link on purpose, so that a test can tell which of
        // them is sent.
        stay.flush({ itinerary_id: 'of the record', hotel_name: 'Hotel Ribeira Nova' });
        await fixture.whenStable();
        const detail = { value: 'Fine' };
        page.querySelector('ion-textarea')?.dispatchEvent(new CustomEvent('ionInput', { detail }));
        // The second input is the thumb down.
        page.querySelectorAll('input')[1].click();
        submit.click();
      },
    };
  }

  // Both forms of the id must give the same vendor. In the long one the first three characters are
  // the key, and the id begins at the ninth.
  it.each([
    ['EPS:PKG:77:8', 'EPS', '77:8'],
    // The same in short.
    ['04177:8', 'EPS', '77:8'],
  ])('names whoever sold the stay %s', async (id, vendorKey, vendorId) => {
    const { fill, post, settle } = await open({ itinerary_id: `itineraryId-${id}` });
    await fill(id);
    const request = post();
    expect(request.request.body).toEqual({
      description: 'Fine',
      thumbUp: false,
      itineraryId: 'of the record',
      vendorKey,
      vendorId,
    });
    request.flush(null);
    await vi.waitFor(() => expect(rootPage.open).toHaveBeenCalledWith('/tabs/home'));
    await settle();
    expect(alertHelper.presentToast).toHaveBeenCalledWith('hotel_review.create_success', '', '', 2500);
  });

  // A body that is plain text is the reason itself. In an object the code goes before the
  // description, and with no body there is no reason.
  it.each([
    [{ error_code: 'TooEarly', error_description: 'Wait' }, 'TooEarly'],
    ['Down for an hour', 'Down for an hour'],
    [{ error_description: 'Wait' }, 'Wait'],
    [null, undefined],
  ])('answers the refusal %o with "%s", and sends again', async (body, reason) => {
    const { fill, post, submit } = await open({ itinerary_id: 'itineraryId-1' });
    await fill('1');
    post().flush(body, { status: 422, statusText: 'No' });
    await vi.waitFor(() => expect(alertHelper.tellFailure).toHaveBeenCalledExactlyOnceWith(reason));
    submit.click();
    // Finding a second post shows that a refusal leaves the form filled and ready to be sent.
    post();
    expect(rootPage.open).not.toHaveBeenCalled();
  });

  it('leaves those alone who have gone elsewhere before it is sent', async () => {
    const { page, fill, post, settle } = await open({ itinerary_id: 'itineraryId-1' });
    await fill('1');
    // Leaves while the post is still under way. The answer then must not pull the member to the
    // home tab.
    page.dispatchEvent(new Event('ionViewWillLeave'));
    post().flush(null);
    await settle();
    expect(rootPage.open).not.toHaveBeenCalled();
  });

  it('fills itself once the network is back', async () => {
    const { http, fill, post, settle } = await open({ itinerary_id: 'itineraryId-1' });
    // The first request for the stay fails as it does without a network. The return of the network
    // sends another, which fill() then finds and answers.
    http.expectOne(() => true).error(new ProgressEvent('error'));
    await settle();
    network.next(true);
    await fill('1');
    post();
  });

  it.each<[string, Record<string, string>]>([
    ['the link names none', {}],
    ['it cannot be loaded', { itinerary_id: 'itineraryId-1' }],
  ])('has only its buttons without a stay: %s', async (_case, params) => {
    const { page, http, settle, submit, close } = await open(params);
    // Unlike expectOne, match() accepts that there is no request, as when the link names no stay.
    http.match(() => true).forEach((stay) => stay.flush({}, { status: 404, statusText: 'None' }));
    await settle();
    submit.click();
    await settle();
    expect(page.querySelector('ion-content')?.textContent).toBe('');
    // Nothing may be waiting now: the click on submit must not have posted anything.
    http.verify();
    close.click();
    expect(rootPage.open).toHaveBeenCalledWith('/tabs/home');
  });
});
