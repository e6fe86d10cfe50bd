/*
 * Fixes the rules by which `MfaHelper` decides whether a member is offered 2-Step Security, has to
 * enrol or has to verify a change. `decide` lays a row's changes over one baseline member and
 * returns all four answers together, so a rule that shifts an answer it should not touch shows up
 * as well.
 */
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { User } from '@app/core/store/auth/session.model';
import { MfaHelper } from './mfa.helper';

interface Changes {
  user?: Partial<User>;
  member?: Partial<User['member']>;
  account?: Partial<User['account']>;
  /**
   * Null stands for names that are not loaded; leaving it out gives the default list with 'mfa'.
   */
  features?: string[] | null;
}

describe('MfaHelper', () => {
  let helper: MfaHelper;

  beforeEach(() => {
    // Noon in local time, as the helper reads skip dates as local midnight. The rows therefore
    // hold in any time zone.
    vi.useFakeTimers({ now: new Date(2027, 0, 5, 12) });
    TestBed.configureTestingModule({
      providers: [provideStore(), provideTranslateService(), { provide: AlertController, useValue: {} }],
    });
    helper = TestBed.inject(MfaHelper);
  });

  /** Of a confirmed member with an address, who is enrolled in nothing. */
  function decide({ user, member, account, features = ['other', 'mfa'] }: Changes) {
    // `user` is spread first, so it cannot replace the member or the account built below it.
    const record: User = {
      ...user,
      member: { id: 1, confirmed: true, mfa_skipped: null, ...member },
      account: { mfaEmail: 0, personalEmail: 'ana@post.example', ...account },
    };
    return {
      active: helper.isActive(record, features),
      offer: helper.showMFAModal(record, features),
      mustEnroll: helper.mustEnroll(record, features),
      verify: helper.requestMFA(record, features, true),
    };
  }

  const nothing = { active: false, offer: false, mustEnroll: false, verify: false };
  const active = { ...nothing, active: true };
  const enrolled = { mfaEmail: 1 };

  // Midnight of 2027-01-06 is twelve hours ahead, so that skip still holds; midnight of 2027-01-05
  // has passed, so that one is over. Without feature names only `verify` can be true, since
  // `requestMFA` then assumes the feature. An undefined `mfaEmail` is not 1, so enrolling is
  // offered, but not 0 either, so it is not demanded.
  it.each<[string, Changes, ReturnType<typeof decide>]>([
    ['is not enrolled', {}, { ...active, offer: true, mustEnroll: true }],
    ['is enrolled', { account: enrolled }, { ...active, verify: true }],
    ['lacks the feature', { features: ['other'] }, nothing],
    ['has no feature names yet', { features: null }, nothing],
    [
      'is enrolled, without feature names',
      { features: null, account: enrolled },
      { ...nothing, verify: true },
    ],
    ['is not confirmed', { member: { confirmed: false }, account: enrolled }, nothing],
    ['is a generic user', { user: { generic_user: true } }, nothing],
    ['is a call-center administrator', { user: { call_center_admin: true } }, nothing],
    ['logs in for the first time', { user: { first_time_login: true }, account: enrolled }, nothing],
    ['travels on company business', { user: { cobus_authorization: true } }, nothing],
    ['skips until tomorrow', { member: { mfa_skipped: '2027-01-06' } }, { ...active, offer: true }],
    ['skips until tomorrow, enrolled', { member: { mfa_skipped: '2027-01-06' }, account: enrolled }, active],
    [
      'skipped until today',
      { member: { mfa_skipped: '2027-01-05' }, account: enrolled },
      { ...active, verify: true },
    ],
    ['has an unknown state', { account: { mfaEmail: undefined } }, { ...active, offer: true }],
    ['has no address for the code', { account: { personalEmail: '' } }, { ...active, offer: true }],
  ])('decides for a member who %s', (_case, changes, expected) => {
    expect(decide(changes)).toEqual(expected);
  });

  it('asks once: a verified member changes what else is protected without a code', () => {
    const user: User = { member: { id: 1, confirmed: true }, account: enrolled };
    // The last argument is false once no code is wanted any more, and that outweighs being
    // enrolled.
    expect(helper.requestMFA(user, ['mfa'], false)).toBe(false);
    expect(helper.isActive(null, ['mfa'])).toBe(false);
  });
});
