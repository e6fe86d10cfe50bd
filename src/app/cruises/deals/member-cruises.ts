import { environment } from '@app/core/settings/environment';
import { User } from '@app/core/store/auth/session.model';

/** What of all cruises is for the member, and how the cruise partner knows them. */
export function memberCruises(user?: User) {
  const { cruises, voyages } = environment.cruiseExternalUrls;
  // Airlines with a discount have cruises of their own. Some deals are for everybody.
  const variant = user?.member.cruise_discount_airline
    ? { lineOfBusiness: 'Cruises', dealTypes: 'cruises,cruises_voyages', engine: cruises }
    : { lineOfBusiness: 'Voyages', dealTypes: 'voyages,cruises_voyages', engine: voyages };
  return { ...variant, pin: pinOf(user) };
}

function pinOf(user?: User): string | undefined {
  if (user?.pin) return user.pin;
  const { airline_code, orvo_user_id, organization_id } = user?.member ?? {};
  return orvo_user_id ? [airline_code, orvo_user_id, organization_id].join('-') : undefined;
}
