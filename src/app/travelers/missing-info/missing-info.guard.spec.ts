/*
 * Runs the guard and the helper behind it against a real store and router, with the feature names
 * and the dialogue service replaced by mocks. `start` builds the module, loads the airline and
 * logs a member in; a test then navigates, lets `settled` wait for the late work, and reads from
 * `asked` which questions were opened. The mocks and `close` are shared by the tests, so `start`
 * has to come first in each of them. Local storage carries the notes about the tutorial and about
 * earlier answers.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { of, Subject } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { Account, User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { MissingInfoGuard } from './missing-info.guard';

@Component({ template: '' })
class Page {}

/**
 * By default a member with a usable phone and address, so that a test spoils only what it is
 * about. `account` overrides single fields of the account, `fields` those of the user around it.
 * The language equals that of the translate service, which lets the helper go on at once instead
 * of waiting for its timer.
 */
const member = (account: Account = {}, fields: Partial<User> = {}): User => ({
  member: { id: 1, confirmed: true, lang: 'en' },
  account: {
    airlineCode: 'NV',
    mfaEmail: 1,
    homePhone: '1|617|5550101',
    personalEmail: 'ana@post.example',
    ...account,
  },
  ...fields,
});
const badPhone = { homePhone: '1|000|0000000' };
/**
 * Its domain is the one that `start` blocks for the airline `NV`.
 */
const badEmail = { personalEmail: 'ana@mail.norvane.example' };

