/*
 * Shows the cover of the protection plan, with the fare that the host passes in and two policy
 * links built from the settings. A click handler opens the highlights in a text dialogue, whose
 * component is imported only at that moment.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { environment } from '@app/core/settings/environment';

const { partnerUrl, shortUrl, planNumber } = environment.insurancePolicy;

/** What the travel protection covers, and to what a member agrees with it. The insurer words it in English alone. */
@Component({
  selector: 'orvo-trip-insurance-table',
  imports: [TranslatePipe],
  templateUrl: './trip-insurance-table.component.html',
  styleUrl: './trip-insurance-table.component.scss',
})
export class TripInsuranceTableComponent {
  /** Of the plan, for each traveler. */
  readonly insuranceFare = input<number | string>();

  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  /**
   * Encoding keeps the number a single query value: 'A&1' would become 'A%261', while letters,
   * digits and hyphens pass unchanged.
   */
  protected readonly partnerPolicy = `${partnerUrl}/policy/?plannumber=${encodeURIComponent(planNumber)}`;
  protected readonly policy = `${shortUrl}/${encodeURIComponent(planNumber)}`;

  /**
   * `instant` translates at the time of the click, so an open dialogue does not follow a later
   * change of language.
   */
  protected onProtectionClanClick(): void {
    void this.dialogues.open(
      import('@app/core/widgets/text-modal.component').then((m) => m.TextModalComponent),
      {
        heading: 'Protection Plan highlights',
        inputs: {
          content: this.translate.instant('insurance_reservation.orvo_landing_text', {
            plan_number: planNumber,
          }),
        },
      },
    );
  }
}
