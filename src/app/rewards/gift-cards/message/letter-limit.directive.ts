import { Directive, input } from '@angular/core';

const letters = new Intl.Segmenter(undefined, { granularity: 'grapheme' });

/** As one sees them: an emoji is one, however many characters it is made of. */
export const lettersOf = (text: string) => Array.from(letters.segment(text), ({ segment }) => segment);

/**
 * Lets a field take so many letters. The browser's own `maxlength` knows best what typing is, also on keyboards that put
 * words together, but it counts the characters that a letter is made of.
 */
@Directive({
  selector: '[orvoLetterLimit]',
  host: { '(beforeinput)': 'limit($event)', '(compositionstart)': 'limit($event)' },
})
export class LetterLimitDirective {
  readonly orvoLetterLimit = input.required<number>();

  protected limit({ target, data, isComposing }: Partial<InputEvent>): void {
    // Until they are finished, the words of such a keyboard may be longer.
    if (isComposing) return;
    const field = target as HTMLTextAreaElement;
    const { value, selectionStart, selectionEnd } = field;
    const kept = value.slice(0, selectionStart) + value.slice(selectionEnd);
    const room = Math.max(0, this.orvoLetterLimit() - lettersOf(kept).length);
    const taken = lettersOf(data ?? '').slice(0, room);
    field.maxLength = kept.length + taken.join('').length + room - taken.length;
  }
}
