/*
 * Opens the dialogue as a signed-in member and looks at what it posts without a tap. `open` takes
 * the way in which the phone's details are read, so one test lets that succeed and the other lets
 * it fail; both get back the posted wishes and the text on show.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { apiUrl } from '@app/core/http/api-url';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { WantMoreAirlinesComponent } from './want-more-airlines.component';

/**
 * The four ids differ, so a mix-up shows: the body must carry 3 from the account and 7 from
 * `orvo_user_id`.
 */
const user: User = {
  member: { id: 1, orvo_user_id: 7, airline_code: 'NV' },
  account: { id: 3, idMembers: 4, personalEmail: 'ines@norvane.example', airlineCode: 'NV' },
};

describe('WantMoreAirlinesComponent', () => {
  async function open(read: () => Promise<object>) {
    // Fakes the date alone, as the real `setTimeout` is needed below. Month 2 is March, and half
    // past eleven at night would show a date taken from UTC in zones behind it.
    vi.useFakeTimers({ now: new Date(2024, 2, 5, 23, 30), toFake: ['Date'] });
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(),
        { provide: AppInfoService, useValue: { version: async () => '3.12.0' } },
        { provide: DeviceInfoService, useValue: { read } },
      ],
    });
    // Hands over a copy, so that nothing done to it in the store reaches the constant that the
    // tests share.
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: structuredClone(user) }));
    const fixture = TestBed.createComponent(WantMoreAirlinesComponent);
    fixture.componentRef.setInput('selectedAirline', 'TL');
    await fixture.whenStable();
    // Gives promises that `whenStable` may not wait for, such as those of the faked services, time
    // to go on.
    await new Promise((resolve) => setTimeout(resolve));
    // Unlike `expectOne`, `match` accepts that there is no request, which the second test counts
    // on.
    const votes = TestBed.inject(HttpTestingController).match(apiUrl`/api/v1/user_feedback.json`);
    return { votes, text: fixture.nativeElement.textContent };
  }

  it('sends the wish as soon as it opens', async () => {
    const { votes } = await open(async () => ({ platform: 'ios', model: 'Phone 9', osVersion: '18' }));
    // Compared as text, which also fixes the order of the fields and shows that `osVersion` isn't
    // sent.
    expect(votes.map(({ request }) => JSON.stringify(request.body))).toEqual([
      JSON.stringify({
        platform: 'ios',
        model: 'Phone 9',
        version: '3.12.0',
        email: 'ines@norvane.example',
        id: 3,
        id_members: 7,
        app_version: '3.12.0',
        date: '03-05-2024',
        airline_selected: 'TL',
        feedback_type: 'listing_contracts',
      }),
    ]);
  });

  it('gives thanks also when it knows nothing of the phone, and sends nothing then', async () => {
    // The rejection stands for a phone whose details can't be read; the thanks must not depend on
    // them.
    const { votes, text } = await open(() => Promise.reject(new Error('no plugin')));
    expect(votes).toEqual([]);
    expect(text).toContain('flights.other_airlines.we_hear_you');
  });
});
