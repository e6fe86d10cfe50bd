/** What a stay costs in one place. */
export interface PriceComparisonEntry {
  /** The price is ours. */
  isOrvo?: boolean;
  /** The competitor's code. */
  key?: string;
  /** A night. */
  amount: string;
  /** The stay. */
  totalAmount?: string;
}
