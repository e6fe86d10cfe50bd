import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { BackgroundService } from '@app/core/background/background.service';
import { PopoverTemplateComponent } from './popover-template.component';

const loadPopovers = () => import('@ionic/angular/popover-controller').then((kit) => kit.PopoverController);

/** Explains a price beside it. */
@Injectable({ providedIn: 'root' })
export class PricePopover {
  private readonly injector = inject(Injector);
  private isOpen = false;

  constructor() {
    // Later there may be no network to fetch them.
    inject(BackgroundService).fetchAhead(loadPopovers);
  }

  /** The event says where. Two quick taps open one. */
  async open(event: Event, message: string): Promise<void> {
    if (this.isOpen) return;
    this.isOpen = true;
    try {
      const PopoverController = await loadPopovers();
      const popovers = runInInjectionContext(this.injector, () => new PopoverController());
      const popover = await popovers.create({
        event,
        component: PopoverTemplateComponent,
        componentProps: { message },
        alignment: 'center',
        htmlAttributes: { role: 'dialog', 'aria-label': message },
      });
      await popover.present();
      await popover.onDidDismiss();
    } finally {
      this.isOpen = false;
    }
  }
}
