import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    title: _('plain_page.flights'),
    data: { title: 'Flights', picture: 'clouds-dawn' },
  },
  {
    path: 'flight-check-loads',
    component: PlainPage,
    title: _('flights.check_loads.title'),
    data: { picture: 'seat-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class FlightsModule {}
