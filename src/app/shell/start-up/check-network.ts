import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { distinctUntilChanged, EMPTY, startWith, switchMap, timer } from 'rxjs';
import { fetchedAhead } from '@app/core/background/fetched-ahead';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { withoutParams } from '@app/core/privacy/without-params';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { close } from '@app/core/widgets/first-icons';
import { selectMissingLoads } from './missing-loads';

/** Says so while there is no network. When it is back, it brings what the start could not load. */
export function checkNetwork(): void {
  const network = inject(NetworkStatusService);
  const store = inject(Store);
  const missingLoads = store.selectSignal(selectMissingLoads);
  const notice = new NetworkNotice();

  network.changes$
    .pipe(
      startWith(network.online),
      distinctUntilChanged(),
      switchMap((online) => {
        if (online) notice.hide();
        else notice.show();
        return online ? timer(2000) : EMPTY;
      }),
      takeUntilDestroyed(),
    )
    .subscribe(() => missingLoads().forEach((load) => store.dispatch(load)));
}

class NetworkNotice {
  private readonly toasts = fetchedAhead(
    () => import('@ionic/angular/toast-controller').then((kit) => kit.ToastController),
    'network notice',
  );
  private readonly translate = inject(TranslateService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly router = inject(Router);
  private toast?: Promise<HTMLIonToastElement | undefined>;

  constructor() {
    // Without network it could not be fetched.
    addIcons({ close });
  }

  show(): void {
    this.toast = this.present().catch(() => undefined);
  }

  hide(): void {
    if (!this.toast) return;
    void this.toast.then((toast) => toast?.dismiss());
    this.toast = undefined;
    this.report();
  }

  private readonly report = reports(() =>
    this.analyticsService.logEvent('network_error', { url: withoutParams(this.router.url) }),
  );

  private async present(): Promise<HTMLIonToastElement> {
    const closeLabel = this.translate.instant('close');
    const toasts = await this.toasts();
    const toast = await toasts.create({
      message: this.translate.instant('network_disconnected'),
      color: 'dark',
      position: 'top',
      buttons: [{ side: 'end', icon: 'close', role: 'cancel', htmlAttributes: { 'aria-label': closeLabel } }],
    });
    await toast.present();
    return toast;
  }
}
