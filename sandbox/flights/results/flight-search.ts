import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import type { Member } from '../../account/member.ts';
import type { Airport } from '../../core/airports.ts';
import { day } from '../../core/days.ts';
import { dayAfter } from '../../core/local-time.ts';
import type { Cabin } from '../aircraft.ts';
import { DAYS_AROUND, type Authorization } from '../business/authorizations.ts';
import type { Program } from '../benefits.ts';
import type { Journey } from '../connections.ts';
import type { Passenger } from '../passengers.ts';
import type { Reservation } from '../reservations/reservations.ts';

export type SearchTool = 'ticketing' | 'listing' | 'cobus' | 'check_loads';

/** A seat for sure ("positive space"), or one that is left at the gate ("space available"). */
export type Entitlement = 'PS' | 'SA';

/** Flights that somebody has chosen, and the seats on them. */
export interface Choice {
  journey: Journey;
  cabin: Cabin;
  entitlement: Entitlement;
}

/** One way of a trip. */
export interface Segment {
  from: Airport;
  to: Airport;
  /** On which its flights are looked for. */
  day: string;
  /** When they may leave at the earliest and at the latest: "05:00", "11:59". */
  window: readonly [string, string];
  chosen?: Choice;
  /** The way of a changed ticket whose flights it replaces, from 0. */
  replaces?: number;
}

/** What is searched for. */
export interface Wishes {
  member: Member;
  /** On whose benefits one flies: the member, who has invited them, or whom they send. */
  employee: Member;
  tool: SearchTool;
  segments: Segment[];
  /** Codes in capitals. Without any all airlines count. */
  airlines: string[];
  /** Minutes that one wants between two flights. */
  connection?: number;
  nonStop?: boolean;
  passengers: Passenger[];
  /** Under which the passengers fly. */
  program?: Program;
  /** Of a trip on company business. */
  authorization?: Authorization;
  /** What it is to replace. The flights of a ticket stay chosen until others are. */
  change?: Reservation;
}

export const ALL_DAY = ['00:00', '23:59'] as const;

/** Reservation systems count free seats up to nine. */
export const MOST_COUNTED = 9;

/** On which one flies as far as that is known. */
export const dayOf = ({ chosen, day }: Segment) => chosen?.journey[0].departure.day ?? day;

export class FlightSearch {
  /** 32 letters and digits. */
  readonly id = randomUUID().replaceAll('-', '');
  readonly wishes: Wishes;
  /** Whoever begins to change a ticket is warned once. */
  isWarned = false;
  /** The id of what has been booked. From then on there is nothing left to book. */
  booked?: string;

  constructor(wishes: Wishes) {
    this.wishes = wishes;
  }

  get changesTicket(): boolean {
    const { change } = this.wishes;
    return !!change && change.tool !== 'listing';
  }

  /** Where the app goes on: at the flights of a segment, counted from 1. */
  pathTo(segment: number): string {
    return `/flights/${this.wishes.tool}/searches/${this.id}/segments/${segment}/selections/new`;
  }

  get segments(): readonly Segment[] {
    return this.wishes.segments;
  }

  get choices(): Choice[] {
    return this.segments.flatMap(({ chosen }) => chosen ?? []);
  }

  /** What the pages show of its flights. */
  get display() {
    const { tool, program } = this.wishes;
    return {
      // Whoever lists or travels on business doesn't pay.
      fare: tool === 'ticketing',
      flightLoad: true,
      waitList: true,
      availableCount: program?.isConfirmedDiscount ? MOST_COUNTED : null,
    };
  }

  /** How far one can go from day to day. */
  get leeway() {
    return this.wishes.authorization ? { back: DAYS_AROUND, forward: DAYS_AROUND } : { back: 0, forward: 90 };
  }

  /** Whether one may look at the flights of that day. There is always a way back from beyond the last one. */
  canMove(index: number, wanted: string): boolean {
    const { back, forward } = this.leeway;
    const trip = this.wishes.authorization?.trips[index];
    const anchor = dayjs(trip?.departureDate ?? (index ? dayOf(this.segments[index - 1]) : day(0)));
    const limit = (days: number) => anchor.add(days, 'day').format('YYYY-MM-DD');
    return wanted < this.segments[index].day ? wanted >= limit(-back) : wanted <= limit(forward);
  }

  move(index: number, wanted: string): void {
    this.segments[index].day = wanted;
    this.moveLater(index, wanted);
  }

  /** Whoever chooses again goes on from there, unless it is a ticket that changes. */
  choose(index: number, choice: Choice): void {
    this.segments[index].chosen = choice;
    if (!this.changesTicket) for (const later of this.segments.slice(index + 1)) delete later.chosen;
    this.moveLater(index, choice.journey[0].departure.day);
  }

  /** None begins before the one before it. */
  private moveLater(index: number, day: string): void {
    let before = day;
    for (const later of this.segments.slice(index + 1)) {
      if (!later.chosen && later.day < before) later.day = dayAfter(before);
      before = dayOf(later);
    }
  }
}
