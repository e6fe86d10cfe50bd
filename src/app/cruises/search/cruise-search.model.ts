/** An option of the engine: its value, its state (1: not available, 2: selected), its name. */
export type CruiseSearchRow = readonly [value: string | number, state: number, name: string];

/** What the engine offers for what is chosen so far. A list may be missing. */
export interface CruiseSearchCriteria {
  /** Regions. */
  zones?: CruiseSearchRow[];
  /** Cruise lines. */
  vendors?: CruiseSearchRow[];
  ports?: CruiseSearchRow[];
  /** "3/1/2027" */
  months?: CruiseSearchRow[];
  /** Lengths. */
  days?: CruiseSearchRow[];
}

export interface CruiseSearchOption {
  name: string;
  value: string;
  disabled: boolean;
  selected: boolean;
}

/** What the member searches for. Empty or "-1" is all. */
export interface CruiseSearchForm {
  region: string;
  cruiseLine: string;
  port: string;
  /** The first of a month: "3/1/2027". */
  date: string;
  duration: string;
}
