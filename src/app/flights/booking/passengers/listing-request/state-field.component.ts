/*
 * Shows a select of states whose choices follow the country in another form control. A country
 * value empties the list and resets the state control, then the choices for it are requested and
 * fill the list when they arrive. If there are none, NO_STATE becomes the one choice and the value
 * of the control.
 */
import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { startWith, switchMap } from 'rxjs';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { State, StateService } from '@app/search-inputs/places/state.service';
import { NO_STATE } from './listing-request';

/** A state of the country that another field holds. */
@Component({
  selector: 'orvo-state-field',
  imports: [ReactiveFormsModule, SelectFieldComponent],
  template: '<orvo-select-field [label]="label()" [choices]="choices()" [formControl]="state()" />',
})
export class StateFieldComponent implements OnInit {
  private readonly stateService = inject(StateService);
  private readonly destroyRef = inject(DestroyRef);

  /** A translation key. */
  readonly label = input.required<string>();
  readonly country = input.required<FormControl<string>>();
  readonly state = input.required<FormControl<string>>();

  private readonly states = signal<State[]>([]);
  protected readonly choices = computed(() =>
    this.states().map(({ code, name }) => ({ value: code, label: name })),
  );

  ngOnInit(): void {
    const [country, state] = [this.country(), this.state()];
    // What is on file counts only for its country, and comes back with that.
    const onFile = { country: country.value, state: state.value };
    // switchMap drops the request for the previous country, so a late answer cannot fill the list
    // of the next one.
    country.valueChanges
      .pipe(
        startWith(onFile.country),
        switchMap((code) => {
          this.states.set([]);
          // With 'US' and 'MA' on file, a change to 'CA' empties the state, and a change back to
          // 'US' restores 'MA'.
          state.setValue(code === onFile.country ? onFile.state : '');
          return this.stateService.getChoices(code);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((states) => {
        this.states.set(states.length ? states : [{ code: NO_STATE, name: NO_STATE }]);
        if (!states.length) state.setValue(NO_STATE);
      });
  }
}
