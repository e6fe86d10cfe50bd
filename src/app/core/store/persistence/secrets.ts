/*
 * Takes the secrets out of the state, gives a copy of the state without them and puts them back
 * into such a copy. Most are found by a path of field names, along which values are read and
 * replaced without changing the given state. The passport is handled apart, since it is a group of
 * fields within the account record.
 */
import { passportOf, withoutPassport } from '@app/core/privacy/passport';
import { RootState } from './logout-reset';

/** Where the state holds secrets that the next run needs, by their names in the secure storage. */
const kept = {
  access_token: ['auth', 'auth', 'user', 'access_token'],
  remember_me_token: ['auth', 'auth', 'user', 'remember_me_token'],
  paymentMethods: ['shared', 'paymentMethods'],
};
/** The account also has the member's passport. */
const account = ['auth', 'auth', 'user', 'account'];

export type Secrets = Partial<Record<keyof typeof kept | 'passport', unknown>>;

export function secretsOf(state: RootState): Secrets {
  const entries = Object.entries(kept).map(([name, place]) => [name, valueAt(state, place)]);
  return {
    ...Object.fromEntries(entries),
    passport: passportOf(accountOf(state)),
  };
}

export function withSecrets(state: RootState, secrets: Secrets): RootState {
  // A name that is missing in the secrets leaves its place alone; one that is there with undefined
  // overwrites it.
  const whole = Object.entries(kept)
    .filter(([name]) => name in secrets)
    .reduce((result, [name, place]) => replace(result, place, secrets[name as keyof Secrets]), state);
  const record = accountOf(whole);
  // Without an account record the passport has nowhere to go and is left out.
  return record ? replace(whole, account, { ...record, ...(secrets.passport as object) }) : whole;
}

export function withoutSecrets(state: RootState): RootState {
  // The fields stay with the value undefined, which JSON.stringify omits from objects.
  const clear = Object.values(kept).reduce((result, place) => replace(result, place, undefined), state);
  const record = accountOf(clear);
  return record ? replace(clear, account, withoutPassport(record)) : clear;
}

type Fields = Record<string, unknown>;

const accountOf = (state: RootState) => valueAt(state, account) as Fields | null | undefined;

function valueAt(fields: Fields, place: string[]): unknown {
  // Gives undefined as soon as a record on the way is missing.
  return place.reduce<unknown>((value, name) => (value as Fields | null | undefined)?.[name], fields);
}

/** A copy with another value there, if the records that lead there exist. */
function replace<T extends Fields>(fields: T, [name, ...inner]: string[], value: unknown): T {
  // With a null user, the path to access_token ends at user, and the record that holds it comes
  // back as it is: no records are made up.
  const field = fields[name] as Fields | null | undefined;
  if (!inner.length) return { ...fields, [name]: value };
  return field ? { ...fields, [name]: replace(field, inner, value) } : fields;
}
