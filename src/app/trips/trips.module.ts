/*
 * Maps the addresses below the trips to their pages and provides the stores these pages need. Each
 * page is a component of its own, fetched when its route is first opened, and the guards are
 * chosen for each route. The four flight lists are generated from one table, as they share a page
 * and differ only in path and data.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { FraudUserGuard } from '@app/account/guards/fraud-user.guard';
import { provideFlights } from '@app/flights/store/provide-flights';
import { provideHotelSearch } from '@app/hotels/results/provide-hotel-search';
import { provideHotels } from '@app/hotels/store/provide-hotels';
import { provideRewards } from '@app/rewards/store/provide-rewards';
import { provideTrips } from './store/provide-trips';

/**
 * Shared by the hotel, car and insurance pages. The landing page and the flights ask for
 * `AuthGuard` alone.
 */
const buyer = [AuthGuard, FraudUserGuard];

/**
 * `path` goes into the address, the rest into the route data. The two can differ:
 * `company_business_admin` has the type `cobus_admin`, so neither can be derived from the other.
 */
const flightLists = [
  { path: 'ticketing', type: 'ticketing', title: 'Trips Flights Ticketing' },
  { path: 'listing', type: 'listing', title: 'Trips Flights Listing' },
  { path: 'company_business', type: 'company_business', title: 'Trips Flights Company Business' },
  { path: 'company_business_admin', type: 'cobus_admin', title: 'Trips Flights Cobus Admin' },
];

/**
 * The router tries these in order. A route without children matches only if it uses up the whole
 * address, so '' and `hotels` may stand before `hotels/itinerary` without catching it.
 */
const routes: Routes = [
  {
    path: '',
    canActivate: [AuthGuard],
    loadComponent: () => import('./landing/trips.page').then((m) => m.TripsPageComponent),
    title: _('trips.trips'),
    data: { title: 'Trips' },
  },
  {
    path: 'hotels',
    canActivate: buyer,
    loadComponent: () => import('./list/hotel-trips.page').then((m) => m.HotelTripsPageComponent),
    title: _('hotels'),
    data: { title: 'Trips Hotels' },
  },
  {
    path: 'hotels/itinerary',
    canActivate: buyer,
    loadComponent: () => import('./hotel/hotel-itinerary.page').then((m) => m.HotelItineraryPageComponent),
    title: _('hotel_confirmation'),
    data: { title: 'Hotel Reservation' },
  },
  {
    path: 'cars',
    canActivate: buyer,
    loadComponent: () => import('./list/car-trips.page').then((m) => m.CarTripsPageComponent),
    title: _('cars'),
    data: { title: 'Trips Cars' },
  },
  {
    path: 'cars/itinerary',
    canActivate: buyer,
    loadComponent: () => import('./car/car-itinerary.page').then((m) => m.CarItineraryPageComponent),
    title: _('car_reservation.title'),
    data: { title: 'Car Confirmation' },
  },
  ...flightLists.map(({ path, ...data }) => ({
    path: `flights/${path}`,
    canActivate: [AuthGuard],
    // One page for all four lists, told apart by its data: `ticketing` gets its `type` and `title`
    // from the table. As each list is a route of its own, the router makes a new page when the
    // member changes between them.
    loadComponent: () => import('./list/flight-trips.page').then((m) => m.FlightTripsPageComponent),
    title: _('flights.flights'),
    data,
  })),
  {
    path: 'flights/itinerary',
    canActivate: [AuthGuard],
    loadComponent: () => import('./flight/flight-itinerary.page').then((m) => m.FlightItineraryPageComponent),
    title: _('trips.flight_details'),
    data: { title: 'Flight Confirmation' },
  },
  {
    path: 'insurance',
    canActivate: buyer,
    loadComponent: () => import('./list/insurance-trips.page').then((m) => m.InsuranceTripsPageComponent),
    title: _('trip_insurance'),
    data: { title: 'Trips Insurance' },
  },
  {
    path: 'insurance/reservation',
    canActivate: buyer,
    loadComponent: () =>
      import('./insurance/insurance-reservation.page').then((m) => m.InsuranceReservationPageComponent),
    title: _('trip_insurance'),
  },
  {
    // Visitors too: it sends them to the login, and they come back.
    path: 'hotels/share-itinerary',
    canActivate: [FraudUserGuard],
    loadComponent: () =>
      import('./sharing/landing/share-itinerary-landing.page').then((m) => m.ShareItineraryLandingComponent),
    title: _('share_itinerary.shared'),
    data: { title: 'Share Itinerary' },
  },
];

/**
 * The pages are loaded later and take their stores from the injector of this module, so the
 * providers have to stand here. Bringing `provideTrips` in other modules too does no harm, as NgRx
 * runs an effects class once.
 */
@NgModule({
  imports: [RouterModule.forChild(routes)],
  providers: [provideFlights(), provideHotelSearch(), provideHotels(), provideRewards(), provideTrips()],
})
export class TripsModule {}
