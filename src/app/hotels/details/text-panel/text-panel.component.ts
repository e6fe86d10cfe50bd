/*
 * Puts the title in a paragraph above a truncated text, and renders neither unless both the title
 * and the text are non-empty. The other inputs pass through unchanged to the truncated text, which
 * does the cutting and shows the button.
 */
import { Component, input } from '@angular/core';
import { TruncatedTextComponent } from './truncated-text.component';

/** A text under its title, cut where it gets long. */
@Component({
  selector: 'text-panel-component',
  imports: [TruncatedTextComponent],
  template: `
    @if (title() && text()) {
      <p>{{ title() }}</p>
      <truncated-text-component
        [text]="text()"
        [showReadMore]="showReadMore()"
        [maxLength]="maxLength()"
        [microdataItemprop]="microdataItemprop()"
      />
    }
  `,
})
export class TextPanelComponent {
  readonly title = input('');
  /** May hold markup. */
  readonly text = input('');
  readonly maxLength = input(100);
  readonly showReadMore = input(false);
  readonly microdataItemprop = input('');
}
