import { PlatformLocation } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { PlatformService } from '@app/core/phone/platform.service';
import { User } from '@app/core/store/auth/session.model';
import { FirstPageService } from './first-page.service';

it.each<[string, string, Partial<User> | null, string]>([
  ['ios', '/', null, '/'],
  ['ios', '/', {}, '/tabs/home'],
  ['ios', '/', { call_center_admin: true }, '/select-user'],
  ['android', '/', { call_center_admin: true, first_time_login: true }, '/first-time-login'],
  ['ios', '/trips', null, '/'],
  ['web', '/join/x1?c=3', null, '/join/x1?c=3'],
  ['web', '/trips', {}, '/trips'],
  ['web', '/trips', { first_time_login: true }, '/first-time-login'],
  ['web', '/unlink_email?a=1', { first_time_login: true }, '/unlink_email?a=1'],
])('a start of %s at %s with %j begins on %s', async (name, address, session, first) => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: PlatformService, useValue: { name } },
    ],
  });
  TestBed.inject(PlatformLocation).replaceState(null, '', address);
  const opened: string[] = [];
  const router = TestBed.inject(Router);
  router.events.subscribe((event) => 'urlAfterRedirects' in event && opened.push(event.urlAfterRedirects));
  TestBed.inject(FirstPageService).openAfterStart(session as User);
  // As the router does when the root component is there.
  router.initialNavigation();
  await vi.waitFor(() => expect(router.navigated).toBe(true));
  expect([router.url, new Set(opened)]).toEqual([first, new Set([first])]);
});
