import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, firstValueFrom, of } from 'rxjs';
import { shownDay } from '@app/core/dates/day';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { selectAccount, selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { AirportsActions } from '@app/core/store/shared/shared.actions';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { daysToCome } from './book-again.service';
import { HotelItinerary } from './hotel-itinerary.model';

const TIME = '10:00';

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
    void this.analyticsService.logEvent('confirmation_need_a_car_cta', {
      user_action: 'view_on_hotel_reservation',
    });
    await this.router.navigate(['/cars/search', await this.searchFor(stay)]);
  }

  /** Without a station the member says where. */
  private async searchFor(stay: HotelItinerary): Promise<object> {
    const country = this.account()?.countryOfResidence;
    const text = (await this.airportNear(stay)) ?? stay.hotel_city ?? '';
    const stations$ = this.geocodingService.getLocations(text, 'cars', false).pipe(catchError(() => of([])));
    const [station] = await firstValueFrom(stations$, { defaultValue: [] });
    if (!station || !country) return {};
    const { checkinIso, checkoutIso } = daysToCome(stay);
    return {
      pickupIsoDate: checkinIso,
      pickupDate: shownDay(checkinIso),
      pickupTime: TIME,
      pickupLocation: station.name,
      pickupLocationId: station.id,
      dropoffIsoDate: checkoutIso,
      dropoffDate: shownDay(checkoutIso),
      dropoffTime: TIME,
      dropoffLocation: station.name,
      dropoffLocationId: station.id,
      country,
      age: '25',
      currencyCode: this.currency() ?? 'USD',
    };
  }

  private async airportNear({ hotel_content = {} }: HotelItinerary): Promise<string | undefined> {
    const { lat: latitude, lng: longitude } = hotel_content;
    if (typeof latitude !== 'number' || typeof longitude !== 'number') return undefined;
    const { getNearbyAirports, getNearbyAirportsSuccess, getNearbyAirportsFailure } = AirportsActions;
    const end = await this.outcomes.of(
      getNearbyAirports({ coords: { latitude, longitude } }),
      getNearbyAirportsSuccess,
      getNearbyAirportsFailure,
    );
    return end && 'nearbyAirports' in end ? Object.keys(end.nearbyAirports)[0] : undefined;
  }
}
