/*
 * Shows the fields of an insurance form that is handed in from outside, and lets the member pick
 * the covered days in a calendar dialogue. What is picked goes straight into the `days` control,
 * and the text on display is derived from that control, so the days are kept in one place only.
 */
import { Component, computed, inject, input, Signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { _, translate, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { addDays, dayFromToday, shownStay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { Choice } from '@app/core/forms/pick-list.component';
import { RadioFieldComponent } from '@app/core/forms/radio-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StepComponent } from '@app/core/widgets/step.component';
import { CalendarResult, DateRange } from '@app/search-inputs/calendar/calendar.model';
import { CheckoutPassenger } from '../passengers/passenger-fields';
import { InsuranceForm } from './insurance-form';

/** The days that an insurance covers, and what the insurer has to know of each passenger. */
@Component({
  selector: 'orvo-trip-insurance-form',
  imports: [
    DateFieldComponent,
    FieldErrorComponent,
    IonCheckbox,
    PAGE_PARTS,
    RadioFieldComponent,
    ReactiveFormsModule,
    StepComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-trip-insurance-form.component.html',
  styles: '[role=group] { padding-block: 4px 16px }',
})
export class FlightTripInsuranceFormComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  readonly insuranceForm = input.required<InsuranceForm>();
  readonly passengers = input.required<CheckoutPassenger[]>();

  protected readonly genders = translate('genders') as Signal<Choice[]>;
  /**
   * Passed as a function because a required input can't be read yet while the fields are
   * initialized.
   */
  private readonly days = controlValue(() => this.insuranceForm().controls.days);
  protected readonly shownDays = computed(() => {
    // `days` may have no value, and one day alone makes no stay: the text is empty until both are
    // there.
    const { dateFrom: checkinIso, dateTo: checkoutIso } = this.days() ?? {};
    return checkinIso && checkoutIso ? shownStay({ checkinIso, checkoutIso }) : '';
  });

  constructor() {
    addIcons({ calendarOutline });
  }

  protected async pickDays(): Promise<void> {
    const { days } = this.insuranceForm().controls;
    const { dateFrom: from, dateTo: to } = days.getRawValue();
    // An earlier range is offered again only if both its ends are known. The limit lies 90 days
    // after the present end, or after today if there is none, so it moves along: with an end 10
    // days from now, it is 100 days from now.
    const options = {
      pickMode: 'range',
      defaultDateRange: from && to ? { from, to } : null,
      defaultScrollTo: from,
      to: addDays(to || dayFromToday(), 90),
      closeLabel: this.translate.instant('close'),
      doneLabel: this.translate.instant('select_dates'),
    } as const;
    const picked = await this.dialogues.open(
      import('@app/search-inputs/calendar/calendar-modal.component').then((m) => m.CalendarModalComponent),
      { heading: _('choose_dates'), inputs: { options }, cssClass: 'ignores-taps' },
    );
    // A dialogue that is closed without a choice gives nothing back, and the days stay as they
    // were.
    if (!picked) return;
    const range = picked as DateRange<CalendarResult>;
    // Both ends are set in one go, so nobody who watches the control sees a new start beside an
    // old end.
    days.setValue({ dateFrom: range.from.string, dateTo: range.to.string });
  }
}
