import { RootState } from './logout-reset';

/** Where the state holds secrets that the next run needs, by their names in the secure storage. */
const kept = {
  access_token: ['auth', 'auth', 'user', 'access_token'],
  remember_me_token: ['auth', 'auth', 'user', 'remember_me_token'],
  // With the member's passport.
  account: ['auth', 'auth', 'user', 'account'],
  paymentMethods: ['shared', 'paymentMethods'],
};
/** Those that nobody needs any more. Errors may hold addresses with a token in them, or quote a card's number. */
const dropped = [
  ['hotel', 'hotelCheckout', 'error'],
  ['auth', 'loginPage', 'error'],
  ['auth', 'resetPassword', 'error'],
  ['auth', 'resetPassword', 'h'],
];

export type Secrets = Partial<Record<keyof typeof kept, unknown>>;

export function secretsOf(state: RootState): Secrets {
  const entries = Object.entries(kept).map(([name, place]) => [name, valueAt(state, place)]);
  return Object.fromEntries(entries);
}

export function withSecrets(state: RootState, secrets: Secrets): RootState {
  return Object.entries(kept)
    .filter(([name]) => name in secrets)
    .reduce((result, [name, place]) => replace(result, place, secrets[name as keyof Secrets]), state);
}

export function withoutSecrets(state: RootState): RootState {
  return [...Object.values(kept), ...dropped].reduce(
    (result, place) => replace(result, place, undefined),
    state,
  );
}

type Fields = Record<string, unknown>;

function valueAt(fields: Fields, place: string[]): unknown {
  return place.reduce<unknown>((value, name) => (value as Fields | null | undefined)?.[name], fields);
}

/** A copy with another value there, if the records that lead there exist. */
function replace<T extends Fields>(fields: T, [name, ...inner]: string[], value: unknown): T {
  const field = fields[name] as Fields | null | undefined;
  if (!inner.length) return { ...fields, [name]: value };
  return field ? { ...fields, [name]: replace(field, inner, value) } : fields;
}
