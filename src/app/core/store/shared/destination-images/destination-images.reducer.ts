/*
 * Keeps one list of destination pictures and the state of its request.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { DestinationImage } from './destination-image.model';
import * as DestinationImagesActions from './destination-images.actions';

export interface DestinationImagesState extends RequestState {
  /**
   * Null until a first answer has come; an empty list means that there was an answer without
   * pictures.
   */
  images: DestinationImage[] | null;
}

const initialState: DestinationImagesState = { error: null, pending: false, images: null };

export const destinationImagesReducer = requestReducer(initialState, {
  request: DestinationImagesActions.getDestinationImages,
  success: DestinationImagesActions.getDestinationImagesSuccess,
  failure: DestinationImagesActions.getDestinationImagesFailure,
  answer: ({ images }) => ({ images }),
});
