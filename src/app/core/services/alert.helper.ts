import { EventEmitter, inject, Injectable, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import type { AlertOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { Subscriber } from 'rxjs';
import { fetchedAhead } from '@app/core/background/fetched-ahead';
import { escapeHtml, plainWords } from '@app/core/i18n/escape-html';

export interface ConfirmChoice {
  /** 1 for the first button, 2 for the second. */
  option: 1 | 2;
  selection: 'no' | 'yes';
}

type TextAlert = AlertOptions & { message?: string };

/** Translation keys. */
interface Question {
  header: string;
  message: string;
  no: string;
  yes: string;
  /** What the message says of somebody, in plain words. */
  values?: Record<string, string>;
}

const cssClass = 'alert-modal';

/** The kit has one switch for all its parts, and reads with it names of the API as markup, too. So that stays off. */
const withMarkup = { customHTMLEnabled: true };

/**
 * Toasts and alerts in the app's look. A call resolves once the toast or alert shows; an alert is then yours to wait
 * for: `await alert.onDidDismiss()`, also when a quick tap has closed it already. Messages may hold markup, so callers
 * escape the values that they insert (see `escapeHtml`).
 */
@Injectable({ providedIn: 'root' })
export class AlertHelper {
  private readonly toasts = fetchedAhead(() =>
    import('@ionic/angular/toast-controller').then((kit) => kit.ToastController),
  );
  private readonly alerts = fetchedAhead(() =>
    import('@ionic/angular/alert-controller').then((kit) => kit.AlertController),
  );
  private readonly sanitizer = inject(DomSanitizer);
  private readonly translate = inject(TranslateService);
  private isAsking = false;

  /** From then on an alert shows at once, also without a network. */
  ready(): Promise<unknown> {
    return this.alerts();
  }

  async presentToast(message: string, cssClass = '', stateClass = '', duration = 3000): Promise<void> {
    const toasts = await this.toasts();
    const toast = await toasts.create({
      message: this.sanitize(message),
      cssClass: [cssClass, stateClass],
      duration,
      position: 'top',
      mode: 'ios',
      color: 'dark',
      ...withMarkup,
    });
    await toast.present();
  }

  showAlertError(message: string, backdropDismiss = true): Promise<HTMLIonAlertElement> {
    return this.present({
      header: 'Error',
      message,
      buttons: ['ok'],
      backdropDismiss,
      cssClass: 'alert-error',
    });
  }

  /** A header of null shows none. */
  showAlertOk(
    message: string,
    header: string | null = 'Notice',
    backdropDismiss = true,
  ): Promise<HTMLIonAlertElement> {
    return this.present({ header: header ?? undefined, message, buttons: ['OK'], backdropDismiss, cssClass });
  }

  showAlertTryAgain(
    message: string,
    header: string | null = 'Notice',
    backdropDismiss = true,
  ): Promise<HTMLIonAlertElement> {
    const buttons = ['Try Again'];
    return this.present({ header: header ?? undefined, message, buttons, backdropDismiss, cssClass });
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
    const alert = await this.create({
      header: header ?? undefined,
      message,
      buttons,
      backdropDismiss,
      cssClass,
    });
    // Not the buttons' handlers: a second tap while the alert leaves would run them again.
    void alert.onWillDismiss().then(({ role }) => {
      if (role === 'no') emitter.emit({ option: 1, selection: 'no' });
      if (role === 'yes') emitter.emit({ option: 2, selection: 'yes' });
    });
    await alert.present();
  }

  /** Whether the member says yes. Two quick taps ask once. */
  async isSure({ header, message, no, yes, values = {} }: Question): Promise<boolean> {
    if (this.isAsking) return false;
    this.isAsking = true;
    const escaped = Object.entries(values).map(([name, value]) => [name, escapeHtml(value)]);
    try {
      const question = await this.present({
        header: this.translate.instant(header),
        message: this.translate.instant(message, Object.fromEntries(escaped)),
        buttons: [
          { text: this.translate.instant(no), role: 'cancel' },
          { text: this.translate.instant(yes), role: 'yes' },
        ],
      });
      return (await question.onWillDismiss()).role === 'yes';
    } finally {
      this.isAsking = false;
    }
  }

  /**
   * Tells why something failed, if there are words for it (see `reasonOf`). They may be the API's: they show as plain
   * text. Without any, the message of the options or a general one says that it failed.
   */
  tellFailure(reason?: string, options: TextAlert = {}): Promise<HTMLIonAlertElement> {
    const message = plainWords(reason);
    return this.present({
      header: this.translate.instant('error'),
      message: this.translate.instant('generic_error'),
      ...options,
      ...(message && { message }),
    });
  }

  /** An alert of any other form. One without buttons gets one: a tap beside it is no way out for everybody. */
  async present(options: TextAlert): Promise<HTMLIonAlertElement> {
    const alert = await this.create({ buttons: [this.translate.instant('ok')], ...options });
    await alert.present();
    return alert;
  }

  private async create(options: TextAlert): Promise<HTMLIonAlertElement> {
    const alerts = await this.alerts();
    return rememberEnd(
      await alerts.create({ ...options, message: this.sanitize(options.message), ...withMarkup }),
    );
  }

  private sanitize(message?: string): string | undefined {
    return this.sanitizer.sanitize(SecurityContext.HTML, message ?? null) ?? undefined;
  }
}

/** Who taps at once closes it before `present` has ended. The kit tells only those who have listened by then. */
function rememberEnd(alert: HTMLIonAlertElement): HTMLIonAlertElement {
  const leaves = alert.onWillDismiss();
  const closed = alert.onDidDismiss();
  return Object.assign(alert, { onWillDismiss: () => leaves, onDidDismiss: () => closed });
}
