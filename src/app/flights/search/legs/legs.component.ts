import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  OnInit,
  output,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { controlValue, followControl } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { CobusAuthorizationInfo, SearchFormSettings, ToolKey } from '../flight-search.model';
import { SearchForm } from '../search-form';
import { LegComponent } from './leg.component';
import {
  BookingWindowLimits,
  changeBookingWindow,
  changeTypeOfTravel,
  firstLeg,
  keepWithin,
  legsOfAuthorization,
} from './legs';

/**
 * From where to where, and when. All of it can be chosen before the form data come, which only say how far ahead a
 * flight can be booked.
 */
@Component({
  selector: 'legs',
  imports: [FieldErrorComponent, LegComponent, TranslatePipe],
  template: `
    @for (leg of shownLegs(); track $index) {
      @if (typeOfTrip() === 'MC') {
        <h2>{{ 'destination' | translate }} {{ $index + 1 }}</h2>
      }
      <leg-component
        [control]="form().controls.legs"
        [segmentNumber]="$index"
        [typeOfTrip]="typeOfTrip()"
        [limits]="limits()"
        [toolKey]="toolKey()"
        [isCobusAuthorization]="!!authorization()"
        [showsMissing]="isTouched()"
        (searchActive)="legsUpdated.emit({ isAvailableSearch: true })"
      >
        @if ($last) {
          <orvo-field-error label="error" [control]="form().controls.legs" />
          <ng-content />
        }
      </leg-component>
    }
  `,
  styleUrl: './legs.component.scss',
})
export class LegsComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);

  readonly form = input.required<SearchForm>();
  readonly toolKey = input.required<ToolKey>();
  /** Of the form data, once they are there. */
  readonly settings = input<SearchFormSettings>();
  /** Of company business: only the days are left to choose. */
  readonly authorization = input<CobusAuthorizationInfo>();
  readonly isFlyAnywhere = input(false);

  /** All that an authorization leaves open is chosen: the search can start by itself. */
  readonly legsUpdated = output<{ isAvailableSearch: boolean }>();

  private readonly chosenType = controlValue(() => this.form().controls.type_of_trip);
  protected readonly typeOfTrip = computed(() => this.authorization()?.tripType ?? this.chosenType());
  private readonly isConfirmedDiscount = controlValue(() => this.form().controls.is_confirmed_discount);
  private readonly legs = controlValue(() => this.form().controls.legs);
  /** A round trip shows as one. */
  protected readonly shownLegs = computed(() => {
    const legs = this.legs() ?? [];
    return this.typeOfTrip() === 'MC' ? legs : legs.slice(0, 1);
  });
  protected readonly isTouched = followControl(
    () => this.form().controls.legs,
    ({ touched }) => touched,
  );

  protected readonly limits = computed(() => {
    const settings = this.settings();
    return settings
      ? changeBookingWindow(settings, this.toolKey(), this.isConfirmedDiscount(), this.authorization())
      : [];
  });

  constructor() {
    // Days that were chosen before the windows came. Those of another program leave the days as they are.
    const firstLimits = effect(() => {
      const limits = this.limits();
      if (!limits.length) return;
      firstLimits.destroy();
      untracked(() => this.keepWithin(limits));
    });
  }

  ngOnInit(): void {
    const { type_of_trip, legs } = this.form().controls;
    const authorization = this.authorization();
    if (!legs.value) {
      const all = authorization
        ? legsOfAuthorization(authorization)
        : changeTypeOfTravel([firstLeg(this.isFlyAnywhere())], type_of_trip.value, this.limits());
      legs.setValue(all);
    }
    type_of_trip.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((type) => {
      // Its legs are given.
      if (this.authorization()) return;
      legs.setValue(changeTypeOfTravel(legs.value ?? [firstLeg()], type, this.limits()));
    });
  }

  private keepWithin(limits: BookingWindowLimits): void {
    const { legs } = this.form().controls;
    const { errors } = legs;
    if (legs.value) legs.setValue(keepWithin(legs.value, limits));
    // Of the airports: they are still the same.
    legs.setErrors(errors);
  }
}
