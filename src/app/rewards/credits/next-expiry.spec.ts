/*
 * Checks doAllExpire with a table of cases, each of which changes a few fields of one shared
 * balance and brings its own history.
 */
import { CreditHistoryItem, Credits } from './credits.service';
import { doAllExpire } from './next-expiry';

const item = (amount: string, expiration_date = ''): CreditHistoryItem => ({
  amount,
  expiration_date,
  time_updated: '',
});
/**
 * By the amounts alone this balance doesn't expire whole, as 25 is less than 125. A case that
 * expects true must therefore get there by its dates or by a changed field.
 */
const credits: Credits = {
  display_amount: 125,
  display_unit: '$',
  credit: 125,
  expiration: '2027-03-09',
  expiration_credit: 25,
};

it.each<[string, boolean, Partial<Credits>, CreditHistoryItem[]]>([
  ['something was earned for longer', false, {}, [item('50', '2027-03-09'), item('100.00', '2027-09-25')]],
  ['nothing was earned for longer', true, {}, [item('50', '2027-03-09'), item('-25', '2028-01-01')]],
  ['no date is known', true, { expiration: '' }, [item('50', '2027-03-09')]],
  ['the history has not come, and the amounts differ', false, {}, []],
  ['the history has not come, and the amounts are the same', true, { expiration_credit: 125 }, []],
  ['the API says no amount', true, { expiration_credit: undefined }, [item('-25')]],
])('where %s, the whole balance expires: %s', (_case, isWhole, changed, history) => {
  expect(doAllExpire({ ...credits, ...changed }, history)).toBe(isWhole);
});
