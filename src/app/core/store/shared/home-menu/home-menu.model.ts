/** The menu of the home tab as it was built last, for the next start. */
export interface HomeMenu {
  memberId?: number;
  /** The names of its entries. */
  rows: string[][];
}
