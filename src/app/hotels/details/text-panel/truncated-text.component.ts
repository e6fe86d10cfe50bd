/*
 * Shows a text cut to a length, with a button that swaps the cut for the whole and back.
 * `truncatedText` derives the cut, and `displayText` picks it or the full text by the
 * `showingMore` signal.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronUpOutline } from 'ionicons/icons';

const letters = new Intl.Segmenter(undefined, { granularity: 'grapheme' });
/** A tag or an entity that has not ended. */
const halfMarkup = /(<[a-z/!][^>]*|&#?\w*)$/i;

/** Its beginning, which the rest can follow. */
@Component({
  selector: 'truncated-text-component',
  imports: [IonIcon],
  template: `
    <p [innerHTML]="displayText()" [attr.itemprop]="microdataItemprop() || null"></p>
    @if (showReadMore()) {
      <button
        type="button"
        lang="en"
        class="text-button"
        [attr.aria-expanded]="showingMore()"
        (click)="toggleShowMore()"
      >
        {{ showingMore() ? 'Read less' : 'Read more' }}
        <ion-icon [name]="showingMore() ? 'chevron-up-outline' : 'chevron-down-outline'" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    p {
      overflow-wrap: anywhere;
    }
  `,
})
export class TruncatedTextComponent {
  /** May hold markup. */
  readonly text = input('');
  readonly maxLength = input(100);
  readonly showReadMore = input(false);
  readonly microdataItemprop = input('');

  protected readonly showingMore = signal(false);
  private readonly truncatedText = computed(() => {
    const text = this.text();
    // Counts UTF-16 units, markup included, then steps back to the start of the letter at that
    // index, so no emoji is split. A text of exactly 100 units has no index 100, so it stays whole
    // and gets no dots.
    const end = letters.segment(text).containing(this.maxLength())?.index;
    // Drops a tag or entity that the cut left open: "Sea <b" becomes "Sea ..." and "Bed &am"
    // becomes "Bed ...".
    return end === undefined ? text : text.slice(0, end).replace(halfMarkup, '') + '...';
  });
  protected readonly displayText = computed(() => (this.showingMore() ? this.text() : this.truncatedText()));

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline });
  }

  protected toggleShowMore(): void {
    this.showingMore.update((isShown) => !isShown);
  }
}
