/*
 * Checks the form builder with two text fields: a name, whose rule waits for an edit, and a
 * number, whose rule holds only while it is optional. The cases build a form from flags and a
 * record, then read its validity or value, without a component.
 */
import { CustomValidators } from '@app/core/forms/custom-validators';
import { ConfiguredField, configuredForm } from './configured-form';

describe('a form as the API configures it', () => {
  const fields: ConfiguredField[] = [
    { name: 'name', label: '', kind: 'text', isName: true, rules: [CustomValidators.textName] },
    { name: 'number', label: '', kind: 'text', optionalRules: [CustomValidators.textAndHyphen] },
  ];
  // Both fields get the same flags. `show` has no effect on the form that is built.
  const config = (enabled: boolean, required: boolean) =>
    Object.fromEntries(fields.map(({ name }) => [name, { show: true, enabled, required }]));

  it.each([
    ['takes a name on file as it is', 'Anne-Marie', 'Anne-Marie', true],
    ['checks it once it is edited', 'Anne-Marie', 'Anne-Maria', false],
    ['takes it back', 'Anne-Marie', 'Anne Marie', true],
  ])('%s', (_, onFile, typed, isValid) => {
    const form = configuredForm(fields, config(true, false), { name: onFile });
    form.controls['name'].setValue(typed);
    expect(form.valid).toBe(isValid);
  });

  it.each([
    ['CB 1/2', false, false],
    ['CB 1/2', true, true],
    ['', false, true],
    ['', true, false],
  ])('with the number "%s", which is required: %s, it is valid: %s', (number, required, isValid) => {
    // The slash breaks the optional rule, which is left out once the number is required.
    expect(configuredForm(fields, config(true, required), { name: 'Ana', number }).valid).toBe(isValid);
  });

  it('leaves out what is locked, and is not valid without anything to change', () => {
    const locked = { ...config(true, false), name: { show: true, enabled: false, required: true } };
    expect(configuredForm(fields, locked, { name: 'Ana' }).value).toEqual({ number: '' });
    // With all controls disabled the whole form is disabled, and Angular doesn't count that as
    // valid.
    expect(configuredForm(fields, config(false, false), { name: 'Ana' }).valid).toBe(false);
  });
});
