/*
 * Shows the insurance offer as a row with a text button and a checkbox, both driven by the signals
 * of the section passed in. The button and a fresh tick call ask(), while taking the tick away
 * calls remove(). The section alone decides whether the box ends up ticked, so the answer of the
 * dialogue flows back through isTicked().
 */
import { Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { umbrellaOutline } from 'ionicons/icons';
import { money } from '@app/core/i18n/money';
import { InsuranceSection } from './insurance-section';

/** The step that offers travel protection: its text opens the dialogue, its box also takes the insurance off. */
@Component({
  selector: 'orvo-insurance-step',
  imports: [IonCheckbox, IonIcon, TranslatePipe],
  template: `
    @let offer = 'add_trip_insurance' | translate: { insuranceFare: money(section().fare()) };
    <div class="step">
      <ion-icon name="umbrella-outline" aria-hidden="true" />
      <button type="button" [disabled]="!section().isOffered()" (click)="section().ask()">{{ offer }}</button>
      <ion-checkbox
        #box
        [attr.aria-label]="offer"
        [checked]="section().isTicked()"
        [disabled]="!section().isOffered()"
        (ionChange)="toggle(box)"
      />
    </div>
  `,
  styles: `
    button {
      flex: 1;
      min-height: 4rem;
      padding-block: 8px;
      text-align: start;

      &:disabled {
        opacity: 0.38;
      }
    }

    ion-checkbox {
      align-items: center;
      width: auto;
    }
  `,
})
export class InsuranceStepComponent {
  readonly section = input.required<InsuranceSection>();

  /**
   * The template can call only what the class has, so the imported function is passed on as a
   * field.
   */
  protected readonly money = money;

  constructor() {
    addIcons({ umbrellaOutline });
  }

  /**
   * The box has already changed when this runs, so checked is its new state. The last line matters
   * because isTicked() may be true before and after remove(), while a dialogue is being asked for:
   * the binding then sees no change and would leave the box empty.
   */
  protected toggle(box: IonCheckbox): void {
    if (box.checked) return void this.section().ask();
    this.section().remove();
    // After two quick taps the dialogue is still to come, and it decides.
    box.checked = this.section().isTicked();
  }
}
