import {
  ChangeDetectorRef,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { nextRest } from '@app/core/background/page-in-front.service';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CheckoutPassenger, isComplete, passengerForm, PassengerValues } from './passenger-fields';
import { PassengerComponent } from './passenger.component';

/** Asks for what the airline has to know of each passenger. */
@Component({
  selector: 'orvo-flight-passengers',
  imports: [DialogueHeaderComponent, PAGE_PARTS, PassengerComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './flight-passengers.component.html',
  // On a wide screen the dialogue has its height from the start.
  styles: '.growing { min-height: 100vh }',
})
export class FlightPassengersComponent implements OnInit {
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Those who fly. */
  readonly passengers = input.required<CheckoutPassenger[]>();

  /** What was entered, by the ids of the passengers. */
  readonly dismiss = dismissal<Record<string, PassengerValues>>();

  /** By the same ids. */
  protected readonly forms = computed(
    () =>
      new FormGroup(
        Object.fromEntries(
          this.passengers().map((passenger) => [passenger.record.passengerId, passengerForm(passenger)]),
        ),
      ),
  );

  /** How many of them show: a slow phone needs its time for each, and the first can be filled in meanwhile. */
  protected readonly drawn = signal(1);

  async ngOnInit(): Promise<void> {
    while (this.drawn() < this.passengers().length) {
      await nextRest();
      this.drawn.update((count) => count + 1);
    }
  }

  protected async submit(): Promise<void> {
    const forms = this.forms();
    if (isComplete(forms)) return void this.dismiss(forms.getRawValue());
    this.drawn.set(this.passengers().length);
    this.changeDetector.detectChanges();
    // The kit draws a new field a moment later: before, it can't take the focus.
    await Promise.all(
      [...this.element.querySelectorAll('ion-input')].map((field) => field.getInputElement()),
    );
    showMistakes(forms, this.element);
  }
}
