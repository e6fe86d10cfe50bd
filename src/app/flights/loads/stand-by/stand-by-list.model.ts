/** Who waits for a seat of one flight. */
export interface StandByEntry {
  passengers?: StandByPassenger[];
}

export interface StandByPassenger {
  order: number;
  name: string;
  lastName: string;
  boardingPriority: string;
  /** "03/05/2019" */
  dateHire: string;
}
