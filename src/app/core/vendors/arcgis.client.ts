import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, mergeMap, Observable } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { environment } from '@app/core/settings/environment';

const CATEGORIES = 'Address,Block,City,District,Metro Area,Neighborhood,POI,Sector,Subregion';

interface ArcgisSuggestion {
  text: string;
  /** Finds the suggestion again, together with its text. */
  magicKey: string;
}

interface ArcgisCandidate {
  location: { x: number; y: number };
  /** Those that were asked for. */
  attributes: Record<string, string>;
}

/** The geocoder of ArcGIS, which is not to see the member's session. */
@Injectable({ providedIn: 'root' })
export class ArcgisClient {
  private readonly http = inject(HttpClient);

  suggest(text: string): Observable<ArcgisSuggestion[]> {
    return this.get<{ suggestions: ArcgisSuggestion[] }>('suggest', { text, category: CATEGORIES }).pipe(
      needs({ suggestions: [] }),
      map(({ suggestions }) => suggestions),
    );
  }

  /** Gives the best candidate, or ends without one. */
  find(place: { singleLine: string; magicKey?: string; outFields?: string }): Observable<ArcgisCandidate> {
    return this.get<{ candidates: ArcgisCandidate[] }>('findAddressCandidates', place).pipe(
      needs({ candidates: [] }),
      mergeMap(({ candidates }) => candidates.slice(0, 1)),
    );
  }

  private get<Answer>(operation: string, params: Record<string, string>): Observable<Answer> {
    return this.http.get<Answer>(`${environment.arcgisGeocoder}/${operation}`, {
      params: { f: 'json', ...params },
      headers: { 'No-Auth': 'true' },
    });
  }
}
