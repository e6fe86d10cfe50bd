/*
 * Turns the programs of the employee into rows with ready texts for what is left and when it
 * expires, and decides which of them can be chosen. The rows are computed from the inputs, while
 * the chosen id is local state that starts from the id passed in. The result is looked up among
 * the original programs, so the caller gets a program and not a row. Counts may arrive as numbers
 * or as text, so they are converted before any sum.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { shownExpiry } from '@app/core/dates/day';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ProgramCompensationDetail, RemainingProgramDetails } from '../flight-search.model';

/** Programs that can be chosen also where an airline doesn't let its allotments be. */
const SELECTABLE_PROGRAM_NAMES = ['CONFIRMED DISCOUNT K FARE PROGRAM', 'EMPLOYEE SALES', 'CONFIRMED TICKETS'];

/** The dialogue in which the employee chooses a program to travel under, or none. */
@Component({
  selector: 'orvo-program-details-modal',
  imports: [DialogueHeaderComponent, IonRadio, IonRadioGroup, PAGE_PARTS, TranslatePipe],
  templateUrl: './program-details-modal.component.html',
})
export class ProgramDetailsModalComponent {
  private readonly translate = inject(TranslateService);

  readonly remainingProgramsDetails = input<RemainingProgramDetails[]>([]);
  readonly programIdSelected = input('');
  readonly showAllotments = input(false);

  /**
   * Can be changed by the member, and starts over when the id passed in changes.
   */
  protected readonly chosenId = linkedSignal(() => this.programIdSelected());
  /**
   * Ids become text here to be comparable with the chosen id. A program whose compensationsDetails
   * is null has no campaigns.
   */
  protected readonly programs = computed(() =>
    this.remainingProgramsDetails().map((program) => ({
      id: String(program.id),
      alias: program.alias,
      left: `${this.getRemaining(program)} ${this.getNextExpiration(program)}`,
      canBeChosen: this.showSelect(program),
      campaigns: (program.compensationsDetails ?? []).map((campaign) => ({
        name: campaign.campaign,
        left: `${this.getAvailable(campaign)} ${this.getExpiration(campaign.expirationDate)}`,
      })),
    })),
  );

  /**
   * Ids are compared as text. One that matches no program gives an empty object, which stands for
   * no program.
   */
  readonly dismiss = dismissal<Partial<RemainingProgramDetails>>(
    () => this.remainingProgramsDetails().find(({ id }) => String(id) === this.chosenId()) ?? {},
  );

  private showSelect(program: RemainingProgramDetails): boolean {
    // Names are compared in capitals, so 'Employee Sales' matches the list. Other programs need
    // both the allotments setting and their own isSelectable.
    const canBeChosen =
      SELECTABLE_PROGRAM_NAMES.includes(program.name.toUpperCase()) ||
      (this.showAllotments() && program.isSelectable);
    // Unlimited has to be asked for separately: as a number it is NaN, which is not above 0.
    return canBeChosen && (program.total === 'unlimited' || remaining(program) > 0);
  }

  private getRemaining(program: RemainingProgramDetails): string {
    if (program.total === 'unlimited') return this.translate.instant('flights.program_unlimited');
    return this.available(remaining(program));
  }

  private getAvailable({ allotments, used }: ProgramCompensationDetail): string {
    // With 3 allotments and 1 used, 2 are left.
    return this.available(Number(allotments) - Number(used));
  }

  private available(left: number): string {
    // What is no number has none left.
    const count = left > 0 ? left : 0;
    // The count stands before the text and also goes into the translation as a parameter.
    return `${count} ${this.translate.instant('flights.available', { count })}`;
  }

  private getNextExpiration(program: RemainingProgramDetails): string {
    const { compensationNextExpirationDate, compensationNextExpirationQty } = program;
    // A quantity of 'N/A' hides the expiry even when there is a date.
    return compensationNextExpirationQty === 'N/A' ? '' : this.getExpiration(compensationNextExpirationDate);
  }

  private getExpiration(day: string): string {
    // Takes only text that begins with four digits and a hyphen: '2025-03-05' is shown, '25-03-05'
    // and 'N/A' are not. The comma leads because the text follows a count.
    return /^\d{4}-/.test(day)
      ? `, ${this.translate.instant('flights.to_expire', { day: shownExpiry(day) })}`
      : '';
  }
}

/**
 * Without the conversion '2' + '2' would be '22'. The result may be negative or NaN; the callers
 * treat both as none left.
 */
const remaining = ({ total, compensationAllotments, used }: RemainingProgramDetails) =>
  Number(total) + Number(compensationAllotments) - Number(used);
