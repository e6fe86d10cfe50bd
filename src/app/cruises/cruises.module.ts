import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    title: _('plain_page.cruises'),
    data: { title: 'Cruises', picture: 'ship-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class CruisesModule {}
