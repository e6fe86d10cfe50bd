import { Directive, ElementRef, inject, output } from '@angular/core';

/** Makes an input that is picked and never typed. A tap, Enter and Space open the picker: `(orvoPick)="choose()"`. */
@Directive({
  selector: 'ion-input[orvoPick]',
  host: {
    readonly: '',
    role: 'combobox',
    'aria-haspopup': 'dialog',
    'aria-expanded': 'false',
    '(click)': 'pick()',
    '(keydown.enter)': '$event.preventDefault(); pick()',
    '(keydown.space)': '$event.preventDefault(); pick()',
  },
})
export class PickerInputDirective {
  readonly orvoPick = output();

  private readonly input: HTMLIonInputElement = inject(ElementRef).nativeElement;

  protected pick(): void {
    if (!this.input.disabled) this.orvoPick.emit();
  }
}
