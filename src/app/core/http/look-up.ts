import { HttpContext, HttpContextToken, HttpRequest } from '@angular/common/http';

const isLookUp = new HttpContextToken(() => false);

/** For the options of a login or a look-up that is no GET, but changes nothing. */
export const lookUp = () => ({ context: new HttpContext().set(isLookUp, true) });

/** Without an answer nobody knows whether it was done, and doing it again may do it twice. */
export const changesSomething = ({ method, context }: HttpRequest<unknown>) =>
  method !== 'GET' && !context.get(isLookUp);
