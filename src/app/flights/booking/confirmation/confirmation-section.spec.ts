import { computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { InvitedTravelerInfo } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookingPage, PageInfo } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { ConfirmationSection } from './confirmation-section';

type Account = BookingPage['locals']['current_account'];

function confirmation(
  current_account: Account,
  page: Partial<PageInfo> = {},
  invitedTravelerInfo?: InvitedTravelerInfo,
) {
  // Spreading `page` last lets a test replace the address, the passengers or the config as a
  // whole.
  const locals = signal({
    current_account,
    page_info: { userEmail: 'page@post.example', passengers: [], config: {}, ...page },
  });
  const info = computed(() => locals().page_info);
  const config = computed(() => info().config);
  TestBed.configureTestingModule({
    providers: [provideTestPage(), { provide: BookingPageService, useValue: { locals, info, config } }],
  });
  const member = { id: 1, confirmed: true, lang: 'en', email: 'invited@post.example' };
  const user = { member, account: { airlineCode: 'NV' }, invitedTravelerInfo };
  TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
  // The section calls `inject` and `effect` while it is built, which Angular allows only in an
  // injection context.
  const section = TestBed.runInInjectionContext(() => new ConfirmationSection());
  // Runs the effect that fills the form. Without it the tests would see the empty start values.
  TestBed.tick();
  return { section, locals };
}

describe('ConfirmationSection', () => {
  const account = { personalEmail: 'ana@post.example', homePhone: '44|617|5550101' };

  // Each row holds the case, the account, the expected address and phone, and, for somebody
  // invited, the invitation. An empty object is enough there, since only its presence counts.
  it.each<[string, Account, string, object, InvitedTravelerInfo?]>([
    ['the account', account, 'ana@post.example', { country: '44', area: '617', number: '5550101' }],
    [
      'the booking page, and the usual country',
      { personalEmail: null, homePhone: '|617|5550101' },
      'page@post.example',
      { country: '1', area: '617', number: '5550101' },
    ],
    [
      'who is invited, and not whose benefits they use',
      account,
      'invited@post.example',
      { country: '44' },
      {} as InvitedTravelerInfo,
    ],
  ])('begins with what is known of %s', (_case, known, confirmation_email, confirmationPhone, invited) => {
    const { section } = confirmation(known, {}, invited);
    expect(section.mistake()).toBeUndefined();
    expect(section.export()).toMatchObject({ confirmation_email, confirmationPhone });
  });

  it('keeps what was typed when other fares come', () => {
    const { section, locals } = confirmation(account);
    section.form.controls.email.setValue('typed@post.example');
    // `setValue` from code leaves a control pristine, so typing has to be imitated by marking it
    // dirty. The phone stays pristine and therefore takes the new area, 305.
    section.form.controls.email.markAsDirty();
    locals.update((held) => ({ ...held, current_account: { ...account, homePhone: '1|305|5550102' } }));
    TestBed.tick();
    expect(section.export()).toMatchObject({
      confirmation_email: 'typed@post.example',
      confirmationPhone: { area: '305' },
    });
  });

  it('names one mistake after the other', () => {
    const { section } = confirmation(account);
    const { email, copyEmail, phone } = section.form.controls;
    // All three controls are wrong at once. Each step below mends one of them, so the next mistake
    // in the order shows; the malformed address for the copy comes last, and emptying it is enough
    // because a copy is optional.
    section.form.setValue({ email: '', copyEmail: 'theo@home', phone: '1||' });
    expect(section.mistake()).toBe('complete_email');
    email.setValue('ana@post.example');
    expect(section.mistake()).toBe('complete_phone');
    phone.setValue('1|617|5550101');
    expect(section.mistake()).toBe('enter_valid_format');
    copyEmail.setValue('');
    expect(section.mistake()).toBeUndefined();
  });

  it.each([
    ['ana@post.example', true],
    ['', false],
  ])('leaves an address alone that the airline fixes, if it knows one: "%s"', (userEmail, isFixed) => {
    const page = { userEmail, config: { disabledPersonalEmail: true } };
    // The account has no personal address here, so the one of the page decides. If that is empty
    // too, the field stays open and its absence is reported.
    const { section } = confirmation({ homePhone: account.homePhone }, page);
    expect(section.form.controls.email.disabled).toBe(isFixed);
    expect(section.mistake()).toBe(isFixed ? undefined : 'complete_email');
  });
});