describe('MissingInfoGuard', () => {
  let store: Store;
  let harness: RouterTestingHarness;
  // Ends the dialogue opened last, with the given answer. It is set only once `open` has been
  // called.
  let close: (isSaved?: boolean) => void;
  const open = vi.fn();
  const isOpen = vi.fn();
  const known$ = vi.fn();

  async function start(user: User, names = of(['mfa'])) {
    // The promise stays pending until the test calls `close`, as a dialogue does while it stands.
    // The resets drop calls and return values left by the test before.
    open.mockReset().mockImplementation(() => new Promise((resolve) => (close = resolve)));
    isOpen.mockReset().mockReturnValue(false);
    known$.mockReset().mockReturnValue(names);
    TestBed.configureTestingModule({
      providers: [
        provideStore({}, { metaReducers: [logoutMetaReducer] }),
        provideState('auth', authReducers),
        provideState('shared', sharedReducers),
        provideTranslateService({ lang: 'en' }),
        provideRouter([
          { path: 'home', component: Page, canActivate: [MissingInfoGuard] },
          { path: 'details', component: Page, canActivate: [MissingInfoGuard] },
          { path: 'closed', component: Page, canActivate: [MissingInfoGuard, () => false] },
        ]),
        { provide: FeatureNames, useValue: { known$ } },
        { provide: DialogueService, useValue: { open, isOpen, ready: async () => undefined } },
      ],
    });
    store = TestBed.inject(Store);
    // The code has to match the `airlineCode` of `member`, as the blocked domains are looked up by
    // it.
    const airlines = [{ code: 'NV', blocked_domains: ['mail.norvane.example'] }] as Airline[];
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines }));
    store.dispatch(AuthApiActions.loginSuccess({ user }));
    // Counts the tutorial as seen. Without this entry no question comes on the home page, as a
    // case below shows.
    localStorage.setItem('first_time_tutorial', 'true');
    harness = await RouterTestingHarness.create();
  }
  /** All that follows a navigation has had its time. */
  const settled = async () => {
    // One part of the code asks for the next.
    for (let part = 0; part < 3; part++) {
      // An import that has settled may start another one or a timer, so each round waits for both.
      await vi.dynamicImportSettled();
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
  };

  // A `dontAskAgain` left behind would silence the phone question in the next test.
  afterEach(() => localStorage.clear());

  // One entry for each opened dialogue, in order. The customer support message has no `formField`
  // and appears as `support`.
  const asked = () => open.mock.calls.map(([, { inputs }]) => inputs.modalConfig.formField ?? 'support');

  // An empty list means that no dialogue was opened. Domains are compared letter by letter, so
  // `Mail.norvane.example` does not match the blocked `mail.norvane.example`. An empty address has
  // no domain to block and passes too, whereas the empty phone `||` is asked for. With both
  // unusable there is one question, not two.
  it.each<[string, User, string[]]>([
    ['whom codes and mails reach', member(), []],
    ['a phone that cannot exist', member(badPhone), ['homePhone']],
    ['no phone', member({ homePhone: '||' }), ['homePhone']],
    ['an address at a blocked domain', member(badEmail), ['personalEmail']],
    ['such a domain in other letters', member({ personalEmail: 'ana@Mail.norvane.example' }), []],
    ['no address', member({ personalEmail: '' }), []],
    ['neither phone nor address', member({ ...badPhone, ...badEmail }), ['support']],
    ['a member who is not enrolled', member({ ...badPhone, mfaEmail: 0 }), []],
    ['a restricted member', member({ ...badPhone, restricted: true }), []],
    ['a member whom the call center has picked', member(badPhone, { call_center_admin: true }), []],
  ])('asks for what cannot be used: %s', async (_case, user, expected) => {
    await start(user);
    await harness.navigateByUrl('/home');
    await settled();
    expect(asked()).toEqual(expected);
  });

  it('hands on where no address may lie', async () => {
    await start(member(badEmail));
    await harness.navigateByUrl('/home');
    await vi.waitFor(() =>
      expect(open.mock.lastCall?.[1].inputs.blockedDomains).toEqual(['mail.norvane.example']),
    );
  });

  // Both are unusable, which alone would lead to `support`. The note makes the phone count as
  // fine, so only the address is left to ask for.
  it('asks for no phone again before the next login, but for the address', async () => {
    await start(member({ ...badPhone, ...badEmail }));
    localStorage.setItem('dontAskAgain', 'true');
    await harness.navigateByUrl('/home');
    await settled();
    expect(asked()).toEqual(['personalEmail']);
  });

  it.each<[string, () => void, string]>([
    ['before the tutorial of the home tab', () => localStorage.removeItem('first_time_tutorial'), '/home'],
    ['over another dialogue', () => isOpen.mockReturnValue(true), '/home'],
    ['where another guard refuses the page', () => undefined, '/closed'],
  ])('keeps quiet %s', async (_case, change, url) => {
    await start(member(badPhone));
    // Has to follow `start`, which resets `isOpen` and writes the tutorial entry that the first
    // case removes.
    change();
    await TestBed.inject(Router).navigateByUrl(url);
    await settled();
    expect(open).not.toHaveBeenCalled();
  });

  // The subject holds the feature names back. Both navigations finish before it emits, which shows
  // that the guard does not wait for them, and the second page joins the look already under way.
  it('lets the pages open at once, and looks once for all of them', async () => {
    const names = new Subject<string[]>();
    await start(member(badPhone), names);
    await harness.navigateByUrl('/home');
    await harness.navigateByUrl('/details');
    await settled();
    names.next(['mfa']);
    await settled();
    expect(known$).toHaveBeenCalledOnce();
    expect(open).toHaveBeenCalledOnce();
  });

  // The names arrive after the logout, when another member is already logged in. The look begun
  // for the first must not open a question for the second; the next navigation starts a new one,
  // which finds the blocked address.
  it('forgets a member who has left, and looks after the next', async () => {
    const names = new Subject<string[]>();
    await start(member(badPhone), names);
    await harness.navigateByUrl('/home');
    await settled();
    store.dispatch(AuthApiActions.logout());
    store.dispatch(AuthApiActions.loginSuccess({ user: member(badEmail) }));
    names.next(['mfa']);
    await settled();
    expect(open).not.toHaveBeenCalled();

    await harness.navigateByUrl('/details');
    await settled();
    names.next(['mfa']);
    await settled();
    expect(asked()).toEqual(['personalEmail']);
  });

  // The columns are the case, the account, the value the dialogue ends with, and the note expected
  // in storage. For the phone both true and false count as an answer, undefined does not. An
  // answer about the address leaves no note.
  it.each<[string, Account, boolean | undefined, string | null]>([
    ['a saved phone', badPhone, true, 'true'],
    ['a closed question for the phone', badPhone, false, 'true'],
    ['one that the app has closed', badPhone, undefined, null],
    ['a closed question for the address', badEmail, false, null],
  ])('notes that %s is an answer, or not', async (_case, account, end, noted) => {
    await start(member(account));
    await harness.navigateByUrl('/home');
    // `close` belongs to this test's dialogue only after `open` has run.
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    close(end);
    await settled();
    expect(localStorage.getItem('dontAskAgain')).toBe(noted);
  });
});
