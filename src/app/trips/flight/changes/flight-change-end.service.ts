import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { _, TranslateService } from '@ngx-translate/core';
import { filter, of } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';
import { whileShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { closeOverlays } from '@app/core/services/close-overlays';
import { CancellationEndService } from '@app/trips/changing/cancellation-end.service';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { ReservationsService } from '@app/trips/reservations.service';

/** Leads on once the shown flights have been cancelled, or a change has begun. The page provides it. */
@Injectable()
export class FlightChangeEndService {
  private readonly shown = inject(ShownFlightsService);
  private readonly cancellationEnd = inject(CancellationEndService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);
  private isChangedElsewhere = false;

  constructor() {
    whileShown(of(true)).subscribe(() => this.isChangedElsewhere && this.shown.request.renew());
    // The new listing takes the place of this one.
    inject(ReservationsService)
      .changes$.pipe(
        filter((name) => name === 'flight'),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isChangedElsewhere && this.shown.request.wasChanged());
  }

  /** Says what the API has answered, unless the page has been left. */
  tell(message: string): void {
    if (!this.shown.isShown()) return;
    void this.alertHelper.present({
      header: this.translate.instant('notice'),
      message: plainWords(message),
      buttons: [this.translate.instant('ok_caps')],
    });
  }

  /** Says why a change has not begun. Where the answer got lost, the flights are still as they were. */
  tellNotBegun(end: FailedResponse, refusal?: string): void {
    if (!this.cancellationEnd.tellRefusal(end, refusal))
      this.tell(this.translate.instant(_('trips.change_not_begun')));
  }

  /** Goes where other flights are chosen. Whoever comes back from there finds what holds by then. */
  chooseFlights(path: string, mark: { modify: true } | { isModifyProcess: true }): void {
    if (!this.shown.isShown()) return;
    this.isChangedElsewhere = true;
    // Quick fingers may have asked for a refund as well.
    closeOverlays();
    void this.router.navigate([path, mark], { replaceUrl: 'isModifyProcess' in mark });
  }
}
