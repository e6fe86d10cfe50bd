/*
 * Shows the types of a trip as tabs and writes a tapped one into the type_of_trip control of the
 * search form. The active tab is read back from that control, so a choice goes through the form
 * and returns from there. With the tool key 'cobus' the authorization decides instead, and the
 * control has no say in which tab is active.
 */
import { Component, computed, input } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { _, TranslatePipe } from '@ngx-translate/core';
import { controlValue } from '@app/core/forms/control-value';
import { CobusAuthorizationInfo, ToolKey, TripType } from '../flight-search.model';
import { SearchForm } from '../search-form';

const names: Record<TripType, string> = {
  OW: _('flights.type_of_trip.OW'),
  RT: _('flights.type_of_trip.RT'),
  MC: _('flights.type_of_trip.MC'),
};

/** The tabs of a flight search. They stand in a toolbar of the page's header. */
@Component({
  selector: 'type-of-trip',
  imports: [IonLabel, IonSegment, IonSegmentButton, TranslatePipe],
  template: `
    <ion-segment [value]="tabActive()" (ionChange)="choose($any($event.detail.value))">
      @for (type of typeOfTripOptions(); track type) {
        <ion-segment-button [value]="type" [disabled]="isClosed(type)">
          <ion-label>{{ names[type] | translate }}</ion-label>
        </ion-segment-button>
      }
    </ion-segment>
  `,
})
export class TypeOfTripComponent {
  readonly form = input.required<SearchForm>();
  readonly toolKey = input.required<ToolKey>();
  readonly authorization = input<CobusAuthorizationInfo>();

  protected readonly names = names;
  private readonly chosen = controlValue(() => this.form().controls.type_of_trip);
  /** Company business has none until its authorization has come. */
  protected readonly tabActive = computed(() =>
    this.toolKey() === 'cobus' ? this.authorization()?.tripType : this.chosen(),
  );
  protected readonly typeOfTripOptions = computed<TripType[]>(() =>
    this.toolKey() === 'cobus' ? ['OW', 'RT', 'MC'] : ['OW', 'RT'],
  );

  /** An authorization leaves no choice. */
  protected isClosed(type: TripType): boolean {
    // Until the authorization is there, tabActive() is undefined and equals no type, so all three
    // tabs are closed. With one for 'RT', 'OW' and 'MC' are closed.
    return this.toolKey() === 'cobus' && this.tabActive() !== type;
  }

  protected choose(type: TripType): void {
    const { type_of_trip } = this.form().controls;
    // Setting the value that is already there would mark the form dirty and notify its listeners
    // though nothing changed.
    if (type_of_trip.value === type) return;
    // Comes before the value, so that listeners to the value already find the control dirty.
    type_of_trip.markAsDirty();
    type_of_trip.setValue(type);
  }
}
