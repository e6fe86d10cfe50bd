/*
 * Runs the typists as plain functions, without a field or a browser. Text and caret are written as
 * one string, so a single comparison checks both. `edited` hands a typist one edit, while `typed`
 * plays keys one after another and feeds each result into the next. The first table goes through
 * keystrokes, the second through text that arrives in one piece.
 */
import { Typist } from '@app/core/forms/typist.directive';
import { typeCardNumber, typeExpiration, typeSecurityCode } from './typed-card';

/** The caret stands at "|". */
function edited(typist: Typist, before: string, inputType: string | undefined): string {
  const { text, caret } = typist({ text: before.replace('|', ''), caret: before.indexOf('|'), inputType });
  return `${text.slice(0, caret)}|${text.slice(caret)}`;
}

/** A keystroke as the browser does it: the field then holds what the typist makes of it. */
function typed(typist: Typist, field: string, keys: string): string {
  // Each key changes the raw text before the typist sees it: "2" typed in "4111| 1111" gives
  // "41112| 1111", from which the typist makes "4111 2|111 1".
  const [before, after] = field.split('|');
  const [key, ...rest] = keys;
  if (!key) return field;
  // At either edge of the text a deletion takes nothing, since slicing an empty string leaves it
  // empty.
  const [text, inputType] =
    key === '<'
      ? [`${before.slice(0, -1)}|${after}`, 'deleteContentBackward']
      : key === '>'
        ? [`${before}|${after.slice(1)}`, 'deleteContentForward']
        : [`${before}${key}|${after}`, 'insertText'];
  return typed(typist, edited(typist, text, inputType), rest.join(''));
}

// "<" deletes before the caret, ">" behind it.
it.each<[string, Typist, string, string, string]>([
  ['a number in groups', typeCardNumber, '|', '4111111111111111', '4111 1111 1111 1111|'],
  ['American Express in others', typeCardNumber, '|', '378282246310005', '3782 822463 10005|'],
  ['no letters', typeCardNumber, '|', '41x1 1-1', '4111 1|'],
  ['nothing more than the card has', typeCardNumber, '|', '41111111111111112', '4111 1111 1111 1111|'],
  ['a digit mended in the middle', typeCardNumber, '4111 12|11 1111 1111', '<1', '4111 11|11 1111 1111'],
  ['nothing into a full number', typeCardNumber, '4111 11|11 1111 1111', '2', '4111 11|11 1111 1111'],
  ['a digit before a gap', typeCardNumber, '4111| 1111', '2', '4111 2|111 1'],
  ['a gap deleted', typeCardNumber, '4111 |1211', '<<', '411|1 211'],
  ['a gap deleted from before it', typeCardNumber, '4111| 2111', '>>', '4111 |111'],
  ['the last digit of a group', typeCardNumber, '4111 1|', '<', '4111|'],
  ['a card without a type', typeCardNumber, '|', '2222333344', '2222333344|'],

  ['a month that can only be one', typeExpiration, '|', '4', '04/|'],
  ['a month, a slash, a year', typeExpiration, '|', '1229', '12/29|'],
  ['a slash typed', typeExpiration, '|', '1/29', '01/29|'],
  ['a slash typed where it stands', typeExpiration, '|', '07/29', '07/29|'],
  ['a year written in full', typeExpiration, '|', '07/2029', '07/29|'],
  ['the slash deleted', typeExpiration, '12/|', '<', '12|'],
  ['all deleted', typeExpiration, '12/29|', '<<<<<', '|'],
  ['the slash deleted before a year', typeExpiration, '12/|29', '<<', '1|/29'],
  ['the slash deleted from before it', typeExpiration, '12|/29', '>>', '12/|9'],
  ['the month mended', typeExpiration, '07|/29', '<<12', '12|/29'],
  ['a digit of the month mended', typeExpiration, '07|/29', '<8', '08|/29'],
  ['nothing into a full date', typeExpiration, '07/2|9', '3', '07/2|9'],

  ['a code', typeSecurityCode, '|', '12a345', '1234|'],
])('types %s', (_case, typist, field, keys, result) => {
  // Where a row deletes a gap, the first key just moves the caret across, as the typist puts the
  // gap back: "4111 |1211" becomes "4111| 1211". The second key takes the 1 before the caret and
  // leaves "411|1 211".
  expect(typed(typist, field, keys)).toBe(result);
});

// A year in front is turned round: "2029-07-31" is read as "07/2029" and ends as "07/29", without
// its day. In "1-2029" the caret stands beyond the lone 1, which makes it a whole month, "01".
it.each<[string, Typist, string]>([
  ['4111-1111-1111-1111', typeCardNumber, '4111 1111 1111 1111'],
  [' 4111111111111111\t', typeCardNumber, '4111 1111 1111 1111'],
  ['07/2029', typeExpiration, '07/29'],
  ['07 / 29', typeExpiration, '07/29'],
  ['7/29', typeExpiration, '07/29'],
  ['1/29', typeExpiration, '01/29'],
  ['1-2029', typeExpiration, '01/29'],
  ['0729', typeExpiration, '07/29'],
  ['072029', typeExpiration, '07/29'],
  ['2029-07', typeExpiration, '07/29'],
  ['2029-07-31', typeExpiration, '07/29'],
])('takes %j, pasted or filled in', (text, typist, result) => {
  // Both have to end alike: an edit without an `inputType` does not count as a deletion.
  for (const inputType of ['insertFromPaste', undefined]) {
    expect(edited(typist, `${text}|`, inputType)).toBe(`${result}|`);
  }
});
