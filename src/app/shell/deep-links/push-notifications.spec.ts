/*
 * Sends taps and arriving messages through subjects into PushNotifications and checks what comes
 * of them: a url, an analytics event, a page in the browser, a shown notification or the chat. The
 * phone is built anew for each test, so a listener left from an earlier test hears nothing of a
 * later one. What a tap leads to comes asynchronously, which is why those tests wait for their
 * expectations.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Subject } from 'rxjs';
import {
  NotificationData,
  NotificationsService,
  PushNotification,
} from '@app/core/phone/notifications.service';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { environment } from '@app/core/settings/environment';
import { SupportChat } from '@app/core/vendors/support-chat';
import { PushNotifications } from './push-notifications';

describe('PushNotifications', () => {
  const site = environment.basicUrl;
  const openUrl = vi.fn().mockResolvedValue(undefined);
  const logEvent = vi.fn().mockResolvedValue(undefined);
  const openChat = vi.fn();
  // show rejects each time, as if the member had not allowed notifications. The code under test
  // has to deal with that, since an unhandled rejection makes the run fail.
  const phoneStandIn = () => ({
    received$: new Subject<PushNotification>(),
    pushTaps$: new Subject<{ notification: PushNotification }>(),
    localTaps$: new Subject<{ notification: { extra?: NotificationData } }>(),
    show: vi.fn().mockRejectedValue(new Error('Not allowed')),
  });
  let phone: ReturnType<typeof phoneStandIn>;

  beforeEach(() => {
    vi.clearAllMocks();
    phone = phoneStandIn();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        { provide: NotificationsService, useValue: phone },
        { provide: BrowserService, useValue: { openUrl } },
        { provide: AnalyticsService, useValue: { logEvent } },
        { provide: SupportChat, useValue: { open: openChat } },
      ],
    });
    // Subscribes before a test sends anything: a plain Subject does not repeat earlier values to
    // those who come late.
    TestBed.inject(PushNotifications).startListeningToNotifications();
  });

  // A row holds the data of the message, the url after the tap and the analytics event, if one is
  // expected. A full address of the site is logged as a success, a bare path such as '/trips?a=1'
  // not at all. An address elsewhere leaves the router where it is and is logged without its
  // query. From 'Your code is 012345.' the digits are taken as text, so the leading zero stays.
  it.each<[NotificationData | undefined, string, object | undefined]>([
    [
      { url: `${site}/hotels/details/paris/ritz?utm_medium=push&checkin_date=2027-02-01` },
      '/hotels/details;utm_medium=push;checkin=2027-02-01;destination=paris;hotelName=ritz',
      { success: true, utm_medium: 'push', utm_campaign: undefined },
    ],
    [{ url: '/trips?a=1' }, '/tabs/trips;a=1', undefined],
    [
      { url: 'https://elsewhere.test/trips?token=t' },
      '/',
      { success: false, url: 'https://elsewhere.test/trips' },
    ],
    [
      { title: 'Reset Password Push Notification', body: 'Your code is 012345.', url: '/trips' },
      '/notification?title=Reset%20Password%20Push%20Notification&code=012345',
      undefined,
    ],
    [
      { title: 'Reset Password Push Notification' },
      '/notification?title=Reset%20Password%20Push%20Notification',
      undefined,
    ],
    [{ title: 'Hello' }, '/', undefined],
    [undefined, '/', undefined],
  ])('a tap on %j leads to %s', async (data, url, event) => {
    const router = TestBed.inject(Router);
    // Provides the first page, without which a tap would be held back.
    await router.navigateByUrl('/');
    phone.pushTaps$.next({ notification: { data } });
    await vi.waitFor(() => {
      expect(router.url).toBe(url);
      // The whole list of calls is compared, so a second event would fail the test as well.
      expect(logEvent.mock.calls).toEqual(event ? [['notification', event]] : []);
    });
  });

  it('opens pages outside the app in the browser, and waits for the first page before', async () => {
    phone.localTaps$.next({
      notification: { extra: { external_url: 'true', url: 'https://elsewhere.test/' } },
    });
    await Promise.resolve();
    // No navigation has taken place yet, so the tap is still waiting.
    expect(openUrl).not.toHaveBeenCalled();
    await TestBed.inject(Router).navigateByUrl('/login');
    await vi.waitFor(() => expect(openUrl).toHaveBeenCalledWith('https://elsewhere.test/'));
    // The page outside leaves the router on the page it had.
    expect(TestBed.inject(Router).url).toBe('/login');
  });

  it('shows what comes while the app is in front, and the chat that a reminder is about', () => {
    const push = { title: 'Gate changed', body: 'B12', data: { url: '/trips' } };
    phone.received$.next(push);
    // Checked without waiting: a message that arrives is shown at once, even before there is a
    // first page.
    expect(phone.show).toHaveBeenCalledWith(push);
    // The chat opens although the data has a url too, and it does not wait for the first page
    // either.
    phone.localTaps$.next({ notification: { extra: { isChatNotification: true, url: '/trips' } } });
    expect(openChat).toHaveBeenCalled();
  });
});
