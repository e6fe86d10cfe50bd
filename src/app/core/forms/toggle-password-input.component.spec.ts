/*
 * Drives the password field through a real form control. Text enters either as an ionInput event
 * or through the control, and the tests look at what the other side then holds. The listed rules
 * are read from their icons, and the button is clicked to show and hide the text.
 */
import { Component, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { TogglePasswordInputComponent } from './toggle-password-input.component';

/**
 * The control has no validators, so it is valid throughout; the error input asks for the outline
 * by itself.
 */
@Component({
  imports: [ReactiveFormsModule, TogglePasswordInputComponent],
  template: `<orvo-toggle-password-input [formControl]="password" [error]="true" />`,
})
class PasswordPage {
  readonly password = new FormControl('');
  readonly field = viewChild.required(TogglePasswordInputComponent);
}

describe('TogglePasswordInputComponent', () => {
  async function open() {
    TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] });
    const fixture = TestBed.createComponent(PasswordPage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const input = page.querySelector('ion-input') as HTMLIonInputElement;
    const { password } = fixture.componentInstance;
    return {
      input,
      password,
      eye: page.querySelector('button') as HTMLButtonElement,
      settled: () => fixture.whenStable(),
      type: async (value: string) => {
        input.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
        await fixture.whenStable();
      },
      // Gives the numbers of the rules that carry a checkmark, counted from 1 in the order of the
      // list.
      met: () =>
        [...page.querySelectorAll<HTMLIonIconElement>('li ion-icon')].flatMap((icon, index) =>
          icon.name === 'checkmark' ? [index + 1] : [],
        ),
    };
  }

  it('hands every text to the form from the first character on, and leaves it untouched', async () => {
    const { password, type } = await open();
    const heard: unknown[] = [];
    password.valueChanges.subscribe((value) => heard.push(value));

    // Nothing but emptiness has been written so far, so the form is not told. After 'a' an empty
    // text is a change like any other and does reach it.
    await type('');
    expect(heard).toEqual([]);
    await type('a');
    await type('');
    expect(heard).toEqual(['a', '']);
    expect(password.touched).toBe(false);
  });

  it('shows what the form writes, so that an emptied control has an empty field', async () => {
    const { input, password, type, settled, met } = await open();
    await type('Abcdef1!');
    expect(input.value).toBe('Abcdef1!');
    // The form's own write takes the same way as typing, through writeValue, and an empty text
    // meets none of the rules.
    password.setValue('');
    await settled();
    expect(input.value).toBe('');
    expect(met()).toEqual([]);
  });

  it('stays outlined as erroneous while the member goes on', async () => {
    const { input, settled } = await open();
    input.dispatchEvent(new CustomEvent('ionBlur'));
    // Lets a frame pass after the blur, so that the classes are read once the field has reacted to
    // it.
    await new Promise(requestAnimationFrame);
    await settled();
    expect([...input.classList]).toEqual(expect.arrayContaining(['ion-invalid', 'ion-touched']));
  });

  // Seven small letters meet only rule 3, as rule 1 wants eight characters. The last three texts
  // differ in one mark: the tilde and the backtick lie outside the ranges of rule 5, while the
  // backslash falls between [ and _ and meets it.
  it.each([
    ['abcdefg', [3]],
    ['ABCDEFG8', [1, 2, 4]],
    ['Abcdef1~', [1, 2, 3, 4]],
    ['Abcdef1`', [1, 2, 3, 4]],
    ['Abcdef1\\', [1, 2, 3, 4, 5]],
  ])('finds in %s the rules %j met', async (text, rules) => {
    const { type, met } = await open();
    await type(text);
    expect(met()).toEqual(rules);
  });

  it('shows the text and hides it again', async () => {
    const { input, eye, settled } = await open();
    // Type, icon and label have to change together; the label is a bare key, as no translations
    // are loaded.
    const state = () => [input.type, eye.querySelector('ion-icon')?.name, eye.ariaLabel];
    expect(state()).toEqual(['password', 'eye-outline', 'show_password']);
    eye.click();
    await settled();
    expect(state()).toEqual(['text', 'eye-off-outline', 'hide_password']);
    eye.click();
    await settled();
    expect(input.type).toBe('password');
  });
});
