/*
 * Reads the member's feature names and adds or removes a single one. The two changes return an
 * untyped answer rather than the new list, so the names have to be read again afterwards.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** The names of the features that the API grants the member. */
@Injectable({ providedIn: 'root' })
export class FeatureFlagService {
  private readonly http = inject(HttpClient);

  getAvailableFeatureFlags(): Observable<string[]> {
    return this.http.get<string[]>(apiUrl`/api/v2/ffs_user_features`).pipe(needs([]));
  }

  addFeatureFlagToUser(feature: string): Observable<unknown> {
    return this.http.post(apiUrl`/api/v2/ffs_user_features/third_party`, { feature });
  }

  deleteUserFeatureFlag(feature: string): Observable<unknown> {
    // `HttpClient.delete` takes a body only through its options. The name travels there in the
    // same form as when it is added.
    return this.http.delete(apiUrl`/api/v2/ffs_user_features/third_party`, {
      headers: { 'Content-Type': 'application/json' },
      body: { feature },
    });
  }
}
