import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';

/**
 * A row that leads on, one of the `.steps` of the theme:
 * `<button orvoStep="people-outline" (click)="…">Passengers <small>Rui Moreau</small></button>`
 * How many were chosen goes before the arrow: `<span class="count">2</span>`.
 */
@Component({
  selector: 'button[orvoStep]',
  imports: [IonIcon],
  host: { class: 'step', type: 'button' },
  template: `
    <ion-icon aria-hidden="true" [name]="orvoStep()" />
    <span><ng-content /></span>
    <ng-content select=".count" />
    <ion-icon class="end" name="chevron-forward-outline" aria-hidden="true" />
  `,
})
export class StepComponent {
  /** The name of its icon. */
  readonly orvoStep = input.required<string>();

  constructor() {
    addIcons({ chevronForwardOutline });
  }
}
