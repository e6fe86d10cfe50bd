import dayjs from 'dayjs';
import { Refusal } from './refusal.ts';

type Guard<T> = (value: unknown) => value is T;
type Shape = Record<string, Guard<unknown>>;
export type Fields<S extends Shape> = { [Name in keyof S]: S[Name] extends Guard<infer T> ? T : never };

export const text = (value: unknown): value is string => typeof value === 'string';
export const filled = (value: unknown): value is string => text(value) && value.trim() !== '';
export const number = (value: unknown): value is number => typeof value === 'number';
export const boolean = (value: unknown): value is boolean => typeof value === 'boolean';
export const matching =
  (pattern: RegExp) =>
  (value: unknown): value is string =>
    text(value) && pattern.test(value);
export const email = matching(/^[^\s@]+@[^\s@]+\.[^\s@]+$/);
/** Ids come as numbers and as texts. */
export const id = (value: unknown): value is string | number => filled(value) || number(value);
export const record = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
/** "1|305|5550100", or "||" for none. */
export const phone = matching(/^(\d+\|\d+\|\d+|\|\|)$/);
/** "YYYY-MM-DD", and in the calendar. */
export const date = (value: unknown): value is string =>
  text(value) && dayjs(value).format('YYYY-MM-DD') === value;
/** A whole number of a query. */
export const digits = matching(/^\d+$/);
export const sixDigits = matching(/^\d{6}$/);

export const optional =
  <T>(guard: Guard<T>) =>
  (value: unknown): value is T | undefined =>
    value === undefined || guard(value);

export const nullable =
  <T>(guard: Guard<T>) =>
  (value: unknown): value is T | null =>
    value === null || guard(value);

export const listOf =
  <T>(guard: Guard<T>) =>
  (value: unknown): value is T[] =>
    Array.isArray(value) && value.every(guard);

export const oneOf =
  <const T extends readonly unknown[]>(...allowed: T) =>
  (value: unknown): value is T[number] =>
    allowed.includes(value);

/** The fields of a body or query, or a refusal that names those that are missing or of the wrong form. */
export function fields<S extends Shape>(source: unknown, shape: S): Fields<S> {
  const record = (source ?? {}) as Record<string, unknown>;
  const wrong = Object.keys(shape).filter((name) => !shape[name]?.(record[name]));
  if (wrong.length) {
    throw new Refusal(
      { error_code: 'InvalidParameters', error_description: `Missing or not valid: ${wrong.join(', ')}` },
      400,
    );
  }
  return record as Fields<S>;
}
