import { FormGroup } from '@angular/forms';

/** Answers the submission of a form that is not valid: every mistake is named, and the first comes into view. */
export function showMistakes(form: FormGroup, page: HTMLElement): void {
  form.markAllAsTouched();
  form.markAllAsDirty();

  const wrong = page.querySelector('.ng-invalid:not(:has(.ng-invalid))');
  wrong?.querySelector('input')?.focus({ preventScroll: true });
  // Together with the message, which shows in a moment.
  setTimeout(() => wrong?.scrollIntoView({ block: 'center' }));
}
