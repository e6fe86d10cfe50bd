import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { Car, CarsResponse } from '@app/cars/results/car.model';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { CarSearch } from './car-search.model';

/** What lacks one of these can't be opened, or looks free of charge. */
const isOffer = (car: Partial<Car> | null) => !!(car?.id && car.vendor && car.rate_total);

@Injectable({ providedIn: 'root' })
export class CarsSearchService {
  private readonly http = inject(HttpClient);

  /** One page of the cars that it finds, the cheapest first. */
  get(search: CarSearch, options: { context?: HttpContext } = {}): Observable<CarsResponse> {
    return this.http
      .get<CarsResponse>(apiUrl`/api/v1/cars.json`, { params: search.toURLSearchParams(), ...options })
      .pipe(
        needs({ data: [] }),
        map(({ data, meta }) => ({ data: data.filter(isOffer), meta })),
      );
  }
}
