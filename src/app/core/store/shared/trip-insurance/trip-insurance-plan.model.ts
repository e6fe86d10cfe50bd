/** A travel-protection plan; prices are per traveller. */
export interface TripInsurancePlan {
  /** In the member's currency. */
  display_price: number;
  /** In US dollars. */
  price: number;
  /** That of `display_price`, where it is known. */
  currency?: string;
}
