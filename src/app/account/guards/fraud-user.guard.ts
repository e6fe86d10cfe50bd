/*
 * Refuses a route to a restricted account and explains why in an alert. The answer doesn't wait
 * for the alert, which goes through `GuardDialogues` and is left out while another guard's
 * dialogue is open.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map, Observable, take } from 'rxjs';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectIsFraudRestricted } from '@app/core/store/auth/auth.selectors';
import { GuardDialogues } from './guard-dialogues.service';

/** Keeps an account that is restricted for fraud from what costs money. */
@Injectable({ providedIn: 'root' })
export class FraudUserGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly dialogues = inject(GuardDialogues);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  canActivate(): Observable<boolean> {
    return this.store.select(selectIsFraudRestricted).pipe(
      take(1),
      map((isRestricted) => {
        if (isRestricted) void this.dialogues.ask(() => this.explain());
        return !isRestricted;
      }),
    );
  }

  private async explain(): Promise<boolean> {
    const alert = await this.alertHelper.present({
      header: this.translate.instant('error'),
      message: this.translate.instant('fraud_user.fraud_user'),
      buttons: [this.translate.instant('okay')],
    });
    // Waiting for the dismissal keeps other guards from asking over this alert. The false that
    // follows means nothing was settled: with true, the refused navigation would be repeated and
    // meet the same restriction.
    await alert.onDidDismiss();
    return false;
  }
}
