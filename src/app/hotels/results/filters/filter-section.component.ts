/*
 * Frames a group of filter controls with a translated heading and, once the parent says that
 * something is modified, a reset button. It holds no filter values itself: the parent projects the
 * controls, listens to `cleared` and resets them.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';

/** One kind of filter under its heading. A spinner between the tags follows the heading. */
@Component({
  selector: 'orvo-filter-section',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <div class="heading">
      <h2 #heading tabindex="-1">{{ label() | translate }}</h2>
      <ng-content select="ion-spinner" />
      @if (isModified()) {
        <ion-button
          fill="clear"
          [attr.aria-label]="('reset' | translate) + ': ' + (label() | translate)"
          (click)="heading.focus(); cleared.emit()"
        >
          {{ 'reset' | translate }}
          <ion-icon slot="end" name="close-outline" aria-hidden="true" />
        </ion-button>
      }
    </div>
    <ng-content />
  `,
  styleUrl: './filter-section.component.scss',
})
export class FilterSectionComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  /** Offers "Reset". */
  readonly isModified = input(false);
  /**
   * Emitted after the heading has taken the focus. The button disappears when the parent sets
   * `isModified` back to false, and the focus would be lost with it.
   */
  readonly cleared = output();

  constructor() {
    addIcons({ closeOutline });
  }
}
