/*
 * Signs a user in through the store with a given set of tools, renders the landing page and reads
 * the links off it in document order. Each row pairs a set of tools with the last path parts of
 * the flight lists expected for it, joined by commas.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { TripsPageComponent } from './trips.page';

it.each([
  ['cobus,cobus_admin', ''],
  ['ticketing_invited', 'ticketing'],
  ['listing,cobus,cobus_admin', 'listing,company_business,company_business_admin'],
])('whoever has the tools %s sees their lists: %s', async (tools, lists) => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const user = { tools: tools.split(','), member: {}, account: {} } as User;
  TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
  const fixture = TestBed.createComponent(TripsPageComponent);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  const links = [...element.querySelectorAll('a')].map((link) => link.getAttribute('href'));
  // These entries name no tools, so each row must end with them. Cutting them off leaves just the
  // flight lists to compare.
  expect(links.slice(-3)).toEqual(['/trips/hotels', '/trips/cars', '/trips/insurance']);
  expect(
    links
      .slice(0, -3)
      .map((link) => link?.split('/').at(-1))
      .join(),
  ).toBe(lists);
});
