/*
 * Renders the tab bar against a real store holding the auth reducers and reads its labels after
 * successive logins. One component instance lives through all of them, so the test also proves
 * that the tabs change without being created anew.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { Account } from '@app/core/store/auth/session.model';
import { TabsPage } from './tabs.page';

describe('TabsPage', () => {
  it('offers invitations to those who may invite, and follows the account', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideIonicAngular(),
        provideRouter([]),
        provideTranslateService(),
      ],
    });
    const fixture = TestBed.createComponent(TabsPage);
    const tabsOf = async (account: Account) => {
      TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account } }));
      // The dispatch only changes the signal; the labels follow once the fixture has rendered
      // again.
      await fixture.whenStable();
      return [...fixture.nativeElement.querySelectorAll('ion-label')].map((label) => label.textContent);
    };
    // No translations are loaded, so the labels show their keys.
    const all = ['search', 'trips.trips', 'invite', 'watchlist.watchlist', 'profile.profile'];
    const withoutInvite = all.filter((label) => label !== 'invite');

    expect(await tabsOf({ iafDisabled: 0, restricted: false })).toEqual(all);
    expect(await tabsOf({ iafDisabled: 1 })).toEqual(withoutInvite);
    expect(await tabsOf({ restricted: true })).toEqual(withoutInvite);
    // Missing fields do not forbid inviting, and the tab returns after a restricted account.
    expect(await tabsOf({})).toEqual(all);
  });
});
