import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    data: { title: 'Hotels', heading: _('plain_page.hotels'), picture: 'room-dawn' },
  },
  {
    path: 'checkout',
    component: PlainPage,
    data: { title: 'Hotel Checkout', heading: _('plain_page.hotel_checkout'), picture: 'facade-dawn' },
  },
  {
    path: 'details',
    component: PlainPage,
    data: { title: 'Hotel Details', heading: _('plain_page.hotel_details'), picture: 'pool-dawn' },
  },
  {
    path: 'hotel-review',
    component: PlainPage,
    data: { title: 'Hotel Review', heading: _('plain_page.hotel_review'), picture: 'terrace-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class HotelsModule {}
