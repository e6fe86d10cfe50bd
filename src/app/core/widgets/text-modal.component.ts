import { Component, input, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalHeaderComponent } from './modal-header.component';

@Component({
  selector: 'orvo-text-modal',
  imports: [IonContent, ModalHeaderComponent],
  template: `
    <orvo-modal-header>{{ title() }}</orvo-modal-header>
    <ion-content class="inset long-text">
      @if (type() === 'html') {
        <div [innerHTML]="content()"></div>
      } @else {
        <div style="white-space: pre-line">{{ content() }}</div>
      }
    </ion-content>
  `,
  styleUrl: './long-text.scss',
  encapsulation: ViewEncapsulation.None,
})
export class TextModalComponent {
  readonly title = input('');
  readonly content = input('');
  /** Anything but "html" shows the content as it stands. */
  readonly type = input('html');
}
