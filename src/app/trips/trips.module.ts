import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    data: { title: 'Trips', heading: _('trips.trips'), picture: 'oldtown-dawn' },
  },
  {
    path: 'hotels/itinerary',
    component: PlainPage,
    data: { title: 'Hotel Reservation', heading: _('plain_page.hotel_reservation'), picture: 'room-dawn' },
  },
  {
    path: 'hotels/share-itinerary',
    component: PlainPage,
    data: { title: 'Share Itinerary', heading: _('plain_page.share_itinerary'), picture: 'room-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class TripsModule {}
