/*
 * Clicks the banner before and after a login and compares what reaches the browser and the
 * analytics, both of which are mocks. The store is the link between the two halves, as the login
 * puts the account there that the banner reads.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ActivitiesBannerComponent } from './activities-banner.component';

it('tells the partner who comes, once that is known', async () => {
  const openUrl = vi.fn();
  const logEvent = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: BrowserService, useValue: { openUrl } },
      { provide: AnalyticsService, useValue: { logEvent } },
    ],
  });
  const fixture = TestBed.createComponent(ActivitiesBannerComponent);
  // The city is a required input and has to be set before the first rendering reads it.
  fixture.componentRef.setInput('city', 'Lisbon');
  await fixture.whenStable();
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  button.click();
  // Without an account the click neither opens nor reports anything.
  expect([openUrl.mock.calls, logEvent.mock.calls]).toEqual([[], []]);

  // Three different numbers, so that a wrong order in the address would show.
  const user = { member: {}, account: { organizationId: 4, idMembers: 77, id: 1001 } } as User;
  TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
  // No wait is needed, since the banner reads the account at the moment of the click.
  button.click();
  const destination_url = `${environment.activitiesProvider.viator.url}4-77-1001`;
  // Comparing all calls also proves that the first click has not been made up for later.
  expect(openUrl.mock.calls).toEqual([[destination_url]]);
  expect(logEvent.mock.calls).toEqual([['viator_banner_click', { destination_url }]]);
});
