import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Books: a tap could be a mistake, a slide is not. */
@Component({
  selector: 'slide-button',
  imports: [TranslatePipe],
  template: `<button (click)="submit.emit()">{{ btnLabel() || ('slide_to_book' | translate) }}</button>`,
})
export class SlideButtonComponent {
  readonly btnLabel = input('');
  readonly backLabel = input('');
  /** The share of its width that the finger must pass. */
  readonly percentToSubmit = input(0.8);

  // eslint-disable-next-line @angular-eslint/no-output-native -- no form and no event of that name lies within
  readonly submit = output();

  reset(): void {
    // The handle never moves yet.
  }
}
