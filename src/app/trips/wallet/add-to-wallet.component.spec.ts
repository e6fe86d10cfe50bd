/*
 * Clicks the button of the wallet row and watches which request leaves and what reaches the phone.
 * Wallet, browser and alerts are three mocks shared by the tests, while the pass service stays
 * real over the HTTP testing backend, so its check of an answer runs too. A test calls `show`,
 * clicks, answers the request by hand and then polls for the effect.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { WalletService } from '@app/core/phone/wallet.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { BrowserService } from '@app/core/services/browser.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AddToWalletComponent } from './add-to-wallet.component';

describe('AddToWalletComponent', () => {
  const add = vi.fn();
  const openWindow = vi.fn();
  const tellFailure = vi.fn();

  async function show(takesFiles: boolean) {
    // The mocks outlive a test, so calls of an earlier one would spoil the exact lists compared
    // below.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: WalletService, useValue: { takesFiles, add } },
        { provide: BrowserService, useValue: { openWindow } },
        { provide: AlertHelper, useValue: { tellFailure } },
      ],
    });
    const fixture = TestBed.createComponent(AddToWalletComponent);
    fixture.componentRef.setInput('itineraryId', '011778899');
    await fixture.whenStable();
    const button: HTMLElement = fixture.nativeElement.querySelector('button');
    // `expectOne` throws on no match and on two, so it also proves that a second click sent
    // nothing.
    const request = (kind: string) =>
      TestBed.inject(HttpTestingController).expectOne(({ urlWithParams }) =>
        urlWithParams.endsWith(`/generate_${kind}_pass?itinerary_id=011778899`),
      );
    return { button, request };
  }

  it('hands the pass to a wallet that takes files, once', async () => {
    const { button, request } = await show(true);
    button.click();
    button.click();
    const pass = new Blob(['PK\x03\x04…']);
    request('ios').flush(pass);
    // The first bytes of the blob are read asynchronously, so the pass arrives some time after
    // `flush`.
    await vi.waitFor(() => expect(add.mock.calls).toEqual([[pass]]));
  });

  // Both answers come with status 200; they fail because their first four characters are not those
  // of a ZIP archive.
  it.each([
    ['the login page of a Wi-Fi', '<!doctype html>'],
    ['nothing', ''],
  ])('hands it no other answer, such as %s', async (_, body) => {
    const { button, request } = await show(true);
    button.click();
    request('ios').flush(new Blob([body]));
    await vi.waitFor(() => expect(tellFailure).toHaveBeenCalledWith('trips.wallet_unavailable'));
    expect(add).not.toHaveBeenCalled();
  });

  it('opens the page of the other wallet, and says where there is no pass', async () => {
    const { button, request } = await show(false);
    button.click();
    request('google').flush({ url: 'https://wallet.example/1' });
    await vi.waitFor(() => expect(openWindow.mock.calls).toEqual([['https://wallet.example/1', '_system']]));
    // A click while the first run is still ending may send nothing. `expectOne` then throws, and
    // `waitFor` clicks again until a request is there.
    const next = await vi.waitFor(() => {
      button.click();
      return request('google');
    });
    next.flush({}, { status: 500, statusText: 'Down' });
    await vi.waitFor(() => expect(tellFailure).toHaveBeenCalledWith('trips.wallet_unavailable'));
  });
});
