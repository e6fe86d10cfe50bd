export interface DealRegion {
  /** A translation key. */
  region: string;
  destinations?: DealDestination[];
}

export interface DealDestination {
  destination_name: string;
  /** An address without its scheme. */
  destination_image: string;
  total_result_count: number;
  /** US dollars. */
  rate: number;
  lat: number;
  lng: number;
}
