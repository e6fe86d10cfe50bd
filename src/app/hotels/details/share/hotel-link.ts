import { Router } from '@angular/router';
import { environment } from '@app/core/settings/environment';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';

/** The page of the web site for a hotel and a stay; it leads into the app too. What is missing is left out. */
export function hotelLink(
  router: Router,
  { city, name }: HotelDetails,
  params: HotelDetailsParams,
  inviteCode?: string,
): string {
  const stay = {
    checkin_date: params.checkin,
    checkout_date: params.checkout,
    hotel_service_id: params['hotel_service_id'],
    guests: params['guests[]'],
    rooms: params.rooms,
    id: params['id'],
    sortCriteria: params['sortCriteria'],
    sortOrder: params['sortOrder'],
    invite_code: inviteCode,
  };
  const given = Object.fromEntries(Object.entries(stay).filter(([, value]) => value));
  // The router encodes each part for itself.
  const path = router.createUrlTree(['/hotels/details', ...[city, name].filter((part) => part), given]);
  return environment.basicUrl + router.serializeUrl(path);
}
