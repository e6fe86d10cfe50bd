/*
 * Turns a booked stay into a car search and opens the page of cars with it. The place is the
 * airport near the hotel's coordinates, or else the hotel's city, and geocoding turns that text
 * into a station. Whatever fails on the way leads to a blank search rather than an error, so the
 * member still gets to the page.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, firstValueFrom, of } from 'rxjs';
import { CarSearch } from '@app/cars/search/car-search.model';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { selectAccount, selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { AirportsActions } from '@app/core/store/shared/shared.actions';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { daysToCome } from './book-again.service';
import { HotelItinerary } from './hotel-itinerary.model';

/** Leads from a booked stay to the cars near its hotel. */
@Injectable({ providedIn: 'root' })
export class RentACarService {
  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly geocodingService = inject(GeocodingService);
  private readonly outcomes = inject(OutcomeService);
  private readonly store = inject(Store);
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly currency = this.store.selectSignal(selectMemberCurrency);

  async open(stay: HotelItinerary): Promise<void> {
    // Not awaited, so the way to the cars does not wait for the event to be logged.
    void this.analyticsService.logEvent('confirmation_need_a_car_cta', {
      user_action: 'view_on_hotel_reservation',
    });
    const search = await this.searchFor(stay);
    await this.router.navigate(['/cars/search', search.toParams()]);
  }

  /** Says nothing where no station is found: the member is asked where. */
  private async searchFor(stay: HotelItinerary): Promise<CarSearch> {
    const text = (await this.airportNear(stay)) ?? stay.hotel_city ?? '';
    // A failed request counts as no stations. The default below covers a stream that ends without
    // a value, for which firstValueFrom would otherwise reject.
    const stations$ = this.geocodingService.getLocations(text, 'cars', false).pipe(catchError(() => of([])));
    const [station] = await firstValueFrom(stations$, { defaultValue: [] });
    const search = CarSearch.duringStay(station, daysToCome(stay), {
      country: this.account()?.countryOfResidence,
      currencyCode: this.currency(),
    });
    // A station alone is not enough: without a country the search is dropped as a whole, its days
    // included.
    return station && search.country ? search : new CarSearch();
  }

  private async airportNear({ hotel_content = {} }: HotelItinerary): Promise<string | undefined> {
    const { lat: latitude, lng: longitude } = hotel_content;
    // Checks the type and not whether the value is truthy, since 0 is a valid latitude and
    // longitude.
    if (typeof latitude !== 'number' || typeof longitude !== 'number') return undefined;
    const { getNearbyAirports, getNearbyAirportsSuccess, getNearbyAirportsFailure } = AirportsActions;
    const end = await this.outcomes.of(
      getNearbyAirports({ coords: { latitude, longitude } }),
      getNearbyAirportsSuccess,
      getNearbyAirportsFailure,
    );
    // The airports are keyed, and the first key is the text to look for. After a failure there is
    // none, and the search falls back to the city.
    return end && 'nearbyAirports' in end ? Object.keys(end.nearbyAirports)[0] : undefined;
  }
}
