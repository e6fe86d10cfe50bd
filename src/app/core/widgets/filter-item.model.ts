/** An entry of a filter's checkbox list. */
export interface FilterItem {
  key: string;
  /** The label. */
  value: string;
  disabled?: boolean;
}
