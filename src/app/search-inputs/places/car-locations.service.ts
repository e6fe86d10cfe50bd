import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { PlaceMatch } from './place.model';

/** Where cars can be picked up and returned. */
@Injectable({ providedIn: 'root' })
export class CarLocationsService {
  private readonly http = inject(HttpClient);

  find(query: string): Observable<PlaceMatch[]> {
    return this.http
      .get<{ data: PlaceMatch[] }>(apiUrl`/api/v1/car_locations.json`, { params: { query } })
      .pipe(
        needs({ data: [] }),
        map(({ data }) => data),
      );
  }
}
