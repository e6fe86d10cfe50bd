import { Directive, ElementRef, inject, input } from '@angular/core';
import { Typist } from './typed-card';

/** Keeps what is typed, pasted or filled into a field in its form, and the caret where one types. */
@Directive({ selector: '[orvoTypist]' })
export class TypistDirective {
  readonly orvoTypist = input.required<Typist>();

  constructor() {
    const field: HTMLElement = inject(ElementRef).nativeElement;
    // On its way down, so that the field and its control only ever see the text in its form.
    field.addEventListener('input', (event) => this.tidy(event), { capture: true });
  }

  private tidy(event: Event): void {
    const input = event.target as HTMLInputElement;
    const { inputType } = event as InputEvent;
    const { text, caret } = this.orvoTypist()({
      text: input.value,
      caret: inputType ? (input.selectionStart ?? input.value.length) : input.value.length,
      inputType,
    });
    if (text === input.value) return;
    input.value = text;
    // It would take the focus along.
    if (input.matches(':focus')) input.setSelectionRange(caret, caret);
  }
}
