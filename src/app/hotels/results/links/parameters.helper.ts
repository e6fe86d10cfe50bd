import { Injectable } from '@angular/core';
import { Params } from '@angular/router';

/** What the web site calls the parameters of the app's searches. */
const names: Record<string, string> = {
  checkin_date: 'checkin',
  checkout_date: 'checkout',
  room_id: 'rid',
  hotel_service_id: 'id',
  pick_up_location: 'pickupLocation',
  pick_up_location_id: 'pickupLocationId',
  drop_off_location: 'dropoffLocation',
  drop_off_location_id: 'dropoffLocationId',
  pick_up_date: 'pickupDate',
  pick_up_time: 'pickupTime',
  drop_off_date: 'dropoffDate',
  drop_off_time: 'dropoffTime',
  country_of_residence: 'country',
};

/** Reads the query of links that come from the web site. */
@Injectable({ providedIn: 'root' })
export class ParametersHelper {
  /** The same parameters, also under the app's names. */
  parseQueryParams(query: Params): Params {
    const { guests, ...params } = query;
    for (const [name, appName] of Object.entries(names)) {
      if (params[name]) params[appName] = params[name];
    }
    if (guests) params['guests[]'] = String([guests].flat()[0]).replace(/[[\]]/g, '');
    if (params['age']) params['over25'] = String(parseInt(params['age'], 10) >= 25);
    return params;
  }
}
