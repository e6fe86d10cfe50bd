import { HttpContext, HttpContextToken, HttpRequest } from '@angular/common/http';

const isLookUp = new HttpContextToken(() => false);

/** `{ context: lookUp() }` marks a login or a look-up: it changes nothing, though it is no GET. */
export const lookUp = () => new HttpContext().set(isLookUp, true);

/** Without an answer nobody knows whether it was done, and doing it again may do it twice. */
export const changesSomething = ({ method, context }: HttpRequest<unknown>) =>
  method !== 'GET' && !context.get(isLookUp);
