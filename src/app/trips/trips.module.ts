import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';
import { HotelItineraryPageComponent } from './hotel/hotel-itinerary.page';
import { provideTrips } from './store/provide-trips';

const routes: Routes = [
  {
    path: '',
    component: PlainPage,
    title: _('trips.trips'),
    data: { title: 'Trips', picture: 'oldtown-dawn' },
  },
  {
    path: 'hotels/itinerary',
    component: HotelItineraryPageComponent,
    title: _('plain_page.hotel_reservation'),
    data: { title: 'Hotel Reservation' },
  },
  {
    path: 'hotels/share-itinerary',
    component: PlainPage,
    title: _('plain_page.share_itinerary'),
    data: { title: 'Share Itinerary', picture: 'room-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideTrips()] })
export class TripsModule {}
