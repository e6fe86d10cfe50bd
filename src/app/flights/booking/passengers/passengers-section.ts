/*
 * Keeps what was entered for the passengers of a booking and combines it with the records of the
 * page. The page info and the entered values feed the passengers signal, from which validity and
 * the display name are derived. Editing opens a dialogue with those who fly and merges its answer
 * by passenger id, so a reloaded page keeps the entries. Subclasses decide which fields are asked,
 * which email applies and who flies.
 */
import { computed, inject, signal } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PassengerRecord } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { CheckoutSection } from '../strategy/checkout-section';
import {
  CheckoutPassenger,
  isComplete,
  passengerForm,
  PassengerFields,
  PassengerValues,
} from './passenger-fields';

const loadDetails = () => import('./flight-passengers.component').then((m) => m.FlightPassengersComponent);

/** Who travels. What was entered of them stands here alone: the dialogues show it, and the request reads it. */
export abstract class PassengersSection<Passenger extends PassengerRecord> implements CheckoutSection {
  private readonly dialogues = inject(DialogueService);
  protected readonly bookingPage = inject(BookingPageService);
  /** By their ids. */
  private readonly entered = signal<Record<string, PassengerValues>>({});

  /**
   * Highest id first, so '10' comes before '9'. The copy matters because sort works in place and
   * would reorder the array inside the page info.
   */
  readonly passengers = computed(() =>
    [...(this.bookingPage.info()?.passengers ?? [])]
      .sort((one, other) => compare(other.passengerId, one.passengerId))
      .map((record) => this.passengerOf(record as Passenger)),
  );
  /**
   * Builds a throwaway form per flying passenger just to run the validators; with no passengers at
   * all this is true.
   */
  readonly isValid = computed(() =>
    this.passengers().every(
      (passenger) => !this.isFlying(passenger.record) || isComplete(passengerForm(passenger)),
    ),
  );

  /** Of whoever travels alone. */
  readonly name = computed(() => {
    const [first, ...others] = this.passengers();
    return first && !others.length ? `${first.record.firstName} ${first.record.lastName}` : undefined;
  });

  constructor() {
    // The computed signals must not be read in here: fieldsOf may use fields of a subclass, which
    // are set after this constructor returns.
    inject(BackgroundService).fetchAhead(loadDetails);
  }

  abstract export(): object;

  /** What is asked of somebody, with what is known already. */
  protected abstract fieldsOf(record: Passenger): PassengerFields;

  protected abstract emailOf(record: Passenger): string;

  /** On a listing somebody may stay behind. */
  abstract isFlying(record: Passenger): boolean;

  /** Opens their details. */
  async edit(): Promise<void> {
    const entered = await this.dialogues.open(loadDetails(), {
      heading: _('flights.passenger_details'),
      inputs: { passengers: this.passengers().filter(({ record }) => this.isFlying(record)) },
    });
    if (entered) this.enter(entered);
  }

  /** Takes over what a dialogue has confirmed, by the ids of the passengers. */
  enter(values: Record<string, PassengerValues>): void {
    this.entered.update((entered) => {
      // Merges field by field: a middle name entered earlier for '2' survives a later answer that
      // holds just a birth date.
      const joined = Object.entries(values).map(([id, newer]) => [id, { ...entered[id], ...newer }]);
      return { ...entered, ...Object.fromEntries(joined) };
    });
  }

  private passengerOf(record: Passenger): CheckoutPassenger<Passenger> {
    const fields = this.fieldsOf(record);
    const known = Object.entries(fields).map(([name, { start }]) => [name, start ?? '']);
    // Later spreads win, so an entered value, even an empty one, replaces what the record
    // supplied.
    return {
      record,
      fields,
      values: {
        email: this.emailOf(record),
        ...Object.fromEntries(known),
        ...this.entered()[record.passengerId],
      },
    };
  }
}

const compare = (one: string | number, other: string | number) =>
  String(one).localeCompare(String(other), 'en', { numeric: true });
