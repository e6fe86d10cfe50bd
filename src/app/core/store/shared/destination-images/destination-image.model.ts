export interface DestinationImage {
  /** An address as `pictureUrl` takes it. */
  image: string;
}

/** The picture of one of several places. */
export interface PlaceImage extends DestinationImage {
  /** As they were asked for. */
  request_latitude: number;
  request_longitude: number;
}
