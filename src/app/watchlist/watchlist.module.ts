import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';
import { provideWatchlist } from './store/provide-watchlist';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    title: _('watchlist.watchlist'),
    data: { title: 'Watchlist', picture: 'mountains-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideWatchlist()] })
export class WatchlistModule {}
