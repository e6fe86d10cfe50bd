import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('plain_page.flights'),
    data: { title: 'Flights', picture: 'clouds-dawn' },
  },
  {
    path: 'flight-check-loads',
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('flights.check_loads.title'),
    data: { picture: 'seat-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class FlightsModule {}
