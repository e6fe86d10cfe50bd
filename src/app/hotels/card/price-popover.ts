/*
 * Opens one explanatory popover at a time and holds the call to open until it is closed. The
 * controller is imported dynamically, apart from this module's own imports.
 */
import { Injectable } from '@angular/core';
import { fetchedAhead } from '@app/core/background/fetched-ahead';
import { PopoverTemplateComponent } from './popover-template.component';

/** Explains a price beside it. */
@Injectable({ providedIn: 'root' })
export class PricePopover {
  private readonly popovers = fetchedAhead(() =>
    import('@ionic/angular/popover-controller').then((kit) => kit.PopoverController),
  );
  /**
   * Shared by all prices, as the service is a single instance.
   */
  private isOpen = false;

  /** The event says where. Two quick taps open one. */
  async open(event: Event, message: string): Promise<void> {
    if (this.isOpen) return;
    // Set before the first await, so that a second tap during loading already finds it.
    this.isOpen = true;
    try {
      const popovers = await this.popovers();
      const popover = await popovers.create({
        event,
        component: PopoverTemplateComponent,
        componentProps: { message },
        alignment: 'center',
        htmlAttributes: { role: 'dialog', 'aria-label': message },
      });
      const closed = popover.onDidDismiss();
      await popover.present();
      await closed;
    } finally {
      // Runs after a failure too; otherwise no later tap could open anything.
      this.isOpen = false;
    }
  }
}
