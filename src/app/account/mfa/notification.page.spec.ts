import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { MfaDialogue } from './mfa-dialogue.service';
import { NotificationPageComponent } from './notification.page';

@Component({ template: '' })
class Page {}

const code = '012345';

it.each([
  {
    title: 'Reset Password Push Notification',
    sent: 'Call us',
    loggedIn: true,
    shown: [],
    leadsTo: '/tabs/home',
  },
  { title: 'Reset Password Push Notification', loggedIn: false, shown: [code], leadsTo: '/form?a=1' },
  { title: 'Reset Password Push Notification', loggedIn: true, shown: [code], leadsTo: '/tabs/home' },
  { title: 'Summer sale', loggedIn: false, shown: [], leadsTo: '/form?a=1' },
])('shows the code of "$title" over $leadsTo', async ({ title, sent = code, loggedIn, shown, leadsTo }) => {
  const open = vi.fn().mockResolvedValue(false);
  const navigateBack = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideStore(),
      provideState('auth', authReducers),
      provideRouter([
        { path: 'form', component: Page },
        { path: 'notification', component: NotificationPageComponent },
      ]),
      provideTranslateService(),
      { provide: MfaDialogue, useValue: { open } },
      { provide: NavController, useValue: { navigateBack } },
    ],
  });
  const user = { member: { id: 1 }, account: {} };
  if (loggedIn) TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));

  const harness = await RouterTestingHarness.create('/form?a=1');
  const address = `/notification?${new URLSearchParams({ title, code: sent })}`;
  (await harness.navigateByUrl(address, NotificationPageComponent)).ionViewWillEnter();
  expect(open.mock.calls.map(([{ mfaCode }]) => mfaCode)).toEqual(shown);
  expect(String(navigateBack.mock.lastCall?.[0])).toBe(leadsTo);
});
