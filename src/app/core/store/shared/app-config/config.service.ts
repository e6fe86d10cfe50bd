/*
 * Fetches the app's configuration flags from the API. The class keeps no copy of the answer, which
 * passes through `needs` before a caller sees it.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { AppConfig } from './app-config.model';

@Injectable({ providedIn: 'root' })
export class ConfigService {
  private readonly http = inject(HttpClient);

  appConfigFlags(): Observable<AppConfig> {
    return this.http
      .get<AppConfig>(apiUrl`/api/v2/ffs_app_config_V2.json`, {
        headers: { expirationTimeCache: '900' },
      })
      .pipe(needs({}));
  }
}
