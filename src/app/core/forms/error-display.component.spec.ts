/*
 * Mounts ErrorDisplayComponent by itself with the English texts and compares what its row says.
 * The helper display creates it with its first inputs and hands back row, which changes inputs,
 * waits for the rendering and reads the text. The controls from failing are wrong and touched from
 * the start, so their message shows at once.
 */
import { TestBed } from '@angular/core/testing';
import { AbstractControl, FormControl, ValidatorFn } from '@angular/forms';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { setInputs } from '@app/testing/set-inputs';
import { ErrorDisplayComponent } from './error-display.component';
import { CustomValidators } from './custom-validators';
import english from './texts/en.json';

describe('ErrorDisplayComponent', () => {
  async function display(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
    TestBed.inject(TranslateService).setTranslation('en', english);
    const fixture = TestBed.createComponent(ErrorDisplayComponent);
    // Called without an argument it changes no input, so ngOnChanges does not run and shown keeps
    // its last answer, while the message can still follow the control.
    const row = async (changed: Record<string, unknown> = {}) => {
      setInputs(fixture, changed);
      await fixture.whenStable();
      return fixture.nativeElement.textContent.trim();
    };
    await row({ fieldLabel: 'Ticket', ...inputs });
    return row;
  }

  function failing(errors: Record<string, unknown>): AbstractControl {
    // The validator ignores the value and FormControl runs it on creation, so the errors stand
    // before the component first reads them.
    const control = new FormControl('', () => errors);
    control.markAsTouched();
    return control;
  }

  // The first error wins, so required hides password. A key without a text of its own gets the
  // default one, and numbers come from params (13) or from the error itself (requiredLength 30).
  // An errorMessageKey is translated directly; 'Expired' has no translation and shows as it is.
  it.each([
    [{ required: true, password: {} }, {}, 'Ticket Please fill out this field'],
    [{ mismatchedPassword: true }, {}, 'Ticket This field is invalid'],
    [{ mismatchedPassword: true }, { customMessage: 'differs' }, 'Ticket differs'],
    [{ minDigitsLength: {} }, { params: { minDigitsLength: 13 } }, 'Ticket must be at least 13 digits long'],
    [{ maxlength: { requiredLength: 30 } }, {}, 'Ticket must be at most 30 characters long'],
    [{ errorMessageKey: 'errors.password.rules4' }, {}, 'Ticket At least 1 number'],
    [{ errorMessageKey: 'Expired' }, {}, 'Ticket Expired'],
  ])('says of %j with %j: %s', async (errors, inputs, text) => {
    const row = await display({ control: failing(errors), ...inputs });
    expect(await row()).toBe(text);
  });

  it('shows from the first change of an input that finds the control invalid and touched', async () => {
    const digits: ValidatorFn = ({ value }) =>
      !value ? { required: true } : /\D/.test(value) ? { number: true } : null;
    const control = new FormControl('', digits);
    const row = await display({ control });

    // Touching sends an event that renews the errors, but shown is worked out in ngOnChanges. The
    // change of isShown below sets that going; without externalHandler its value does not count.
    control.markAsTouched();
    expect(await row()).toBe('');
    expect(await row({ isShown: true })).toBe('Ticket Please fill out this field');
    control.setValue('12a');
    expect(await row()).toBe('Ticket can only contain numbers');
    control.setValue('12');
    expect(await row({ isShown: false })).toBe('');
  });

  it('names the domain where an address may not lie', async () => {
    const control = new FormControl(
      'ana@crew.example',
      CustomValidators.checkBlockedDomains(['crew.example']),
    );
    control.markAsTouched();
    const row = await display({ control });
    expect(await row()).toContain('The domain crew.example is reserved');
  });

  it('leaves it to the caller alone with externalHandler', async () => {
    const row = await display({ control: new FormControl(''), externalHandler: true, isShown: true });
    // This control has no error, so the label stands without a message. The next one is invalid
    // and touched, yet stays hidden because isShown is false.
    expect(await row()).toBe('Ticket');
    expect(await row({ control: failing({ required: true }), isShown: false })).toBe('');
  });
});
