/*
 * Tests the invitation dialogue through its rendered form and the requests it sends. `invite`
 * builds the dialogue for a traveler with a given birth date and fills in an address; the `send`
 * it returns submits the form and hands back the matching requests. The cases cover the age limit
 * on both sides, and a refusal followed by a second, successful try.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { dayFromToday } from '@app/core/dates/day';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { EligibleTravelerInviteModalComponent } from './eligible-traveler-invite.component';

const email = 'rui@home.example';

describe('an invitation', () => {
  const dismiss = vi.fn();
  const tellFailure = vi.fn();
  const presentToast = vi.fn();

  async function invite(birthDate?: string) {
    // The mocks are shared by all cases, so calls from an earlier one have to be cleared first.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(dismiss),
        { provide: AlertHelper, useValue: { presentToast, tellFailure } },
      ],
    });
    const fixture = TestBed.createComponent(EligibleTravelerInviteModalComponent);
    setInputs(fixture, { traveler: { id: '8', employeeId: '1', birthDate } });
    await fixture.whenStable();
    const dialogue: HTMLElement = fixture.nativeElement;
    const detail = { value: email };
    dialogue.querySelector('ion-input')!.dispatchEvent(new CustomEvent('ionInput', { detail }));
    const send = async () => {
      dialogue.querySelector('form')!.dispatchEvent(new SubmitEvent('submit', { cancelable: true }));
      await fixture.whenStable();
      // `match` also takes the requests it finds off the open list, so a second `send` returns
      // only what was sent since.
      return TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/rms_travelers'));
    };
    return { dialogue, send };
  }

  // The limit is 18 × 365 = 6570 days: born 6570 days ago is enough, 6569 is not.
  it.each([
    ['goes to who has lived 18 times 365 days', dayFromToday(-18 * 365), 1],
    ['does not go to who has not', dayFromToday(1 - 18 * 365), 0],
    ['does not go to whose birthday nobody knows', undefined, 0],
  ])('%s', async (_, birthDate, count) => {
    const { dialogue, send } = await invite(birthDate);
    expect(await send()).toHaveLength(count);
    expect(!!dialogue.querySelector('.notice')).toBe(!count);
  });

  it('stays open with its address until the API has taken it', async () => {
    const { send } = await invite('1988-11-02');
    const body = { translation_key: 'used' };
    (await send())[0].flush(body, { status: 422, statusText: 'Refused' });
    await vi.waitFor(() =>
      expect(tellFailure).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/email_used$/)),
    );
    expect(dismiss).not.toHaveBeenCalled();

    // The address is not entered again: the body below shows that the form has kept it after the
    // refusal.
    const [second] = await send();
    expect(second.request.body).toEqual({ eligibleId: '8', employeeId: '1', email });
    second.flush({});
    await vi.waitFor(() => expect(dismiss).toHaveBeenCalledOnce());
    expect(presentToast).toHaveBeenCalledOnce();
  });
});
