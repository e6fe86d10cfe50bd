import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** The screens from which a member comes back to a map. */
export enum MapNavigationSource {
  hotelResults,
  hotelDetails,
  hotelMapDetails,
}

/** Announces that the member leaves a screen, so that the map below it can stand again. */
@Injectable({ providedIn: 'root' })
export class MapNavigationsService {
  private readonly navigations = new Subject<MapNavigationSource>();

  willPerformNavigationFrom(source: MapNavigationSource): void {
    this.navigations.next(source);
  }

  getObservable(): Observable<MapNavigationSource> {
    return this.navigations.asObservable();
  }
}
