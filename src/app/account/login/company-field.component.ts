/*
 * Lets a member pick an airline in a dialogue and puts its display name into the surrounding form.
 * The list comes from the store: a tap opens the picker only when airlines are there, and
 * otherwise at most starts loading them. The form's value is just the name, so the whole airline
 * goes out through an output of its own.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { briefcaseOutline, refreshOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { FormField } from '@app/core/forms/form-field';
import { InvalidInputDirective } from '@app/core/forms/invalid-input.directive';
import { PickerInputDirective } from '@app/core/forms/picker-input.directive';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { selectAirlines, selectAirlinesPending } from '@app/core/store/shared/shared.selectors';
import { PickedAirline } from './airline-search';

/**
 * One loader for fetching ahead and for opening: both ask for the same module, so it is loaded
 * once.
 */
const loadPicker = () => import('./airlines-modal.component').then((m) => m.AirlinesModalComponent);

/** The row of a form that takes the name of the member's airline; a tap opens the airline picker. */
@Component({
  selector: 'orvo-company-field',
  imports: [
    ErrorDisplayComponent,
    FieldErrorComponent,
    InvalidInputDirective,
    IonIcon,
    IonInput,
    IonSpinner,
    PickerInputDirective,
    TranslatePipe,
  ],
  templateUrl: './company-field.component.html',
  styles: ':host { display: block; }',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: CompanyFieldComponent, multi: true }],
})
export class CompanyFieldComponent extends FormField<string> {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);

  /**
   * This and the next are handed on to the picker, which decides by them which airlines it offers.
   */
  readonly isSignIn = input(false);
  readonly forgotPassword = input(false);
  /**
   * Carries the code too, and shows by "added" whether the member typed the airline; neither can
   * be told from the form's value.
   */
  readonly picked = output<PickedAirline>();

  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly pending = this.store.selectSignal(selectAirlinesPending);
  /**
   * An empty list counts as none. Airlines already there stay "held" even while a new load is
   * pending, so the picker remains open to the member.
   */
  protected readonly list = computed(() => {
    if (this.airlines()?.length) return 'held';
    return this.pending() ? 'loading' : 'missing';
  });

  constructor() {
    super();
    addIcons({ briefcaseOutline, refreshOutline });
    inject(BackgroundService).fetchAhead(loadPicker);
  }

  /**
   * A tap without a list asks for one and ends there; the picker does not open by itself when the
   * airlines come, and it takes another tap. During a load a tap does nothing, so no second
   * request goes out.
   */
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
    // Closed without a choice: the form keeps the value it had, and nothing is emitted.
    if (!airline) return;
    this.change(airline.display_name);
    this.picked.emit(airline);
  }
}
