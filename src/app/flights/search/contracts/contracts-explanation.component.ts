/*
 * Explains the short list of airlines and leads on to the dialogue in which the member asks for
 * more. That dialogue is loaded lazily: the constructor hands its loader to the background
 * service, and `vote` calls the same loader when the button is tapped. Afterwards this page closes
 * too.
 */
import { Component, inject, input } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/**
 * One loader for both uses: a module that was imported once isn't fetched again, so the tap gains
 * from the earlier loading.
 */
const loadVote = () => import('./want-more-airlines.component').then((m) => m.WantMoreAirlinesComponent);

/** Why the member can list on a few airlines alone, and what to do about it. */
@Component({
  selector: 'contracts-explanation-page',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header>
      <ion-button (click)="dismiss()">{{ 'cancel' | translate }}</ion-button>
    </orvo-dialogue-header>
    <ion-content>
      <div class="empty-state">
        <img class="cabin-window" src="assets/images/pictures/clouds-dusk.webp" alt="" />
        <h2>{{ 'flights.other_airlines.wanted_list_more_airlines' | translate }}</h2>
        <p>{{ airlineName() }} {{ 'flights.other_airlines.no_more_airlines_explanation' | translate }}</p>
        <p>{{ 'flights.other_airlines.help_us_to_more_options' | translate }}</p>
      </div>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="vote()">
        {{ 'flights.other_airlines.want_more_options' | translate }}
      </ion-button>
    </ion-footer>
  `,
})
export class ContractsExplanationPageComponent {
  private readonly dialogues = inject(DialogueService);

  /** That of the member. */
  readonly airlineName = input('');
  /** The code of the one that was tapped, if any. */
  readonly selectedAirline = input('');
  protected readonly dismiss = dismissal();

  constructor() {
    // Takes the function, not its promise; the service decides when the loading starts.
    inject(BackgroundService).fetchAhead(loadVote);
  }

  protected async vote(): Promise<void> {
    await this.dialogues.open(loadVote(), {
      heading: _('flights.other_airlines.use_your_voice'),
      inputs: { airlineName: this.airlineName(), selectedAirline: this.selectedAirline() },
    });
    // Waits for `open` to resolve; if it rejects, this page stays open.
    await this.dismiss();
  }
}
