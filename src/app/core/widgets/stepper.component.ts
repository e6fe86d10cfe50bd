import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, removeOutline } from 'ionicons/icons';

/**
 * A number that goes up and down one by one: `<orvo-stepper label="adults" [count]="2" (add)=".." (remove)=".." />`.
 * Between the tags `<small>` may stand for a second line.
 */
@Component({
  selector: 'orvo-stepper',
  imports: [IonIcon, TranslatePipe],
  template: `
    <p aria-live="polite">
      <b>{{ count() }}</b> {{ label() | translate: { count: count() } }}
      <ng-content />
    </p>
    <div>
      <button
        type="button"
        [attr.aria-label]="'stepper.remove' | translate: { what: label() | translate }"
        [attr.aria-disabled]="!canRemove() || null"
        (click)="remove.emit()"
      >
        <ion-icon name="remove-outline" aria-hidden="true" />
      </button>
      <button
        type="button"
        [attr.aria-label]="'stepper.add' | translate: { what: label() | translate }"
        [attr.aria-disabled]="!canAdd() || null"
        (click)="add.emit()"
      >
        <ion-icon name="add-outline" aria-hidden="true" />
      </button>
    </div>
  `,
  styleUrl: './stepper.component.scss',
})
export class StepperComponent {
  readonly count = input.required<number>();
  /** A translation key: the word behind the number. */
  readonly label = input.required<string>();
  readonly canAdd = input(true);
  readonly canRemove = input(true);

  readonly add = output();
  readonly remove = output();

  constructor() {
    addIcons({ addOutline, removeOutline });
  }
}
