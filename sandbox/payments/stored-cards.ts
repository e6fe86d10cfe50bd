/*
 * Keeps each member's payment cards in memory and gives some sample members cards at construction.
 * Adding a card compares a keyed hash of its number with those of the member's other cards, so the
 * card itself holds only the last four digits. Changing, preferring and removing all go through
 * the lookup by token, which throws a 404 refusal before anything is altered. Card objects are
 * edited in place, while adding and removing put a new array in the map.
 */
import { createHmac, randomBytes } from 'node:crypto';
import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day, moment } from '../core/days.ts';
import { Refusal } from '../server/refusal.ts';

export const cardTypes = ['amex', 'visa', 'mc', 'disc', 'diners'] as const;
type CardType = (typeof cardTypes)[number];

/** What changes while the number stays. */
export interface CardDetails {
  first_name: string;
  last_name: string;
  address: string;
  city: string;
  state: string;
  country: string;
  zip: string;
  /** "YYYY-MM" or "YYYY-MM-DD" */
  expiration_date: string;
}

export interface StoredCard extends CardDetails {
  token: string;
  payment_method_id: CardType;
  /** The last four digits. */
  card_number: string;
  preferred: '1' | '0';
  is_business: '1' | '';
  /** The owner's `orvo_user_id`: a corporate card may be somebody else's. */
  idMembers: number;
  alias: string;
  created_at: string;
  updated_at: string;
  deleted_at: string;
}

/** What members may pay with. Of a number only its end is kept, and a mark by which the same one is known again. */
export class StoredCards {
  private readonly cards = new Map<Member, readonly StoredCard[]>();
  /**
   * Keyed by the card object itself, so the mark never shows among the card's fields and can go
   * when the card does. A card must therefore be edited in place: a copy put in its stead would
   * have no mark, and its number could be added twice.
   */
  private readonly marks = new WeakMap<StoredCard, string>();
  /**
   * Drawn anew for each instance, so marks can be compared only within one.
   */
  private readonly secret = randomBytes(32);
  private lastId = 0;

  constructor({ sample }: Members) {
    const { ordinary, callCenter, paysInEuros, paysInEurosByVisa, livesAbroad, nearGoal } = sample;
    // The first card added becomes the preferred one, so the order of these calls matters.
    this.add(ordinary, 'visa', '4012888888881881', sampleDetails(ordinary, day(800)));
    this.add(ordinary, 'mc', '5555555555554444', sampleDetails(ordinary, day(-60)));
    const corporate = sampleDetails(callCenter, day(-200));
    this.add(ordinary, 'amex', '371449635398431', corporate, { isBusiness: true, owner: callCenter });
    this.add(paysInEuros, 'amex', '378282246310005', sampleDetails(paysInEuros, day(500)));
    // These members share a number with the first one. That is no duplicate, because marks are
    // compared within one member's cards only.
    for (const member of [paysInEurosByVisa, livesAbroad, nearGoal]) {
      this.add(member, 'visa', '4012888888881881', sampleDetails(member, day(600)));
    }
  }

  of(member: Member): readonly StoredCard[] {
    return this.cards.get(member) ?? [];
  }

  find(member: Member, token: string): StoredCard {
    const card = this.of(member).find((candidate) => candidate.token === token);
    if (!card)
      throw new Refusal({ error_code: 'NotFound', error_description: 'There is no such card.' }, 404);
    return card;
  }

  add(
    member: Member,
    payment_method_id: CardType,
    number: string,
    details: CardDetails,
    { isBusiness = false, owner = member } = {},
  ): void {
    // A member without cards gets an empty list here, so the first card needs no special case.
    const cards = this.of(member);
    const mark = createHmac('sha256', this.secret).update(number).digest('hex');
    if (cards.some((card) => this.marks.get(card) === mark)) {
      throw new Refusal({ error_code: 'CardExists', error_description: 'The card is duplicated.' });
    }
    // The details are spread first, so the fields below win over them. The counter runs across all
    // members and never goes back: the first card of all is Vq-1-tRk7 and ends in 1881, and a
    // removed card's token is not given out again.
    const card: StoredCard = {
      ...details,
      token: `Vq-${++this.lastId}-tRk7`,
      payment_method_id,
      card_number: number.slice(-4),
      preferred: cards.length ? '0' : '1',
      is_business: isBusiness ? '1' : '',
      idMembers: owner.record.member.orvo_user_id,
      alias: '',
      created_at: moment(0),
      updated_at: moment(0),
      deleted_at: '',
    };
    this.marks.set(card, mark);
    this.cards.set(member, [...cards, card]);
  }

  change(member: Member, token: string, details: CardDetails): void {
    // The same object stays in the list, so its token, its mark and its preferred flag outlive the
    // change.
    Object.assign(this.find(member, token), details, { updated_at: moment(0) });
  }

  prefer(member: Member, token: string): void {
    // Looked up before the loop, so an unknown token throws while the old preference still stands.
    const preferred = this.find(member, token);
    for (const card of this.of(member)) card.preferred = card === preferred ? '1' : '0';
  }

  remove(member: Member, token: string): void {
    const removed = this.find(member, token);
    // A list handed out earlier still holds the card, as filter makes a new one. The number may be
    // added again afterwards, since only cards in the current list are compared.
    this.cards.set(
      member,
      this.of(member).filter((card) => card !== removed),
    );
  }
}

/**
 * The fallbacks use ||, so an empty string in the account is replaced too, not just a missing
 * value. The country has no fallback.
 */
const sampleDetails = ({ record: { account } }: Member, expiration_date: string): CardDetails => ({
  first_name: account.firstName,
  last_name: account.lastName,
  address: account.address || '40 Quay Road',
  city: account.city || 'Boston',
  state: account.state || 'MA',
  country: account.country,
  zip: account.zip || '02210',
  expiration_date,
});
