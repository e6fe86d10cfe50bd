import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, filter, map, Observable, switchMap, take, tap } from 'rxjs';
import { CarsResponse } from '@app/cars/results/car.model';
import { CarSearch } from '@app/cars/search/car-search.model';
import { CarsSearchService } from '@app/cars/search/cars-search.service';
import { inBackground } from '@app/core/http/background.interceptor';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { BookedRoomService } from './booked-room.service';

/** For places where no car is found. */
const USUAL_RATE = 50;

/**
 * What the cheapest car at the place of the hotel costs a day. The page of the booked room is opened with it. Nothing
 * waits for it: a booking goes out with what is known by then.
 */
@Injectable()
export class BestPriceCarService {
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly geocodingService = inject(GeocodingService);
  private readonly carsSearchService = inject(CarsSearchService);
  private readonly currency = inject(Store).selectSignal(selectMemberCurrency);

  /** 0 in the United States, and until a place has been looked for. */
  rate = 0;

  constructor() {
    toObservable(this.bookedRoom.hotel)
      .pipe(
        filter((hotel) => !!hotel),
        take(1),
        filter(({ country }) => country !== 'US'),
        switchMap((hotel) => this.findCars(hotel)),
        catchError(() => EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(({ data: [car] }) => {
        this.rate = Number(car?.daily_rate) || USUAL_RATE;
      });
  }

  private findCars({ city = '' }: HotelDetails): Observable<CarsResponse> {
    const { checkin: checkinIso, checkout: checkoutIso } = this.bookedRoom.params;
    return this.geocodingService.getLocations(city, 'cars', false).pipe(
      tap(() => (this.rate = USUAL_RATE)),
      filter(([station]) => !!station?.country),
      map(([station]) =>
        CarSearch.duringStay(
          station,
          { checkinIso, checkoutIso },
          { country: station.country, currencyCode: this.currency() },
        ),
      ),
      switchMap((search) => this.carsSearchService.get(search, inBackground('next taps'))),
    );
  }
}
