import { FormGroup } from '@angular/forms';

/**
 * Of what a form holds, the fields that the member has changed in it: the others may have been changed on another device
 * since. `partOf` names the control of a field that has none of its own name, or goes with another.
 */
export const changesIn = <Values extends object>(
  form: FormGroup,
  values: Values,
  partOf: Partial<Record<keyof Values, string>> = {},
): Partial<Values> =>
  Object.fromEntries(
    Object.entries(values).filter(([name]) => form.get(partOf[name as keyof Values] ?? name)?.dirty),
  ) as Partial<Values>;
