import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { concatMap, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** A pass is a ZIP archive. The login page of a Wi-Fi, for one, would come with success too. */
async function passIn(file: Blob): Promise<Blob> {
  if ((await file.slice(0, 4).text()) === 'PK\x03\x04') return file;
  throw new Error('The answer is no pass');
}

/** Passes of booked stays. Their ids are in the short form. */
@Injectable({ providedIn: 'root' })
export class ExternalWalletsService {
  private readonly http = inject(HttpClient);

  generateIosPass(itinerary_id: string): Observable<Blob> {
    return this.http
      .get(apiUrl`/api/v1/receipts/wallet/generate_ios_pass`, {
        params: { itinerary_id },
        responseType: 'blob',
      })
      .pipe(concatMap(passIn));
  }

  /** Its address in the phone's wallet. */
  generateGooglePass(itinerary_id: string): Observable<{ url: string }> {
    return this.http
      .get<{ url: string }>(apiUrl`/api/v1/receipts/wallet/generate_google_pass`, {
        params: { itinerary_id },
      })
      .pipe(needs({ url: true }));
  }
}
