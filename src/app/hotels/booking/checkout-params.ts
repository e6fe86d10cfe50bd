import { Params } from '@angular/router';
import { HotelDetailsParams, mapParams } from '@app/hotels/details/hotel-details-params';

/** What the address of the checkout says: that of the hotel's page and the room. Some links have the guests in brackets. */
export function checkoutParams(link: Params): HotelDetailsParams {
  const inBrackets = String(link['guests'] ?? '').split(/[ [\]]/)[1];
  return mapParams(inBrackets ? { ...link, 'guests[]': inBrackets } : link);
}
