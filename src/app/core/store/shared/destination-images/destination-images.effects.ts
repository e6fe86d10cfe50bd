/*
 * Loads the pictures of a destination and passes the list on in the success action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as DestinationImagesActions from './destination-images.actions';
import { DestinationImagesService } from './destination-images.service';

@Injectable()
export class DestinationImagesEffects {
  private readonly destinationImagesService = inject(DestinationImagesService);

  /**
   * `latestOnly` matters because the state has room for one list and the success does not say
   * which place it belongs to: a late answer for an earlier place could not be told apart.
   */
  readonly load$ = requestEffect({
    on: DestinationImagesActions.getDestinationImages,
    call: ({ params }) => this.destinationImagesService.getImages(params),
    success: (images) => DestinationImagesActions.getDestinationImagesSuccess({ images }),
    failure: DestinationImagesActions.getDestinationImagesFailure,
    latestOnly: true,
  });
}
