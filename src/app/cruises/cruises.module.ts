/*
 * Declares the one route of the cruises feature, which AuthGuard must allow and whose page is
 * loaded on demand, and provides what `provideCruises` sets up along with it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { provideCruises } from './store/provide-cruises';

const routes: Routes = [
  {
    path: '',
    canActivate: [AuthGuard],
    loadComponent: () => import('./page/cruises.page').then((m) => m.CruisesStoryBlokRenderComponent),
    title: _('cruise'),
    data: { title: 'Cruises' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideCruises()] })
export class CruisesModule {}
