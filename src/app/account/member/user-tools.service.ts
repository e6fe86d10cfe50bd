import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { needs } from '@app/core/http/needs';

/** The tool that is asked about, with whom to ask it for. */
export type UserToolsQuery =
  | { ticketing_invited: { employeeNumber?: string } }
  | { cobus_admin: { employeeNumber?: string; airlineCode?: string } };

@Injectable({ providedIn: 'root' })
export class UserToolsService {
  private readonly http = inject(HttpClient);

  /** Answers which flight tools the member holds, by name. */
  loadUserTools(tools: UserToolsQuery): Observable<Record<string, boolean>> {
    return this.http
      .post<Record<string, boolean>>(apiUrl`/general/user-tools`, { tools }, lookUp())
      .pipe(needs({}));
  }
}
