import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { Language } from './language.model';

@Injectable({ providedIn: 'root' })
export class UserPreferencesService {
  private readonly http = inject(HttpClient);

  /** The languages to choose from. */
  getAll(): Observable<Language[]> {
    return this.http
      .get<Language[]>(apiUrl`/api/v1/ups_user_preferences/available_languages?fd=df`)
      .pipe(needs([]));
  }

  /** Without a language it is English. */
  getPreferences(): Observable<{ language?: string } | null> {
    return this.http.get<{ language?: string } | null>(apiUrl`/api/v1/ups_user_preferences`);
  }

  /** The first `value` of the answer is the language now set; English when there is none. */
  setLanguage(language: string): Observable<{ value?: string }[] | null> {
    return this.http.post<{ value?: string }[] | null>(apiUrl`/api/v1/ups_user_preferences`, { language });
  }
}
