/*
 * Shows a text it is given, under the dialogue's header, as markup or as plain text that keeps its
 * line breaks. The text can take the focus.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';

@Component({
  selector: 'orvo-text-modal',
  imports: [DialogueHeaderComponent, IonContent],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset long-text">
      @if (type() === 'html') {
        <div tabindex="0" [innerHTML]="content()"></div>
      } @else {
        <div tabindex="0" style="white-space: pre-line">{{ content() }}</div>
      }
    </ion-content>
  `,
  styleUrl: './long-text.scss',
  encapsulation: ViewEncapsulation.None,
})
export class TextModalComponent {
  /**
   * As "html" it passes through Angular's sanitizer, which drops scripts.
   */
  readonly content = input('');
  /** Anything but "html" shows the content as it stands. */
  readonly type = input('html');
}
