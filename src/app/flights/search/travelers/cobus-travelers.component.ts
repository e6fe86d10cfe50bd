/*
 * Shows the travel reason and the passengers exactly as the form data gives them. The checkboxes
 * are fixed as checked and disabled, and nothing here writes to the form. The form is needed only
 * for its passengers control, whose error appears below the list.
 */
import { Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { personOutline } from 'ionicons/icons';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { CobusFormConfig } from '../flight-search.model';
import { reasonName } from '../reason/reason-name';
import { SearchForm } from '../search-form';

/** Whom the company sends, and why. There is nothing to choose. */
@Component({
  selector: 'cobus-travelers',
  imports: [FieldErrorComponent, IonCheckbox, IonIcon, TranslatePipe],
  template: `
    <dl class="facts">
      <div>
        <dt>{{ 'flights.travel_reason' | translate }}</dt>
        <dd>{{ reason() }}</dd>
      </div>
    </dl>
    <section class="block">
      <h2>{{ 'flights.select_passengers' | translate }}</h2>
      <div class="steps">
        @for (passenger of formData().passengers; track passenger.passengerId) {
          <div class="step">
            <ion-icon name="person-outline" aria-hidden="true" />
            <ion-checkbox justify="space-between" [checked]="true" [disabled]="true">
              <b>{{ passenger.firstName }} {{ passenger.lastName }}</b>
            </ion-checkbox>
          </div>
        }
      </div>
      <orvo-field-error label="error" [control]="form().controls.passengers" />
    </section>
  `,
  styles: `
    :host {
      display: block;
      border-top: 1px solid var(--ion-border-color);
    }

    // Fixed, but to be read.
    ion-checkbox::part(label) {
      opacity: 1;
    }
  `,
  host: { class: 'sections' },
})
export class CobusTravelersComponent {
  readonly form = input.required<SearchForm>();
  /**
   * The passengers are tracked by passengerId in the template, so the ids have to be unique within
   * the list.
   */
  readonly formData = input.required<CobusFormConfig>();

  /**
   * Handed over as a function because a required input throws when it is read before it has been
   * set, as it would be during field initialization.
   */
  protected readonly reason = reasonName(() => this.formData().config?.reasonForTravel);

  constructor() {
    // The template asks for the icon by name, and ion-icon finds it only once it is registered.
    addIcons({ personOutline });
  }
}
