import { inject, Injectable } from '@angular/core';
import { MessageErrorHandler } from '@app/flights/tools/message-error.handler';
import { BookingTool } from '../booking-page.model';

/** What the codes mean with which airlines refuse a booking. */
@Injectable({ providedIn: 'root' })
export class BookingErrorsService {
  private readonly messageErrorHandler = inject(MessageErrorHandler);

  /** Nothing where there are only general words. Listings are refused in words, too. */
  reasonOf({ error }: { error?: unknown }, toolKey: BookingTool): string | undefined {
    if (typeof error !== 'string') return undefined;
    const known = this.messageErrorHandler.handleTranslation(`flights.booking.errors.${error}`, null);
    return known ?? (toolKey === 'listing' ? error : undefined);
  }
}
