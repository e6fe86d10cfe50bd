/** For what other vendors can do, and this one cannot. */
export function notImplemented(): never {
  throw new Error('Method not implemented.');
}
