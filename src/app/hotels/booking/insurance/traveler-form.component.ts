/*
 * Collects the details of one insured traveler and hands them to whoever opened the dialogue. The
 * inputs fill the form on init, validators compare it with the other travelers, and a valid form
 * closes the dialogue with a plain traveler object. An invalid one stays open and shows its
 * mistakes.
 */
import { Component, computed, ElementRef, inject, input, OnInit } from '@angular/core';
import { AbstractControl, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { TripInsuranceTableComponent } from '@app/payments/insurance/trip-insurance-table.component';
import { InsuranceTraveler } from '../hotel-booking.model';

/** Asks who is to get travel protection, and says what it covers. It closes with the traveler. */
@Component({
  selector: 'orvo-traveler-form',
  imports: [
    DateFieldComponent,
    DialogueHeaderComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
    TripInsuranceTableComponent,
  ],
  templateUrl: './traveler-form.component.html',
  styles: 'orvo-trip-insurance-table { margin-top: 24px }',
})
export class TravelerFormComponent implements OnInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Whose details these are; nobody's yet without it. */
  readonly traveler = input<InsuranceTraveler>();
  /** All who are insured already. */
  readonly travelers = input<InsuranceTraveler[]>([]);
  /** For each of them, in US dollars. */
  readonly price = input<number>();

  readonly dismiss = dismissal<InsuranceTraveler>();

  /**
   * Leaves out the edited traveler by identity, not by content, so an unchanged traveler is no
   * duplicate of themselves. A copy of them would still be compared. This has to stand above
   * `form`, whose controls run their validators as soon as they are created.
   */
  private readonly others = computed(() => this.travelers().filter((other) => other !== this.traveler()));

  protected readonly form = inject(NonNullableFormBuilder).group({
    firstName: ['', [Validators.required, this.isNoOther(true, false, false)]],
    lastName: ['', [Validators.required, this.isNoOther(false, false, true)]],
    dateOfBirth: ['', [Validators.required, this.isNoOther(false, true, false)]],
    email: ['', [Validators.required, CustomValidators.email]],
  });

  ngOnInit(): void {
    // Inputs are not set yet when the form is built, so the values come here. Without a traveler
    // each field goes back to its empty string.
    this.form.reset(this.traveler());
  }

  /**
   * Cuts the date to its first ten characters: '1980-01-05T00:00:00' becomes '1980-01-05'.
   */
  protected submit(): void {
    if (this.form.invalid) return showMistakes(this.form, this.element);
    const traveler = this.form.getRawValue();
    // The picker adds a time.
    void this.dismiss({ ...traveler, dateOfBirth: traveler.dateOfBirth.slice(0, 10) });
  }

  /**
   * The flags tell the validator which field it sits on, in the order first name, date of birth,
   * last name. The list is read on each run, so a changed input counts at the next validation.
   */
  private isNoOther(...field: [isFirstName: boolean, isDateOfBirth: boolean, isLastName: boolean]) {
    return (control: AbstractControl) => CustomValidators.validTraveler(this.others(), ...field)(control);
  }
}
