import {
  ApplicationRef,
  Component,
  computed,
  ElementRef,
  inject,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { moon, sunny } from 'ionicons/icons';
import { writeLocal } from '@app/core/phone/local-storage';
import { DeviceActions } from '@app/core/store/shared/shared.actions';
import { selectDevice } from '@app/core/store/shared/shared.selectors';

const DURATION = 3000;
/** Of a change that nobody sees: the second tap of two quick ones would undo it. */
const REDUCED_DURATION = 500;

/** Chooses between light and dark: the new one spreads over the whole screen, out of its ball. */
@Component({
  selector: 'bubbles-button',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <button #light type="button" class="ball light" tabindex="-1" aria-hidden="true" (click)="changeMode()">
      <ion-icon name="sunny" />
    </button>
    <button #dark type="button" class="ball dark" tabindex="-1" aria-hidden="true" (click)="changeMode()">
      <ion-icon name="moon" />
    </button>
    <ion-button fill="outline" (click)="changeMode()">
      {{ (isDark() ? 'activate_light_mode' : 'activate_dark_mode') | translate }}
    </ion-button>
  `,
  styleUrl: './bubbles-button.component.scss',
  // The browser draws the change outside of all components.
  encapsulation: ViewEncapsulation.None,
})
export class BubblesButtonComponent {
  private readonly store = inject(Store);
  private readonly app = inject(ApplicationRef);
  private readonly device = this.store.selectSignal(selectDevice);
  private readonly light = viewChild.required<ElementRef<HTMLElement>>('light');
  private readonly dark = viewChild.required<ElementRef<HTMLElement>>('dark');

  protected readonly isDark = computed(() => this.device().dark_mode);
  private isTransitionWorking = false;

  constructor() {
    addIcons({ moon, sunny });
  }

  /** Taps don't count until it is done. */
  protected async changeMode(): Promise<void> {
    if (this.isTransitionWorking) return;
    this.isTransitionWorking = true;
    await this.spreadMode();
    this.isTransitionWorking = false;
  }

  private async spreadMode(): Promise<void> {
    const isReduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (isReduced || !document.startViewTransition) {
      this.setMode(!this.isDark());
      return new Promise((done) => setTimeout(done, REDUCED_DURATION));
    }
    const { nativeElement: ball } = this.isDark() ? this.light() : this.dark();
    const { left, top, width } = ball.getBoundingClientRect();
    const place = `at ${left + width / 2}px ${top + width / 2}px`;
    const change = document.startViewTransition(() => this.setMode(!this.isDark()));
    // Who moves on doesn't wait for the rest of it.
    addEventListener('scroll', () => change.skipTransition(), { capture: true, once: true });
    const spread = () =>
      document.documentElement.animate(
        { clipPath: [`circle(${width / 2}px ${place})`, `circle(150vmax ${place})`] },
        { duration: DURATION, easing: 'ease-in', pseudoElement: '::view-transition-new(root)' },
      );
    // While nobody looks, the browser leaves it out.
    change.ready.then(spread, () => undefined);
    await change.finished;
  }

  private setMode(dark_mode: boolean): void {
    this.store.dispatch(DeviceActions.updateDarkMode({ dark_mode }));
    writeLocal('darkThemeUserPreference', String(dark_mode));
    // The browser takes its picture of the page right afterwards.
    this.app.tick();
  }
}
