/*
 * Runs the tabs inside a real router, with a page that holds just a tab bar. The first test taps a
 * tab while another navigation waits at its guard, and reads which address wins. The second opens
 * a tab by an address with a parameter and reads which tab the bar marks.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject } from 'rxjs';
import { TabsComponent } from './tabs.component';

@Component({ imports: [IonTabBar, TabsComponent], template: '<ion-tabs><ion-tab-bar /></ion-tabs>' })
class TabsPage {}

@Component({ template: '' })
class Tab {}

it.each([
  { replaceUrl: false, expected: '/tabs/home' },
  { replaceUrl: true, expected: '/slow' },
])('keeps the tab that shows when it is tapped, unless a logout is on its way: $replaceUrl', async (way) => {
  // The guard of "/slow" waits for this, which keeps the navigation on its way until the test lets
  // it go.
  const loaded = new Subject<boolean>();
  const children = [{ path: 'home', component: Tab }];
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([
        { path: 'tabs', component: TabsPage, children },
        { path: 'slow', component: Tab, canActivate: [() => loaded] },
      ]),
    ],
  });
  const harness = await RouterTestingHarness.create('/tabs/home');
  const router = TestBed.inject(Router);
  const opened = router.navigateByUrl('/slow', { replaceUrl: way.replaceUrl });
  // Before the guard is subscribed to, the tap might find no navigation to abort.
  await vi.waitFor(() => expect(loaded.observed).toBe(true));

  const tap = new CustomEvent('ionTabButtonClick', { bubbles: true, detail: { tab: 'home' } });
  harness.routeNativeElement?.querySelector('ion-tab-bar')?.dispatchEvent(tap);
  // Too late for the navigation that the tap has aborted, so "/tabs/home" stays; the one with
  // `replaceUrl` goes on to "/slow".
  loaded.next(true);
  await opened;
  expect(router.url).toBe(way.expected);
});

it('marks the tab that a link with parameters opens', async () => {
  const children = [{ path: 'home', component: Tab }];
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), provideRouter([{ path: 'tabs', component: TabsPage, children }])],
  });
  const harness = await RouterTestingHarness.create('/tabs/home;from=link');
  const bar = harness.routeDebugElement?.query(By.directive(IonTabBar)).componentInstance as IonTabBar;
  // The bar learns of its tab only after the outlet has changed pages.
  await vi.waitFor(() => expect(bar.selectedTab).toBe('home'));
});
