import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';

const routes: Routes = ['', 'search'].map((path) => ({
  path,
  canActivate: [AuthGuard],
  loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
  title: _('plain_page.cars'),
  data: { title: 'Cars', picture: 'road-dawn' },
}));

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class CarsModule {}
