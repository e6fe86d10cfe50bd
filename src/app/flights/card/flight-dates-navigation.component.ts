/*
 * Offers a button for the day before and one for the day after, and emits the date that belongs to
 * the tapped one. It calculates no dates: unless the parent hands in new ones after a tap, the
 * next tap emits the same date again.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronBackOutline, chevronForwardOutline } from 'ionicons/icons';

/** Leads from day to day: the whole of a footer. */
@Component({
  selector: 'flight-dates-navigation',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <ion-button
      fill="outline"
      [disabled]="previousDisabled()"
      (click)="dateClicked.emit({ date: previousDate() })"
    >
      <ion-icon slot="start" name="chevron-back-outline" aria-hidden="true" />
      {{ 'flights.previous_day' | translate }}
    </ion-button>
    <ion-button fill="outline" [disabled]="nextDisabled()" (click)="dateClicked.emit({ date: nextDate() })">
      {{ 'flights.next_day' | translate }}
      <ion-icon slot="end" name="chevron-forward-outline" aria-hidden="true" />
    </ion-button>
  `,
  styleUrl: './flight-dates-navigation.component.scss',
})
export class FlightDatesNavigationComponent {
  /** "2027-03-28", as all here. */
  readonly previousDate = input.required<string>();
  /**
   * Required even while its button is disabled.
   */
  readonly nextDate = input.required<string>();
  readonly previousDisabled = input(false);
  readonly nextDisabled = input(false);

  readonly dateClicked = output<{ date: string }>();

  constructor() {
    // The template names its icons by strings, so they have to be registered: `chevronBackOutline`
    // is found as "chevron-back-outline".
    addIcons({ chevronBackOutline, chevronForwardOutline });
  }
}
