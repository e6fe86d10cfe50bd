import { caretIn, digitsOf, Edit, Typist } from '@app/core/forms/typist.directive';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';

/** The longest there are. */
const NUMBER_LENGTH = 19;

export const typeCardNumber: Typist = (edit) => {
  const digits = digitsOf(edit.text);
  const { mask } = CreditCardHelper.getCreditCardType(digits);
  const length = mask.at(-1)?.[1] ?? NUMBER_LENGTH;
  if (digits.length > length && isInside(edit)) return typeCardNumber(withoutLastCharacter(edit));

  const text = mask.length
    ? mask
        .map(([start, end]) => digits.slice(start, end))
        .join(' ')
        .trimEnd()
    : digits.slice(0, length);
  return { text, caret: caretIn(text, edit) };
};

/** As MM/YY. */
export const typeExpiration: Typist = (edit) => {
  const { text, caret, inputType = '' } = edit;
  // As computers write it: 2029-07.
  const [, fullYear, itsMonth] = /^\s*(20\d\d)\D+(\d\d?)\b/.exec(text) ?? [];
  if (fullYear) return typeExpiration({ text: `${itsMonth}/${fullYear}`, caret: text.length });

  const [, typedMonth, rest] = /^\s*(\d{0,2})(.*)/.exec(text) ?? ['', '', ''];
  const year = digitsOf(rest);
  const isLongYear = year.startsWith('20');
  if (year.length > 2 && !isLongYear && isInside(edit)) return typeExpiration(withoutLastCharacter(edit));

  // A lone digit is a whole month when no second one can follow, or when the member has gone on.
  const isDeletion = inputType.startsWith('delete');
  const isWhole = caret > text.length - rest.length || (typedMonth > '1' && !isDeletion);
  const month = typedMonth.length === 1 && isWhole ? `0${typedMonth}` : typedMonth;
  const slash = year || (month.length === 2 && !isDeletion) ? '/' : '';
  const written = `${month}${slash}${isLongYear ? shortened(year) : year.slice(0, 2)}`;
  return { text: written, caret: caretIn(written, edit) };
};

/** A code's length depends on the card; the form checks it. */
export const typeSecurityCode: Typist = (edit) => {
  const text = digitsOf(edit.text).slice(0, 4);
  return { text, caret: caretIn(text, edit) };
};

/** Whoever writes "2029" passes "20" and "202" on the way. */
function shortened(year: string): string {
  return year.length < 4 ? year : year.slice(2, 4);
}

/** A full field takes no more in its middle: otherwise digits would fall off its end. */
function withoutLastCharacter({ text, caret, inputType }: Edit): Edit {
  return { text: text.slice(0, caret - 1) + text.slice(caret), caret: caret - 1, inputType };
}

function isInside({ text, caret, inputType = '' }: Edit): boolean {
  return caret > 0 && !inputType.startsWith('delete') && /\d/.test(text.slice(caret));
}
