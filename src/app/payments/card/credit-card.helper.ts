import { Injectable } from '@angular/core';
import { AbstractControl, ValidatorFn } from '@angular/forms';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { CardType, cardTypes, noCardType } from './card-types';

/** A kind of card that a booking takes, by its `short_code`. */
export interface AvailableCard {
  code: string;
}

/** The rules for payment cards. Its validators name the message in the error's `customError`. */
@Injectable({ providedIn: 'root' })
export class CreditCardHelper {
  /** The types that a booking takes when it names none. */
  static readonly ALLOWED_HOTEL_CARDS = ['amex', 'visa', 'mc'];
  static readonly NO_FOREIGN_CURRENCY_CARDS = ['amex'];

  /** Of the digits typed so far, without blanks. */
  static getCreditCardType(digits: string | null | undefined): CardType {
    return cardTypes.find(({ pattern }) => pattern.test(digits ?? '')) ?? noCardType;
  }

  static getCreditCardName(code: string): string {
    return cardTypes.find((type) => type.code === code)?.name ?? '';
  }

  /** A card is good through its last month, wherever its owner is. */
  static isExpired({ expiration_date }: Pick<StoredCard, 'expiration_date'>): boolean {
    if (!expiration_date) return false;
    const [year, month] = expiration_date.split('-');
    return isOver(Number(year), Number(month));
  }

  static isValidHotelCCType(digits: string): boolean {
    return CreditCardHelper.ALLOWED_HOTEL_CARDS.includes(CreditCardHelper.getCreditCardType(digits).code);
  }

  static validAndAllowedCC(digits: string, available: AvailableCard[]): boolean {
    if (!available.length) return CreditCardHelper.isValidHotelCCType(digits);
    const { short_code } = CreditCardHelper.getCreditCardType(digits);
    return available.some(({ code }) => code === short_code);
  }

  static acceptedCard(available: AvailableCard[] = []): ValidatorFn {
    return (control) => {
      const digits = withoutBlanks(control);
      if (!digits || CreditCardHelper.validAndAllowedCC(digits, available)) return null;
      const { name } = CreditCardHelper.getCreditCardType(digits);
      return { customError: name ? `${name} is not accepted` : 'Invalid card type' };
    };
  }

  static isForeignCurrencyCompatible(): ValidatorFn {
    return (control) => {
      const { code } = CreditCardHelper.getCreditCardType(withoutBlanks(control));
      return CreditCardHelper.NO_FOREIGN_CURRENCY_CARDS.includes(code)
        ? { customError: 'payment.invalid_foreign_currency_cc' }
        : null;
    };
  }

  /** For a control that holds MM/YY. */
  static expireDateValidator(): ValidatorFn {
    return ({ value }) => {
      const [, month, year] = /^(0[1-9]|1[0-2])\/(\d\d)$/.exec(value ?? '') ?? [];
      if (!month) return { customError: 'Date must be formatted "MM/YY"' };
      return isOver(2000 + Number(year), Number(month))
        ? { customError: 'Date must be in the future' }
        : null;
    };
  }

  static isForeignCurrencyBooking(currency: string | null | undefined): boolean {
    return !!currency && currency !== 'USD';
  }

  getCreditCardType(digits: string | null | undefined): CardType {
    return CreditCardHelper.getCreditCardType(digits);
  }
}

/** In local time. `month` counts from 1. */
function isOver(year: number, month: number): boolean {
  return new Date(year, month, 1).getTime() <= Date.now();
}

function withoutBlanks({ value }: AbstractControl): string {
  return String(value ?? '').replaceAll(/\s/g, '');
}
