import { Component, computed, inject, input, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { briefcaseOutline, refreshOutline } from 'ionicons/icons';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { PickerInputDirective } from '@app/core/forms/picker-input.directive';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { selectAirlines, selectAirlinesPending } from '@app/core/store/shared/shared.selectors';
import { PickedAirline } from './airline-search';

const loadPicker = () => import('./airlines-modal.component').then((m) => m.AirlinesModalComponent);

/** The row of a form that shows the member's airline; a tap opens the airline picker. */
@Component({
  selector: 'orvo-company-field',
  imports: [
    ErrorDisplayComponent,
    FieldErrorComponent,
    IonIcon,
    IonInput,
    IonSpinner,
    PickerInputDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './company-field.component.html',
  styles: ':host { display: block; }',
})
export class CompanyFieldComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);

  /** Takes the name of the picked airline. */
  readonly control = input.required<FormControl<string>>();
  readonly isSignIn = input(false);
  readonly forgotPassword = input(false);
  readonly picked = output<PickedAirline>();

  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly pending = this.store.selectSignal(selectAirlinesPending);
  protected readonly list = computed(() => {
    if (this.airlines()?.length) return 'held';
    return this.pending() ? 'loading' : 'missing';
  });

  constructor() {
    addIcons({ briefcaseOutline, refreshOutline });
    // So that the first tap opens it at once.
    loadPicker().catch(() => undefined);
  }

  protected async choose(): Promise<void> {
    if (this.list() === 'missing') this.store.dispatch(AirlinesActions.loadAirlines());
    if (this.list() !== 'held') return;

    const airline = await this.dialogues.open(loadPicker(), {
      heading: _('company'),
      inputs: {
        airlines: this.airlines(),
        isSignIn: this.isSignIn(),
        forgotPassword: this.forgotPassword(),
      },
    });
    if (!airline) return;
    this.control().setValue(airline.display_name);
    this.picked.emit(airline);
  }
}
