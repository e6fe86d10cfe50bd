import { inject, Injectable } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { fetchedAhead } from '@app/core/background/fetched-ahead';

/** The one overlay that blocks the app while something is under way. Each `present` is paired with a `dismiss`. */
@Injectable({ providedIn: 'root' })
export class LoadingHelper {
  private readonly overlays = fetchedAhead(() =>
    import('@ionic/angular/loading-controller').then((kit) => kit.LoadingController),
  );
  private readonly translate = inject(TranslateService);

  /** The overlay that is up, from the moment it is asked for until it is told to go. */
  private loadingModal?: Promise<HTMLIonLoadingElement | undefined>;
  private lastClosed: Promise<void> = Promise.resolve();
  /** With an overlay that is still leaving while the next one is asked for, there are two. */
  private readonly open$ = new BehaviorSubject(0);

  /**
   * Resolves when the overlay shows. While one is up already, that one stays, with its own message. Whatever is under
   * way goes on without one that cannot be fetched.
   */
  present(config?: LoadingOptions): Promise<HTMLIonLoadingElement | undefined> {
    return (this.loadingModal ??= this.show({ ...this.getDefaultConfig(), ...config }));
  }

  /** Resolves when the overlay has gone; at once when none is up. */
  dismiss(): Promise<void> {
    if (this.loadingModal) {
      this.lastClosed = this.close(this.loadingModal);
      this.loadingModal = undefined;
    }
    return this.lastClosed;
  }

  isLoadingModalOpen(): boolean {
    return this.open$.value > 0;
  }

  /** Resolves once none is there, not even one that fades. */
  async gone(): Promise<void> {
    await firstValueFrom(this.open$.pipe(filter((open) => !open)));
  }

  getDefaultConfig(): LoadingOptions {
    return { message: `${this.translate.instant('loading')}...` };
  }

  private async show(config: LoadingOptions): Promise<HTMLIonLoadingElement | undefined> {
    this.count(1);
    await this.lastClosed;
    const overlays = await this.overlays().catch(() => undefined);
    if (!overlays) {
      this.count(-1);
      return undefined;
    }
    const overlay = await overlays.create(config);
    // Some can also be tapped away.
    void overlay.onDidDismiss().then(() => this.count(-1));
    await overlay.present();
    return overlay;
  }

  private count(change: 1 | -1): void {
    this.open$.next(this.open$.value + change);
  }

  private async close(shown: Promise<HTMLIonLoadingElement | undefined>): Promise<void> {
    await (await shown)?.dismiss();
  }
}
