/*
 * Sends the module's own path to a shared plain page, which is loaded on demand behind the account
 * guard and gets its title and picture as route data.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';

const routes: Routes = [
  {
    path: '',
    canActivate: [AuthGuard],
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('plain_page.flex'),
    data: { title: 'Flex', picture: 'seat-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class FlexModule {}
