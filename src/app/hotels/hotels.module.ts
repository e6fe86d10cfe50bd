import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';
import { MissingInfoGuard } from '@app/travelers/missing-info/missing-info.guard';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    title: _('plain_page.hotels'),
    data: { title: 'Hotels', picture: 'room-dawn' },
  },
  {
    path: 'checkout',
    canActivate: [MissingInfoGuard],
    component: PlainPage,
    title: _('plain_page.hotel_checkout'),
    data: { title: 'Hotel Checkout', picture: 'facade-dawn' },
  },
  {
    path: 'details',
    canActivate: [MissingInfoGuard],
    component: PlainPage,
    title: _('plain_page.hotel_details'),
    data: { title: 'Hotel Details', picture: 'pool-dawn' },
  },
  {
    path: 'hotel-review',
    component: PlainPage,
    title: _('plain_page.hotel_review'),
    data: { title: 'Hotel Review', picture: 'terrace-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class HotelsModule {}
