import { Directive, output } from '@angular/core';

/** Makes an input that is picked and never typed. A tap, Enter and Space open the picker: `(orvoPick)="choose()"`. */
@Directive({
  selector: 'ion-input[orvoPick]',
  host: {
    readonly: '',
    role: 'combobox',
    'aria-haspopup': 'dialog',
    'aria-expanded': 'false',
    '(click)': 'orvoPick.emit()',
    '(keydown.enter)': '$event.preventDefault(); orvoPick.emit()',
    '(keydown.space)': '$event.preventDefault(); orvoPick.emit()',
  },
})
export class PickerInputDirective {
  readonly orvoPick = output();
}
