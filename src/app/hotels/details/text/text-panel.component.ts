import { Component, input } from '@angular/core';

/** A text that is cut where it gets long. */
@Component({
  selector: 'text-panel-component',
  template: `<p [innerHTML]="text()"></p>`,
})
export class TextPanelComponent {
  readonly title = input('');
  /** May hold markup. */
  readonly text = input('');
  readonly maxLength = input(100);
  readonly showReadMore = input(false);
  readonly microdataItemprop = input('');
}
