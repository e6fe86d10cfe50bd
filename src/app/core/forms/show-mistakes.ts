import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

/** Answers the submission of a form that is not valid: every mistake is named, and the first comes into view. */
export function showMistakes(form: FormGroup, page: HTMLElement): void {
  form.markAllAsTouched();
  markMistakes(form);

  const wrong = page.querySelector('.ng-invalid:not(form, :has(.ng-invalid))');
  const field =
    wrong?.closest<HTMLElement>('input') ??
    wrong?.querySelector<HTMLElement>('input:not([type=hidden]), textarea') ??
    wrong?.querySelector<HTMLElement>('select, ion-radio');
  field?.focus({ preventScroll: true });
  // The message shows in a moment: under its field, or alone where the mistake has no field.
  setTimeout(() => {
    const place = wrong?.querySelector('orvo-field-error') ?? wrong ?? page.querySelector('[role=alert]');
    place?.scrollIntoView({ block: 'center' });
  });
}

/** They have to be changed. All else is dirty only where the member has changed it. */
function markMistakes(control: AbstractControl): void {
  const isGroup = control instanceof FormGroup || control instanceof FormArray;
  if (isGroup) Object.values(control.controls).forEach(markMistakes);
  else if (control.invalid) control.markAsDirty();
}

/** Brings the first message of a page into view. Those that were just caused show in a moment. */
export function showFirstMessage(page: HTMLElement): void {
  setTimeout(() => page.querySelector('[role=alert]')?.scrollIntoView({ block: 'center' }));
}
