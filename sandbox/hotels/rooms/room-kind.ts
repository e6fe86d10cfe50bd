/** A room of a hotel with one of its rates. */
export interface RoomKind {
  type: string;
  /** May hold markup. */
  description?: string;
  /** Names of the app's own pictures. */
  pictures: readonly string[];
  /** Of the price of the hotel's first room. */
  factor?: number;
  /** Supplier and kind of rate, where it is not the hotel's own. */
  rateKind?: string;

  /** Until three days before the stay. */
  isFreeToCancel?: boolean;
  refundable?: 'all' | 'partly';
  /** At the hotel. Otherwise it is paid at once. */
  paid?: 'checkIn' | 'later';
  /** The hotel names its own price, but takes the one of the search. */
  takesShownCurrency?: boolean;
  /** Listed, but gone once it is chosen. */
  soldOut?: boolean;
  /** What comes with the rate. */
  extras?: readonly string[];
  /** What the guest should know of it. */
  notices?: readonly { name?: string; description?: string }[];
  /** By key. */
  promotions?: readonly string[];
  /** Other sites are known by their price a night only. */
  hasSitesOnly?: boolean;
}
