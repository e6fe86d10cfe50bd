/*
 * Shows the programs as radio buttons and gives the chosen id back to whoever opened the dialogue.
 * The choice lives in a signal of its own, which the radio group reads and writes, so choosing
 * alone changes nothing outside. The button in the footer is what hands the id to `dismiss`.
 * Deselecting is allowed, and the missing value it yields is stored as an empty text.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AllotmentProgram } from '../booking-page.model';

/** Lets the member choose the program whose passes are used, or none. */
@Component({
  selector: 'allotments-component',
  imports: [DialogueHeaderComponent, IonRadio, IonRadioGroup, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <ion-radio-group
        class="options"
        allowEmptySelection
        [attr.aria-label]="'allotments' | translate"
        [value]="chosenId()"
        (ionChange)="chosenId.set($event.detail.value ?? '')"
      >
        @for (program of allotmentPrograms(); track program.id) {
          <ion-radio justify="space-between" [value]="program.id">
            <b>{{ program.description }}</b>
          </ion-radio>
        }
      </ion-radio-group>
      <div class="text-2" [innerHTML]="'allotments_explanation' | translate"></div>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="dismiss(chosenId())">{{ 'ok' | translate }}</ion-button>
    </ion-footer>
  `,
  styles: `
    .text-2 {
      padding-top: 16px;
    }
  `,
})
export class AllotmentsComponent {
  readonly allotmentPrograms = input.required<AllotmentProgram[]>();
  /** The id of the program that was applied. */
  readonly currentAllotment = input('');
  /**
   * Begins with the applied program and can be overwritten by the radio group. Should the input
   * change, the choice falls back to it: with "7" applied and "12" chosen, a new input of "9"
   * makes it "9".
   */
  protected readonly chosenId = linkedSignal(() => this.currentAllotment());

  /** An id, or an empty text for none. */
  readonly dismiss = dismissal<string>();
}
