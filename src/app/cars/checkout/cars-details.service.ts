import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CarSearch } from '@app/cars/search/car-search.model';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { Conditions } from '@app/core/widgets/conditions.model';
import { OfferedCar } from './offered-car.model';

/** What is known of a car that a search has found. */
@Injectable({ providedIn: 'root' })
export class CarsDetailsService {
  private readonly http = inject(HttpClient);

  get(carId: string, search: CarSearch): Observable<OfferedCar> {
    const params = {
      ...rentalParams(search),
      drop_off_location_id: search.dropoffLocationId,
      currency_code: search.currencyCode,
    };
    return this.http.get<OfferedCar>(apiUrl`/api/v1/cars/${carId}.json`, { params }).pipe(
      // Nobody should book at a price that doesn't show, nor without the card that a car needs.
      needs({
        vendor: {},
        pick_up_location: {},
        currency_code: true,
        rate_total: Number,
        rate_total_usd: Number,
        cc_required: true,
      }),
    );
  }

  /** Of the company that rents it out. */
  getConditions(carId: string, search: CarSearch): Observable<Conditions> {
    const params = rentalParams(search);
    return this.http
      .get<Conditions>(apiUrl`/api/v1/cars/${carId}/terms_and_conditions.json`, { params })
      .pipe(needs(true));
  }
}

const rentalParams = ({ age, country, dropoffDateTime, pickupDateTime, pickupLocationId }: CarSearch) => ({
  age,
  country,
  drop_off_datetime: dropoffDateTime,
  pick_up_datetime: pickupDateTime,
  pick_up_location_id: pickupLocationId,
});
