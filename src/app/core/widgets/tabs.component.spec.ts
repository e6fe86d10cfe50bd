import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ReplaySubject } from 'rxjs';
import { TabsComponent } from './tabs.component';

@Component({ imports: [IonTabBar, TabsComponent], template: '<ion-tabs><ion-tab-bar /></ion-tabs>' })
class TabsPage {}

@Component({ template: '' })
class Tab {}

it('stays on the tab that shows when the member taps on it while another one loads', async () => {
  const loaded = new ReplaySubject<boolean>(1);
  const children = [
    { path: 'home', component: Tab },
    { path: 'trips', component: Tab, canActivate: [() => loaded] },
  ];
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), provideRouter([{ path: 'tabs', component: TabsPage, children }])],
  });
  const harness = await RouterTestingHarness.create('/tabs/home');
  const bar = harness.routeNativeElement!.querySelector('ion-tab-bar')!;
  const tap = (tab: string) =>
    bar.dispatchEvent(new CustomEvent('ionTabButtonClick', { bubbles: true, detail: { tab } }));

  tap('trips');
  await Promise.resolve();
  tap('home');
  loaded.next(true);
  await harness.fixture.whenStable();
  expect(TestBed.inject(Router).url).toBe('/tabs/home');

  tap('trips');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/tabs/trips'));
});
