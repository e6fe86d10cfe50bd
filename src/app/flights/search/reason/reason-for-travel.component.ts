/*
 * Ties two form controls together: a change of the reason clears the airline and requests the
 * airlines of the new reason. The request state lives in one ReasonAirlines object, which the
 * dialogue receives as it is, so an open list follows answers and retries. A failed request shows
 * as an error on the airline control, and a refusal is also emitted to the parent. Notices for
 * certain reasons and airlines are shown as alerts along the way.
 */
import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  OnInit,
  output,
  Signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { _, translate, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { airplaneOutline, chevronForwardOutline, helpCircleOutline } from 'ionicons/icons';
import { distinctUntilChanged, skip, startWith } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { ApiError } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { AirlineOffer } from '@app/flights/airlines/airline-offer';
import { ListingFormConfig } from '../flight-search.model';
import { clearErrors, nameError, SearchForm } from '../search-form';
import { ReasonAirlines } from './reason-airlines';

/** What only some may choose. */
const notices: Record<string, string> = {
  PICMM: _('flights.check_reason_for_travel'),
  FACMM: _('flights.check_reason_for_travel'),
  DISP: _('flights.check_reason_for_travel_dispatch'),
};

const loadAirlines = () =>
  import('./transporting-airlines.component').then((m) => m.TransportingAirlinesComponent);

/** Why somebody travels, and the airline to list on: the reason decides which ones there are. */
@Component({
  selector: 'reason-for-travel-component',
  imports: [
    AirlineMarkComponent,
    FieldErrorComponent,
    IonIcon,
    IonSelect,
    IonSelectOption,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './reason-for-travel.component.html',
  styleUrl: './reason-for-travel.component.scss',
})
export class ReasonForTravelComponent implements OnInit {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  readonly form = input.required<SearchForm>();
  readonly formData = input.required<ListingFormConfig>();
  /** The API has refused to name the airlines of a reason. */
  readonly refused = output<ApiError | null>();

  private readonly names = translate('flights.travel_reason_options') as Signal<Record<string, string>>;
  private readonly airlineNotices = translate('flights.message_by_airline') as Signal<Record<string, string>>;
  /**
   * A name comes from the translations, then from the value of the option, then from the key: MOVE
   * with the value 'Moving' reads 'Moving' if it has no translation.
   */
  protected readonly reasons = computed(() =>
    (this.formData().config?.searchOption?.travelReasonOptions ?? []).map(({ key, value }) => ({
      key,
      name: this.names()[key] ?? value ?? key,
    })),
  );

  /**
   * Created in a field initializer because ReasonAirlines injects services itself. The first
   * argument supplies the airlines that are offered as long as no reason was chosen.
   */
  protected readonly airlines = new ReasonAirlines(new AirlineOffer(this.formData).airlines, (error) => {
    // A refusal is heard after a wait, and by then the component may have been destroyed.
    if (!this.destroyRef.destroyed) this.refused.emit(error);
  });
  private readonly chosenCodes = controlValue(() => this.form().controls.transporting_airline);
  /**
   * The control holds an array with one code. While the list is loading, or when it lacks the
   * code, the code itself serves as the name, so the row still shows the choice.
   */
  protected readonly chosen = computed(() => {
    const [code] = this.chosenCodes();
    const isChosen = ({ airlineCode }: { airlineCode: string }) =>
      airlineCode.toUpperCase() === code?.toUpperCase();
    return code && (this.airlines.list()?.find(isChosen) ?? { airlineCode: code, airlineName: code });
  });

  constructor() {
    addIcons({ airplaneOutline, chevronForwardOutline, helpCircleOutline });
    inject(BackgroundService).fetchAhead(loadAirlines);
    // Runs again when the form or the failure changes. Both are read before untracked, so that
    // signals read while the control is updated don't become further triggers.
    effect(() => {
      const form = this.form();
      const isMissing = !!this.airlines.failure();
      untracked(() => {
        // The error is set from outside the validators. Running them again in the other branch
        // replaces it, which is how it goes away once a request succeeds or a new one starts.
        if (isMissing) nameError(form, 'transporting_airline', _('flights.airlines_not_loaded'));
        else form.controls.transporting_airline.updateValueAndValidity();
      });
    });
  }

  /**
   * The form is a required input and can't be read in the constructor yet.
   */
  ngOnInit(): void {
    const { reason_for_travel: reason } = this.form().controls;
    // The current value goes first and is then skipped, so that a repeat of it is recognized as no
    // change. A form that starts with SAFAM and reports SAFAM again keeps its airline; PICMM
    // clears it.
    reason.valueChanges
      // Errors that come and go also count as changes.
      .pipe(startWith(reason.value), distinctUntilChanged(), skip(1), takeUntilDestroyed(this.destroyRef))
      .subscribe((chosen) => this.onReason(chosen));
  }

  protected async searchTransportingAirline(): Promise<void> {
    const form = this.form();
    clearErrors(form);
    // Does something only after a failure. It comes before the opening, so the list appears with
    // the new request already on its way.
    this.airlines.retry();
    const reason = this.reasons().find(({ key }) => key === form.value.reason_for_travel);
    // The list gets the object and not its current airlines, since these may arrive while it is
    // open.
    const airlineSelected = await this.dialogues.open(loadAirlines(), {
      heading: reason
        ? `${this.translate.instant(_('flights.choose_airline_for'))} ${reason.name}`
        : _('flights.select_airline'),
      inputs: { airlines: this.airlines, reason: reason?.name },
    });
    // Closed without a choice, the control keeps the airline it had.
    if (!airlineSelected) return;
    form.controls.transporting_airline.setValue([airlineSelected]);
    // Setting a value from code does not mark a control as dirty.
    form.controls.transporting_airline.markAsDirty();
    // An airline has a notice only if there is a text for it and the configuration lists its code;
    // either alone shows nothing.
    const notice = this.airlineNotices()[airlineSelected];
    const isShown = airlineSelected in (this.formData().config?.showMessageByAirline ?? {});
    if (notice && isShown) await this.tell(notice);
  }

  private onReason(reason: string): void {
    // Not awaited, so the airline is cleared and the request sent while the alert is still open.
    if (reason in notices) void this.tell(this.translate.instant(notices[reason]));
    // The airline was chosen from the list of the previous reason and may be missing from the
    // next.
    this.form().controls.transporting_airline.setValue('');
    this.airlines.load(reason);
  }

  /**
   * Expects text that is already translated, whereas the title is translated here.
   */
  private async tell(notice: string): Promise<void> {
    await this.alertHelper.showAlertOk(notice, this.translate.instant('notice'));
  }
}
