/*
 * Opens the dialogue with real forms, submits the first one through a DOM event, and checks what
 * the dialogue closes with, if it closes at all. A spy takes the place of the closing, so each
 * test reads its result from that spy's calls.
 */
import { TestBed } from '@angular/core/testing';
import { provideState } from '@ngrx/store';
import { profileFeatureKey, profileReducers } from '@app/account/member/store/profile.reducer';
import { User } from '@app/core/store/auth/session.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PersonalDetailsModalComponent } from './personal-details-modal.component';
import { PersonalDetailsRequest } from './personal-details.model';

/**
 * A partner by default. One case passes false, to show that the hire date on file survives there
 * too.
 */
const member = (account: User['account'], is_partner = true): User => ({ is_partner, member: {}, account });
/**
 * The first name is required, so `named('')` is a person with a mistake. The hire date of 1999
 * differs from the members' 2016, which shows where a result came from.
 */
const named = (firstName: string): PersonalDetailsRequest => ({
  config: { displayFirstName: true },
  validatorConfig: { requireFirstName: true },
  formValues: { firstName, hireDate: '1999-09-09' },
});

describe('PersonalDetailsModalComponent', () => {
  /** Opens it, and taps the keyboard's "go" in the first form. */
  async function submit(inputs: Record<string, unknown>) {
    const closed = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(closed),
        provideState(profileFeatureKey, profileReducers),
      ],
    });
    const fixture = TestBed.createComponent(PersonalDetailsModalComponent);
    setInputs(fixture, inputs);
    await fixture.whenStable();
    const form: HTMLFormElement = fixture.nativeElement.querySelector('form');
    form.dispatchEvent(new SubmitEvent('submit', { bubbles: true, cancelable: true }));
    return closed;
  }

  // With a user, the employment's hire date replaces the 1999 one, and an empty one becomes null.
  // Without a user, the form's own date stays.
  it.each([
    ['the hire date on file', member({ hireDate: '2016-05-02' }), '2016-05-02'],
    ['that of a member who sees no employment', member({ hireDate: '2016-05-02' }, false), '2016-05-02'],
    ['none', member({}), null],
    ["a checkout's own", undefined, '1999-09-09'],
  ])('gives back %s', async (_case, user, hireDate) => {
    const closed = await submit({ people: [named('Ana')], user });
    expect(closed).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ firstName: 'Ana', hireDate })]);
  });

  it('stays open while somebody has a mistake', async () => {
    // One valid person is not enough: nothing is handed over until each form is right.
    expect(await submit({ people: [named('Ana'), named('')] })).not.toHaveBeenCalled();
  });

  it('takes nothing from a member who is restricted for fraud', async () => {
    // Ana has no mistake, so only the restriction can keep the dialogue open.
    expect(await submit({ people: [named('Ana')], isFraudUser: true })).not.toHaveBeenCalled();
  });
});
