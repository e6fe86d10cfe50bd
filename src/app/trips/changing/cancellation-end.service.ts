import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { FailedResponse, isRefusal, reasonOf, wasNotSent } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';

/** Tells how the cancellation of a reservation has failed, wherever the member is by then. */
@Injectable({ providedIn: 'root' })
export class CancellationEndService {
  private readonly alertHelper = inject(AlertHelper);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly translate = inject(TranslateService);

  /** False where nobody knows whether it was carried out. `reason` is what the API refuses it with: a text or its key. */
  tellRefusal(end: FailedResponse, reason: unknown = end.error?.error): boolean {
    const words = typeof reason === 'string' ? reason : '';
    if (!wasNotSent(end) && !(isRefusal(end) && words)) return false;
    void this.alertHelper.tellFailure(words ? this.translate.instant(words) : reasonOf(end.error));
    return true;
  }

  /**
   * The answer got lost: now the reservation tells, which is loaded again meanwhile. Undefined if it doesn't come,
   * either.
   */
  async tellWhatHolds(isCancelled: Promise<boolean | undefined>): Promise<void> {
    void this.loadingHelper.present();
    const isDone = await isCancelled;
    await this.loadingHelper.dismiss();
    const known = isDone ? _('trips.was_cancelled') : _('trips.was_not_cancelled');
    await this.alertHelper.present({
      header: this.translate.instant('notice'),
      message: this.translate.instant(isDone === undefined ? 'network_outcome_unknown' : known),
    });
  }
}
