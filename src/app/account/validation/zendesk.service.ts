/*
 * Turns a membership ticket into a multipart request to the help desk's endpoint and hands back
 * the answer as text.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';

/**
 * Both files have to be there, because their names are read for the body.
 */
export interface MembershipTicket {
  badge: File;
  identification: File;
  name: string;
  /** Its display name. */
  airline: string;
  email: string;
  /** The captcha's answer. */
  recaptcha: string;
}

@Injectable({ providedIn: 'root' })
export class ZendeskService {
  private readonly http = inject(HttpClient);

  /** Asks the help desk for a membership. The help desk reads the parts in this order. */
  createTicket({
    badge,
    identification,
    name,
    airline,
    email,
    recaptcha,
  }: MembershipTicket): Observable<string> {
    const body = new FormData();
    body.append('badge', badge, badge.name);
    body.append('identification', identification, identification.name);
    body.append('name', name);
    body.append('airline', airline);
    body.append('email', encodeURIComponent(email));
    body.append('recaptcha', recaptcha);
    // Nothing is sent until someone subscribes, and a second subscription would send a second
    // ticket. The browser sets the content type itself, with the boundary between the parts.
    return this.http.post(apiUrl`/api/v1/zendesk.json`, body, {
      headers: { enctype: 'multipart/form-data', 'No-Auth': 'true', 'X-API-CALL': 'true' },
      responseType: 'text',
    });
  }
}
