/*
 * Shows a message with a close button inside an Ionic popover. PricePopover hands over the message
 * when it creates the popover; the button finds that popover through the page's elements and
 * dismisses it, so no reference has to be passed in.
 */
import { Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';

/** A short explanation beside what was tapped. `PricePopover` opens it. */
@Component({
  selector: 'orvo-popover-template',
  imports: [IonIcon, TranslatePipe],
  template: `
    <p>{{ message() }}</p>
    <button type="button" [attr.aria-label]="'close' | translate" (click)="closeClicked()">
      <ion-icon name="close-outline" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      flex-direction: row;
      align-items: center;
      padding-inline-start: 16px;
      font: var(--orvo-type-row);
    }
    p {
      flex: 1;
    }
    button {
      display: grid;
      flex: none;
      place-items: center;
      width: 2.75rem;
      height: 2.75rem;
      border-radius: var(--orvo-radius-picture);
      font-size: 1.25rem;
    }
  `,
})
export class PopoverTemplateComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly message = input('');

  /**
   * Registers the icon under the name that the template asks for.
   */
  constructor() {
    addIcons({ closeOutline });
  }

  protected closeClicked(): void {
    // Dismissing also settles the promise that PricePopover.open awaits, which lets the next
    // popover open. Outside a popover nothing happens.
    void this.element.closest('ion-popover')?.dismiss();
  }
}
