import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { provideTrips } from './store/provide-trips';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('trips.trips'),
    data: { title: 'Trips', picture: 'oldtown-dawn' },
  },
  {
    path: 'hotels/itinerary',
    loadComponent: () => import('./hotel/hotel-itinerary.page').then((m) => m.HotelItineraryPageComponent),
    title: _('plain_page.hotel_reservation'),
    data: { title: 'Hotel Reservation' },
  },
  {
    path: 'flights/itinerary',
    loadComponent: () => import('./flight/flight-itinerary.page').then((m) => m.FlightItineraryPageComponent),
    title: _('trips.flight_details'),
    data: { title: 'Flight Confirmation' },
  },
  {
    path: 'hotels/share-itinerary',
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('plain_page.share_itinerary'),
    data: { title: 'Share Itinerary', picture: 'room-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideTrips()] })
export class TripsModule {}
