/*
 * Renders the feedback component with fakes for the phone, the toast and the dialogue, while its
 * HTTP requests are caught by the testing controller. `open` logs a member in, sets two stars and
 * hands back helpers that tick boxes and tap the button. The tests then read the body that goes
 * out, or answer the request and look at whether the dialogue closes. The review effects are
 * provided too, since a sent feedback has to lead to a second request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AppFeedbackComponent } from './app-feedback.component';
import { AppReviewEffects } from './app-review.effects';

describe('the feedback of who gives few stars', () => {
  const dismiss = vi.fn();
  const device = { platform: 'ios', model: 'Phone 9', osVersion: '21.1', uuid: '7', isVirtual: false };

  async function open(user: object = {}) {
    vi.clearAllMocks();
    // Months count from zero, so this is 8 March, sent as "03-08-2027". A minute before midnight
    // on the local clock, a date taken at Greenwich would already be the 9th in zones to the west.
    // Timers stay real.
    vi.useFakeTimers({ now: new Date(2027, 2, 8, 23, 59), toFake: ['Date'] });
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(AppReviewEffects),
        provideTestDialogue(dismiss),
        { provide: AlertHelper, useValue: { presentToast: async () => undefined } },
        { provide: AppInfoService, useValue: { version: async () => '3.12.0' } },
        { provide: DeviceInfoService, useValue: { read: async () => device } },
      ],
    });
    const account = { id: 4, idMembers: 5, personalEmail: 'ana@nv.example', airlineCode: 'NV' };
    // `user` is spread last, so a test can replace `member` as a whole or add `is_partner`.
    const session = { member: { airline_code: 'NV' }, account, ...user } as User;
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: session }));
    const fixture = TestBed.createComponent(AppFeedbackComponent);
    fixture.componentRef.setInput('stars', 2);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const http = TestBed.inject(HttpTestingController);
    return {
      page,
      http,
      tick(name: string, checked = true) {
        // Boxes are found by their translation keys, which is the text they show here.
        const box = [...page.querySelectorAll('ion-checkbox')].find((one) => one.textContent.trim() === name);
        box?.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      },
      /** Taps until it goes out. */
      submit: () =>
        vi.waitFor(() => {
          // The component reads the phone before it posts, so `expectOne` throws at first and
          // `waitFor` taps again. Once found, the request no longer counts as open for `verify`.
          page.querySelector<HTMLElement>('ion-footer ion-button')?.click();
          return http.expectOne(({ url }) => url.endsWith('/api/v1/user_feedback.json'));
        }),
      settle: () => fixture.whenStable(),
    };
  }

  it('goes out with what is ticked, in the order of the list', async () => {
    const { tick, submit } = await open();
    tick('cars');
    tick('cruise');
    tick('flights.flights');
    // A box that is ticked and cleared again must leave no trace. Cars were ticked before flights,
    // yet "Flights" has to come first in the body.
    tick('cruise', false);
    expect((await submit()).request.body).toEqual({
      platform: 'ios',
      model: 'Phone 9',
      version: '21.1',
      stars: 2,
      comments: '',
      email: 'ana@nv.example',
      id: 4,
      id_members: 5,
      app_version: '3.12.0',
      date: '03-08-2027',
      user_type: 'NON PARTNER',
      airline_code: 'NV',
      areas_to_improve: 'Flights,Cars',
    });
  });

  it.each([
    ['IAF', { member: { airline_code: '100' } }],
    ['PARTNER', { member: { airline_code: '100' }, is_partner: true }],
  ])('comes from a member of the type "%s"', async (type, user) => {
    const { submit } = await open(user);
    expect((await submit()).request.body).toMatchObject({ user_type: type, areas_to_improve: '' });
  });

  it('stays when it is not sent, and counts as a review once it is', async () => {
    const { submit, settle, http } = await open();
    (await submit()).error(new ProgressEvent('error'));
    await settle();
    // Throws if a request is still open, so this proves that a failed feedback has not posted a
    // review.
    http.verify();
    expect(dismiss).not.toHaveBeenCalled();

    (await submit()).flush({});
    await vi.waitFor(() => expect(dismiss).toHaveBeenCalledExactlyOnceWith(true));
    // The review is asked for before the dialogue closes, so its request is already there once
    // `dismiss` was called.
    http.expectOne(({ method, url }) => method === 'POST' && url.endsWith('/members/reviews.json'));
  });
});
