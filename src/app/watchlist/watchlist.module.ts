/*
 * Lazily loads the standalone watchlist page at the empty child path, with the providers from
 * `provideWatchlist()` registered on the module that holds the route.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { provideWatchlist } from './store/provide-watchlist';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('./page/watchlist.page').then((m) => m.WatchlistPageComponent),
    title: _('watchlist.watchlist'),
    data: { title: 'Watchlist' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideWatchlist()] })
export class WatchlistModule {}
