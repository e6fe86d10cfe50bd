/*
 * Actions for loading the pictures of one destination.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { DestinationImage } from './destination-image.model';

/**
 * The coordinates sit under `params`, an object the effect hands to the service unchanged. The
 * success does not repeat them.
 */
export const getDestinationImages = createAction(
  '[Destination Images] Get',
  props<{ params: { latitude: number | string; longitude: number | string } }>(),
);
export const getDestinationImagesSuccess = createAction(
  '[Destination Images] Get Success',
  props<{ images: DestinationImage[] }>(),
);
export const getDestinationImagesFailure = createAction(
  '[Destination Images] Get Failure',
  props<FailedResponse>(),
);
