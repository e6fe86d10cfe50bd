/*
 * Opens links through the real router, store and DeeplinkHelper and checks the page reached, the
 * marketing parameters kept, the overlays closed and the pages left to the browser. Only Date is
 * faked, so promises and timers run as usual while days() moves the clock. The single catch-all
 * route accepts any address, so the router's url shows where a link led.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideState, provideStore, Store } from '@ngrx/store';
import { BrowserService } from '@app/core/services/browser.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { environment } from '@app/core/settings/environment';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { selectUTMParams } from '@app/core/store/shared/shared.selectors';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { checkUTMExpiration } from './check-utm-expiration';
import { LinkOpener } from './link-opener';

describe('LinkOpener', () => {
  const openUrl = vi.fn();
  // Read anew at each call of value(), so a test can change the configuration between two links.
  const values: Record<string, string> = {};
  const utm = () => TestBed.inject(Store).selectSignal(selectUTMParams)();
  const open = (path: string) => TestBed.inject(LinkOpener).open(environment.basicUrl + path);
  const days = (count: number) => vi.setSystemTime(Date.now() + count * 24 * 3600_000);

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-04T12:00:00Z') });
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideState('shared', sharedReducers),
        provideRouter([{ path: '**', children: [] }]),
        { provide: BrowserService, useValue: { openUrl } },
        {
          provide: RemoteConfigService,
          useValue: { fetchAndActivate: async () => undefined, value: (key: string) => values[key] },
        },
      ],
    });
  });

  it('keeps where the member came from until the term of the last link has passed', async () => {
    await open('/trips?utm_source=mail&utm_medium=push');
    // Set after the first link, which got the default term. The second link has to replace that by
    // 30 days.
    values['expirate_time'] = '30';
    await open('/watchlist?utm_source=web&utm_campaign=');
    expect(TestBed.inject(Router).url).toBe('/tabs/watchlist;utm_source=web');
    // The second link brings no medium, so 'push' stays from the first. Its empty campaign is left
    // out of the update.
    expect(utm()).toMatchObject({ utmSource: 'web', utmMedium: 'push', utmCampaign: '' });
    // 4 January and 30 days make 3 February. Hour and offset are left open, as they depend on the
    // time zone of the machine.
    expect(utm().expirationTime).toMatch(/^Wed Feb 03 2027 \d\d:00:00 GMT[+-]\d{4}$/);

    days(29.9);
    TestBed.runInInjectionContext(checkUTMExpiration);
    expect(utm().utmSource).toBe('web');
    // After 29.9 days the term still ran; at 30.1 it has passed.
    days(0.2);
    TestBed.runInInjectionContext(checkUTMExpiration);
    expect(utm()).toMatchObject({ utmSource: '', expirationTime: '' });

    // Back to the default of 15 days: the clock stands at 3 February, so the term ends on 18
    // February.
    delete values['expirate_time'];
    await open('/trips');
    expect(utm().expirationTime).toContain('Feb 18 2027');
  });

  it('closes what would hide the page, but not the enrolment after a login', async () => {
    const closed: string[] = [];
    // These overlays only note that they were dismissed and stay in the document, so the alert can
    // be closed a second time below.
    for (const kind of ['ion-alert', 'ion-modal']) {
      document.body.append(
        Object.assign(document.createElement(kind), { dismiss: () => void closed.push(kind) }),
      );
    }
    await open('/help');
    expect(closed).toEqual([]);
    await open('/join/x1');
    expect(closed).toEqual(['ion-alert', 'ion-modal']);
    // During the enrolment a link closes the alert but leaves the modal alone, so the list grows
    // by one entry, not two.
    TestBed.inject(Store).dispatch(MfaActions.isMfaModalActive({ isActive: true }));
    await open('/trips');
    expect(closed).toEqual(['ion-alert', 'ion-modal', 'ion-alert']);
    // The document outlives the test, unlike the providers.
    document.querySelectorAll('ion-alert, ion-modal').forEach((overlay) => overlay.remove());
  });

  it('shows the pages of the web site that the app does not have in the browser', async () => {
    await open('/help/contact?utm_source=mail');
    await TestBed.inject(LinkOpener).open('orvotravelapp://blog/1');
    expect(openUrl.mock.calls).toEqual([
      [`${environment.basicUrl}/help/contact?utm_source=mail`],
      [`${environment.basicUrl}/blog/1`],
    ]);
    // A page shown in the browser neither moves the router nor stores the utm_source of its link.
    expect([TestBed.inject(Router).url, utm().utmSource]).toEqual(['/', '']);
  });
});
