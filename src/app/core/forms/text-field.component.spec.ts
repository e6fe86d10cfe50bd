/*
 * Checks when the fields of a form name their mistakes, on a page with an e-mail field and a
 * password field. Events go to the e-mail field as Ionic would send them, and the messages are
 * read through aria-describedby, so a message that is not tied to its input counts as missing.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { TextFieldComponent } from './text-field.component';
import { TogglePasswordInputComponent } from './toggle-password-input.component';

@Component({
  imports: [ReactiveFormsModule, TextFieldComponent, TogglePasswordInputComponent],
  template: `
    <orvo-text-field label="email" [formControl]="email" />
    <orvo-toggle-password-input errorLabel="again" [formControl]="password" />
  `,
})
class FormPage {
  readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  /**
   * Starts out invalid, so a message that stays empty shows that nobody has asked for it yet.
   */
  readonly password = new FormControl('', Validators.required);
}

describe('a form field', () => {
  async function open() {
    TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] });
    const fixture = TestBed.createComponent(FormPage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    // Reaches the first ion-input, that of the e-mail field; the password changes through its
    // control alone.
    const emit = async (event: string, detail = {}) => {
      page.querySelector('ion-input')?.dispatchEvent(new CustomEvent(event, { detail }));
      await fixture.whenStable();
    };
    return {
      form: fixture.componentInstance,
      /** For a screen reader, which reads it with the input. */
      messages: async () => {
        // Tests also change the controls directly, so the page has to render before it is read.
        await fixture.whenStable();
        return [...page.querySelectorAll('[aria-describedby]')].map((input) =>
          document.getElementById(input.getAttribute('aria-describedby') ?? '')?.textContent.trim(),
        );
      },
      type: (value: string) => emit('ionInput', { value }),
      leave: () => emit('ionBlur'),
    };
  }

  it('names a mistake once the member leaves it behind, until it is mended', async () => {
    const { leave, messages, type } = await open();
    // No translations are loaded, so the label and the error appear as their keys.
    const mistake = 'email validation_errors.email_format';
    // Leaving the empty field names nothing, though it is required. Once named, the mistake stays
    // through 'ana@nv.', which is still no address, and goes with 'ana@nv'. The same mistake made
    // again waits for the next time the field is left.
    const steps: [() => Promise<void>, string][] = [
      [leave, ''],
      [() => type('ana@'), ''],
      [leave, mistake],
      [() => type('ana@nv.'), mistake],
      [() => type('ana@nv'), ''],
      [() => type('ana@'), ''],
      [leave, mistake],
    ];
    for (const [step, message] of steps) {
      await step();
      expect(await messages()).toEqual([message, '']);
    }
  });

  it('names it when the page asks for it, also where the field is the value accessor', async () => {
    const { form, messages } = await open();
    form.email.markAsTouched();
    form.password.markAsTouched();
    expect(await messages()).toEqual([
      'email validation_errors.required',
      'again validation_errors.required',
    ]);
    // The control is empty and invalid as before, but a reset also makes it untouched, and that
    // takes the message away.
    form.password.reset();
    expect(await messages()).toEqual(['email validation_errors.required', '']);
  });
});
