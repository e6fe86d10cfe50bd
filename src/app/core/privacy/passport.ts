const fieldsOf = (record: object, isPassport: boolean) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => name.startsWith('passport') === isPassport));

/** What a record of somebody holds of their passport, which is never stored in the clear. */
export const passportOf = (record?: object | null) => fieldsOf(record ?? {}, true);
export const withoutPassport = (record: object) => fieldsOf(record, false);
