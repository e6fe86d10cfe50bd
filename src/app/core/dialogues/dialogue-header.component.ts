import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { dismissal, DialogueHeading } from './dialogue';

/**
 * The header of every dialogue: "Close" and the heading that it was opened with. A button between the tags takes the
 * place of "Close"; `<small>` is a second line under the heading, and `<ion-buttons slot="end">` follows it.
 */
@Component({
  selector: 'orvo-dialogue-header',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        @if (hasClose()) {
          <ion-buttons slot="start">
            <ng-content>
              <ion-button (click)="dismiss()">{{ 'close' | translate }}</ion-button>
            </ng-content>
          </ion-buttons>
        }
        <ion-title>
          <h1>{{ heading() }}</h1>
          <ng-content select="small" />
        </ion-title>
        <ng-content select="[slot=end]" />
      </ion-toolbar>
    </ion-header>
  `,
})
export class DialogueHeaderComponent {
  /** Not where the member has to choose one of the buttons below. */
  readonly hasClose = input(true);
  /** Only where it changes while the dialogue is open. */
  readonly heading = input(inject(DialogueHeading));

  protected readonly dismiss = dismissal();
}
