import { map, MonoTypeOperatorFunction } from 'rxjs';

/** `true`: whatever it is, it must be there. `Number`: also as a text. `[]`: a list. `{ … }`: a record with these fields. */
type Need<Answer> =
  | true
  | (Answer extends number | string ? NumberConstructor : never)
  | (Answer extends readonly unknown[]
      ? []
      : Answer extends object
        ? { [Field in keyof Answer]?: Need<Answer[Field]> }
        : never);

/**
 * What the app can't do without in an answer; one that lacks it is a failure:
 *
 *     this.http.get<Answer>(url).pipe(needs({ data: { airlines: [] } }))
 */
export function needs<Answer>(need: Need<NoInfer<Answer>>): MonoTypeOperatorFunction<Answer> {
  return map((answer) => {
    if (!meets(answer, need)) throw new Error('The answer lacks what the app needs');
    return answer;
  });
}

function meets(value: unknown, need: unknown): boolean {
  if (value === null || value === undefined) return false;
  if (need === true) return true;
  if (need === Number) return value !== '' && Number.isFinite(Number(value));
  if (typeof value !== 'object' || Array.isArray(value) !== Array.isArray(need)) return false;
  return Object.entries(need as object).every(([name, part]) =>
    meets((value as Record<string, unknown>)[name], part),
  );
}
