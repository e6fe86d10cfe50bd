/**
 * What only reports never stops anything. An operation made by this is carried out at once, and whatever fails in it
 * ends there. What it tells is worked out in it as well: an answer may lack any field.
 *
 *     readonly logSelected = reports((hotel: Hotel) => this.analyticsService.logSelectItem({ … }));
 */
export const reports =
  <Args extends unknown[]>(operation: (...args: Args) => unknown) =>
  (...args: Args): void => {
    new Promise((done) => done(operation(...args))).catch((error) => console.warn('Not reported:', error));
  };
