/** An address as analytics may have it: parameters can hold tokens and names. */
export const withoutParams = (address: string) => address.split(/[;?#]/)[0];
