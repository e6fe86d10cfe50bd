import { _ } from '@ngx-translate/core';
import { PageKey } from '@app/home/page/pages';

/** An entry of the menu, and a button of the header bar. */
export interface HomeMenuOption {
  name: PageKey;
  translationKey: string;
  /** An Ionicon; without it the entry has an icon of the app's own. */
  icon?: string;
}

const option = (name: PageKey, translationKey: string, icon?: string): HomeMenuOption => ({
  name,
  translationKey,
  icon,
});

/** The lines of business, two to a row. Who may not see flights has one entry for all hotels. */
export const homeMenuConfig: readonly (readonly HomeMenuOption[])[] = [
  [
    option('flights', _('flights.flights'), 'airplane-outline'),
    option('hotels', _('hotels'), 'business-outline'),
    option('hotelsAllInclusive', _('hotels_and_all_inclusive'), 'business-outline'),
  ],
  [option('cars', _('cars'), 'car-outline'), option('cruise', _('cruise'), 'boat-outline')],
  [option('checkLoads', _('flights.check_loads.title'), 'receipt-outline'), option('flex', _('flex.title'))],
];
