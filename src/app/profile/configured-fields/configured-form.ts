import { FormControl, FormRecord, ValidatorFn, Validators } from '@angular/forms';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { CustomValidators } from '@app/core/forms/custom-validators';

export interface ConfiguredField<Name extends string = string> {
  name: Name;
  /** A translation key. */
  label: string;
  kind: 'text' | 'select' | 'date' | 'birthday' | 'toggle';
  rules?: ValidatorFn[];
  /** Only while the field may stay empty. */
  optionalRules?: ValidatorFn[];
  /** A name on file may break the rules: it is checked once it is edited. */
  isName?: boolean;
  /** Session recordings show a grey box instead. */
  isSecret?: boolean;
  /** The first and the last day or year to pick. */
  min?: string;
  max?: string;
}

export type ConfiguredForm = FormRecord<FormControl<string | boolean>>;

/** The form of a record in which the API says what can be changed and what must be there. */
export const configuredForm = (
  fields: ConfiguredField[],
  config: ProfileFieldConfig,
  record: object,
): ConfiguredForm =>
  new FormRecord(
    Object.fromEntries(
      fields
        .filter(({ name }) => config[name])
        .map((field) => {
          const { enabled, required } = config[field.name];
          const held = (record as Record<string, string | boolean>)[field.name];
          const value = held || (field.kind === 'toggle' ? false : '');
          const rules = [...(field.rules ?? []), ...((!required && field.optionalRules) || [])];
          const control = new FormControl(
            { value, disabled: !enabled },
            {
              nonNullable: true,
              validators: [
                ...(required ? [Validators.required] : []),
                ...(field.isName ? rules.map((rule) => CustomValidators.onceEdited(rule, value)) : rules),
              ],
            },
          );
          return [field.name, control];
        }),
    ),
  );
