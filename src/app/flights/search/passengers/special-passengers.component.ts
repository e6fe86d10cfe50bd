import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  BuddyHistoryEntry,
  ListingTraveler,
  Relation,
  SpecialPassengersConfig,
  SpecialPassengerSection,
} from '../flight-search.model';
import { SearchForm } from '../search-form';
import { BuddiesComponent } from './buddies.component';

const buddies = ['BP', 'FT', 'BU'];

/** Who comes along by name: those of one section of a staff ticket, or without a section all of a listing. */
@Component({
  selector: 'orvo-special-passengers',
  imports: [BuddiesComponent, TranslatePipe],
  templateUrl: './special-passengers.component.html',
  styles: `
    small {
      display: block;
      color: var(--orvo-text-2);
      font: var(--orvo-type-small);
    }
  `,
})
export class SpecialPassengersComponent {
  readonly parentForm = input.required<SearchForm>();
  readonly specialPassenger = input<SpecialPassengerSection>();
  readonly specialPassengersConfig = input<SpecialPassengersConfig>();
  /** For listings, like the next two. */
  readonly relationships = input<Relation[]>([]);
  /** How many may come along. */
  readonly count = input(0);
  readonly otherTravelers = input<ListingTraveler[]>([]);

  private readonly isBuddySection = computed(() =>
    buddies.includes(this.specialPassenger()?.passengerType ?? ''),
  );
  /** Those of buddies, for each way to travel that has some left. */
  protected readonly remainingPasses = computed(() => {
    const passes = this.specialPassengersConfig();
    if (!this.isBuddySection() || !passes) return [];
    return [
      { left: passes.remainingBuddyPasses, travel: '' },
      { left: passes.remainingBuddyPassesSA, travel: 'space_available' },
      { left: passes.remainingBuddyPassesPS, travel: 'positive_space' },
    ].filter(({ left }) => left);
  });
  /** Buddies travel on passes: there may be none left, but the airline has to have them. */
  protected readonly limit = computed(() => {
    const hasPasses =
      this.remainingPasses().length > 0 ||
      typeof this.specialPassengersConfig()?.remainingBuddyPassesPS === 'number';
    return this.isBuddySection() && !hasPasses ? 0 : (this.specialPassenger()?.count ?? 0);
  });
  protected readonly buddyHistory = computed(() =>
    this.isBuddySection() ? this.specialPassengersConfig()?.buddyHistory : [],
  );
  protected readonly listedBefore = computed(() =>
    this.otherTravelers().map(
      ({ id, firstName, middleName, lastName, relationshipId }): BuddyHistoryEntry => ({
        passenger_id: id,
        first_name: firstName,
        middle_name: middleName,
        last_name: lastName,
        relationshipId,
      }),
    ),
  );
}
