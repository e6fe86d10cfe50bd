/*
 * Checks how failures of different kinds are reduced to plain fields, and when an answer counts as
 * a refusal.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { asFailedResponse, isRefusal } from './failed-response';

it.each([
  ['a refusal', { status: 422, error: { error_code: 'Taken' } }, { error_code: 'Taken' }],
  ['no answer', { status: 0, error: new TypeError('Failed to fetch') }, null],
  ['an unreadable answer', { status: 200, error: { error: new SyntaxError('<'), text: '<' } }, null],
])('gives of %s what the API said', (_case, response, error) => {
  // With 0 and 200 the `error` is the client's own exception, so null is expected; from 400 on the
  // body is kept.
  const { status } = response;
  expect(asFailedResponse(new HttpErrorResponse(response))).toMatchObject({ status, error });
});

it('reports a mistake of the app, and does not let it speak to the member', () => {
  const report = vi.spyOn(globalThis, 'reportError').mockReturnValue();
  const mistake = new TypeError('undefined is not an object');
  expect(asFailedResponse(mistake).error).toBeNull();
  expect(report).toHaveBeenCalledWith(mistake);
});

it('takes no words of a framework or a gateway for a refusal of what costs money', () => {
  const error = { message: 'Internal Server Error', error_code: 'SoldOut' };
  const isRefused = (status: number, field: string) => isRefusal({ status, error }, field);
  // 500 passes the check for gateways, which begins above it, but a `message` with 500 does not
  // count. 502 is no refusal, whatever the field.
  expect([422, 500, 502].map((status) => isRefused(status, 'message'))).toEqual([true, false, false]);
  expect([422, 500, 502].map((status) => isRefused(status, 'error_code'))).toEqual([true, true, false]);
});
