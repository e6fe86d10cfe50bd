import { Directive, ElementRef, inject, input } from '@angular/core';

/** A field as the member's last keystroke has left it. */
export interface Edit {
  text: string;
  /** Characters before it. */
  caret: number;
  /** As the browser names the change; phones that fill a field in give it none. */
  inputType?: string;
}

/** Gives the text its form, and says where the caret belongs in it. */
export type Typist = (edit: Edit) => { text: string; caret: number };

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

export function digitsOf(text: string): string {
  return text.replaceAll(/\D/g, '');
}

/** It keeps the digits behind it. Deleting a blank or another mark moves it to the other side. */
export function caretIn(text: string, edit: Edit): number {
  const behind = digitsOf(edit.text.slice(edit.caret)).length;
  if (!behind) return text.length;
  const gap = edit.inputType === 'deleteContentForward' ? '' : '\\D*';
  return Math.max(0, text.search(new RegExp(`${gap}(\\d\\D*){${behind}}$`)));
}
