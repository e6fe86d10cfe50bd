/*
 * A dialogue that shows how the costs of a trip are shared and lets the open parts be changed. Its
 * form comes from `newFaringForm`, which combines the company's settings with the earlier choice
 * and disables what the company has locked. Selecting checks the form and hands its values to
 * whoever opened the dialogue; cancelling hands over nothing.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CobusAuthorizationSettings, Faring } from '../cobus-admin.model';
import { newFaringForm } from '../faring-form';

/** Asks who pays what of the trip. */
@Component({
  selector: 'faring',
  imports: [
    DialogueHeaderComponent,
    IonCheckbox,
    PAGE_PARTS,
    ReactiveFormsModule,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <orvo-dialogue-header>
      <ion-button (click)="dismiss()">{{ 'cancel' | translate }}</ion-button>
    </orvo-dialogue-header>
    <ion-content class="inset">
      <form [formGroup]="form()">
        <div class="fields">
          <orvo-text-field label="fare" formControlName="fareAmount" [locked]="true" />
          <orvo-select-field
            label="flights.service_charge"
            formControlName="serviceCharge"
            [choices]="serviceCharges"
          />
          @if (config().innerOrder?.show) {
            <orvo-text-field label="flights.inner_order" formControlName="innerOrder" />
          }
        </div>
        <div class="options">
          <ion-checkbox justify="space-between" formControlName="taxes">
            {{ 'flights.taxes' | translate }}
          </ion-checkbox>
        </div>
      </form>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="select()">{{ 'select' | translate }}</ion-button>
    </ion-footer>
  `,
  styles: `
    // Also to be read where it is fixed.
    ion-checkbox::part(label) {
      opacity: 1;
    }
  `,
})
export class FaringComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly config = input.required<CobusAuthorizationSettings>();
  /**
   * Goes before the settings, even where it says no: taxes chosen as false stay false though the
   * company has them selected. Only a missing value falls back to the settings.
   */
  readonly chosen = input.required<Faring>();

  /**
   * Built anew when one of the inputs changes, and then without what was entered since. As it is
   * computed on first use, the required inputs are set by then.
   */
  protected readonly form = computed(() => newFaringForm(this.config(), this.chosen()));
  /** In English for everybody. */
  protected readonly serviceCharges = [
    { value: 'N', label: 'No' },
    { value: 'Y', label: 'Yes' },
  ];

  /** Whoever just leaves changes nothing. */
  readonly dismiss = dismissal<Faring>();

  /**
   * The form is invalid only through fields that are open, so a locked one never holds anybody up.
   * The raw value contains the locked ones as well, and the inner order even if its field is not
   * shown; it is then not required and may be empty.
   */
  protected select(): void {
    const form = this.form();
    if (form.invalid) showMistakes(form, this.element);
    else void this.dismiss(form.getRawValue());
  }
}
