/*
 * Runs the strategy inside a real router and compares the order in which the routes' files are
 * fetched. Each loader logs its start and its end, so two loads at the same time would mix their
 * lines. The lost route logs nothing; it is there to show that the others still get their turn.
 */
import { Component, NgModule } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouterModule, RouterPreloader, withPreloading } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { PageInFrontService } from '@app/core/background/page-in-front.service';
import { OneByOnePreloading } from './one-by-one-preloading';

@Component({ template: '' })
class Page {}

it('loads one page after the other, first where most go and those of the features, past one that is lost', async () => {
  const log: string[] = [];
  /** As `import()`: the same file is fetched once. */
  const load = <T>(name: string, part: T) => {
    let file: Promise<T> | undefined;
    const fetch = async () => {
      log.push(`${name} …`);
      // Leaves a gap between the two lines, in which a load that did not wait would show up.
      await new Promise((done) => setTimeout(done));
      log.push(`${name} is there`);
      return part;
    };
    // The strategy fetches the file first and the router asks for it again through `load`; the
    // kept promise makes that one log entry.
    return () => (file ??= fetch());
  };

  @NgModule({ imports: [RouterModule.forChild([{ path: '', loadComponent: load('inner page', Page) }])] })
  class FeatureModule {}

  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        [
          { path: '', pathMatch: 'full', component: Page },
          { path: 'login', loadComponent: load('login', Page) },
          { path: 'lost', loadChildren: () => Promise.reject(new Error('lost')) },
          { path: 'feature', loadChildren: load('module', FeatureModule) },
          { path: 'tabs', loadComponent: load('tabs', Page), children: [] },
          { path: 'next', loadComponent: load('next tap', Page), data: { isNextTap: true } },
        ],
        withPreloading(OneByOnePreloading),
      ),
      provideStore({ auth: () => ({ auth: { loggedIn: true, user: { member: {} } } }) }),
      { provide: PageInFrontService, useValue: { complete: async () => undefined } },
    ],
  });
  // The preloader starts its work when a navigation ends, so it has to listen before the first
  // one.
  TestBed.inject(RouterPreloader).setUpPreloading();
  TestBed.inject(Router).initialNavigation();

  await vi.waitFor(() => expect(log).toContain('login is there'));
  // `tabs` has `children` and so goes ahead of `login`, which stands aside. The inner page is
  // known only once its module is there, and therefore queues behind `tabs`.
  const inTurn = ['next tap', 'module', 'tabs', 'inner page', 'login'].flatMap((name) => [
    `${name} …`,
    `${name} is there`,
  ]);
  expect(log).toEqual(inTurn);
});
