export interface DestinationImage {
  /** An address without its scheme. */
  image: string;
}
