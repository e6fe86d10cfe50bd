/*
 * Reads the "need a room" card from the API for its effect. No request goes out until the result
 * of `get` is subscribed to.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { NeedARoomCard } from './home-card.model';

@Injectable({ providedIn: 'root' })
export class NeedARoomCardService {
  private readonly http = inject(HttpClient);

  get(): Observable<NeedARoomCard> {
    return this.http.get<NeedARoomCard>(apiUrl`/api/v2/need_a_room_card.json`);
  }
}
