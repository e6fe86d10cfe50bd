/*
 * Offers a stay in place of one that has passed, and closes with the stay that is accepted. The
 * two inputs are joined into `stay`, which is both the answer of the submit button and the
 * calendar's starting point. Days picked in the calendar close the dialogue at once, without a
 * further submit.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { shownStay, StayDays } from '@app/core/dates/day';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StayPickerService } from '@app/search-inputs/calendar/stay-picker.service';

/** Tells that a link's days have passed, and offers others. It closes with those that the member wants. */
@Component({
  selector: 'dates-in-past',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './dates-in-past.component.html',
  styles: '.search-panel { width: 100%; margin-top: 24px; }',
})
export class DatesInPastComponent {
  private readonly stayPicker = inject(StayPickerService);

  readonly checkinIso = input.required<string>();
  readonly checkoutIso = input.required<string>();

  readonly dismiss = dismissal<StayDays>();

  protected readonly stay = computed(() => ({
    checkinIso: this.checkinIso(),
    checkoutIso: this.checkoutIso(),
  }));
  protected readonly shownStay = shownStay;

  constructor() {
    addIcons({ calendarOutline });
  }

  protected async onDatesFocus(): Promise<void> {
    // Without a pick the dialogue stays open, and the offered days can still be accepted.
    const picked = await this.stayPicker.pick(this.stay());
    if (picked) await this.dismiss(picked);
  }

  /**
   * Picked days are never written back to the inputs, so this gives exactly the days that were
   * offered.
   */
  protected onSubmit(): void {
    void this.dismiss(this.stay());
  }
}
