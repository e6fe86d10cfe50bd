import { afterNextRender, EventEmitter, inject, Injectable, Injector, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { ToastController } from '@ionic/angular/toast-controller';
import type { AlertButton, AlertOptions } from '@ionic/angular';
import { Subscriber } from 'rxjs';

export interface ConfirmChoice {
  /** 1 for the first button, 2 for the second. */
  option: 1 | 2;
  selection: 'no' | 'yes';
}

const loadAlerts = () => import('@ionic/angular/alert-controller');

/**
 * Toasts and alerts in the app's look. Each call resolves once the toast or alert shows, not when it closes.
 * Messages may hold markup, so callers escape the values that they insert (see `escapeHtml`).
 */
@Injectable({ providedIn: 'root' })
export class AlertHelper {
  private readonly toastCtrl = inject(ToastController);
  private readonly injector = inject(Injector);
  private readonly sanitizer = inject(DomSanitizer);

  constructor() {
    // Behind the first page, which needs none. Later there may be no network to fetch them.
    afterNextRender(() => void loadAlerts().catch(() => undefined));
  }

  async presentToast(message: string, cssClass = '', stateClass = '', duration = 3000): Promise<void> {
    const toast = await this.toastCtrl.create({
      message: this.sanitize(message),
      cssClass: [cssClass, stateClass],
      duration,
      position: 'top',
      mode: 'ios',
      color: 'dark',
    });
    await toast.present();
  }

  async showAlertError(message: string, backdropDismiss = true): Promise<void> {
    const alert = await this.createAlert('Error', message, ['ok'], backdropDismiss, 'alert-error');
    await alert.present();
  }

  /** A header of null shows none. */
  async showAlertOk(
    message: string,
    header: string | null = 'Notice',
    backdropDismiss = true,
  ): Promise<void> {
    const alert = await this.createAlert(header, message, ['OK'], backdropDismiss);
    await alert.present();
  }

  async showAlertTryAgain(
    message: string,
    header: string | null = 'Notice',
    backdropDismiss = true,
  ): Promise<void> {
    const alert = await this.createAlert(header, message, ['Try Again'], backdropDismiss);
    await alert.present();
  }

  /**
   * Emits the choice once; a tap outside emits nothing. Whoever listened to the emitter before the call hears
   * nothing of this question: subscribe afterwards.
   */
  async showConfirm(
    message: string,
    header: string | null = 'Confirm',
    emitter: EventEmitter<ConfirmChoice>,
    firstButton = 'No',
    secondButton = 'Yes',
    backdropDismiss = false,
  ): Promise<void> {
    for (const listener of [...emitter.observers]) (listener as Subscriber<ConfirmChoice>).unsubscribe();

    const buttons = [
      { text: firstButton, role: 'no' },
      { text: secondButton, role: 'yes' },
    ];
    const alert = await this.createAlert(header, message, buttons, backdropDismiss);
    // Not the buttons' handlers: a second tap while the alert leaves would run them again.
    void alert.onWillDismiss().then(({ role }) => {
      if (role === 'no') emitter.emit({ option: 1, selection: 'no' });
      if (role === 'yes') emitter.emit({ option: 2, selection: 'yes' });
    });
    await alert.present();
  }

  /** An alert of any kind; resolves with it once it shows. */
  async present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const alert = await this.create(options);
    await alert.present();
    return alert;
  }

  private createAlert(
    header: string | null,
    message: string,
    buttons: (string | AlertButton)[],
    backdropDismiss: boolean,
    cssClass = 'alert-modal',
  ): Promise<HTMLIonAlertElement> {
    return this.create({
      header: header ?? undefined,
      message: this.sanitize(message),
      buttons,
      backdropDismiss,
      cssClass,
    });
  }

  private async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await loadAlerts();
    return this.injector.get(AlertController).create(options);
  }

  private sanitize(message: string): string {
    return this.sanitizer.sanitize(SecurityContext.HTML, message) ?? '';
  }
}
