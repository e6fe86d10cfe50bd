export interface DemandDay {
  /** YYYY-MM-DD. */
  check_in: string;
  demand: 'Low' | 'Medium' | 'High';
}
