import { Directive, input, numberAttribute } from '@angular/core';

/**
 * Ends typing at a length; what is pasted may be longer, to be shortened there. The browser's own `maxlength` knows
 * best what typing is, also on keyboards that put words together, but it would cut a pasted text too.
 */
@Directive({
  selector: '[limit-max-length]',
  host: { '(beforeinput)': 'limit($event)', '(compositionstart)': 'limit($event)' },
})
export class LimitMaxLengthDirective {
  readonly maxLength = input.required({ alias: 'limit-max-length', transform: numberAttribute });

  protected limit({ target, inputType = '', isComposing }: Partial<InputEvent>): void {
    // Until they are finished, the words of such a keyboard may be longer than the rest.
    if (isComposing) return;
    const field = target as HTMLTextAreaElement;
    const isPasted = /Paste|Drop/.test(inputType);
    if (isPasted || field.value.length > this.maxLength()) field.removeAttribute('maxlength');
    else field.maxLength = this.maxLength();
  }
}
