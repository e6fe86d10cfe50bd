/*
 * Lets the member edit, add or delete one traveler, with segments for the record, the passport and
 * the access to flights. `ngOnInit` keeps the list's answer as `before`, then either loads the
 * traveler or starts an empty one; both ways end in `show`, which fills `details` with the form
 * and its config. `save` checks the form and then the passport, and merges them over the record as
 * it was read. Saving and deleting both pass through the private `change`, which closes the
 * dialogue only on success. The list must have its answer before the dialogue opens.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  OnInit,
  Signal,
  signal,
  viewChild,
} from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Store } from '@ngrx/store';
import { _, translate, TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { selectCanInviteTravelers } from '@app/account/member/can-invite-travelers.selectors';
import {
  EligibleTraveler,
  EligibleTravelerResponse,
  EligibleTravelersResponse,
} from '@app/account/member/eligible-traveler.model';
import { FieldConfig, ProfileFieldConfig } from '@app/account/member/profile.model';
import { ProfileService } from '@app/account/member/profile.service';
import { TravelerStatus } from '@app/account/member/traveler-status.model';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { followControl } from '@app/core/forms/control-value';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { Choice } from '@app/core/forms/pick-list.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { asFailedResponse, FailedResponse, reasonOf } from '@app/core/http/failed-response';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ConfiguredFieldsComponent } from '../configured-fields/configured-fields.component';
import { ConfiguredField, ConfiguredForm, configuredForm } from '../configured-fields/configured-form';
import { PassportFormComponent } from '../passport/passport-form.component';
import { EligibleTravelerFlightAccessComponent } from './eligible-traveler-flight-access.component';
import { EligibleTravelerList } from './eligible-traveler-list.service';
import { InputsSkeletonComponent } from './inputs-skeleton.component';

/**
 * What the three name fields have in common. `satisfies` checks it against the type while `kind`
 * stays the literal 'text', which the fields below need when they spread it.
 */
const ofName = {
  kind: 'text',
  isName: true,
  rules: [CustomValidators.textName],
} satisfies Partial<ConfiguredField>;

/** As they stand on the screen. */
const groups: ConfiguredField[][] = [
  [
    { ...ofName, name: 'firstName', label: _('first_name') },
    { ...ofName, name: 'middleName', label: _('middle_name') },
    { ...ofName, name: 'lastName', label: _('last_name') },
  ],
  [
    { kind: 'select', name: 'relationshipId', label: _('relationship') },
    { kind: 'select', name: 'student', label: _('student') },
    { kind: 'birthday', name: 'birthDate', label: _('birthdate') },
    { kind: 'select', name: 'gender', label: _('gender') },
  ],
  [
    {
      kind: 'text',
      name: 'knownTravelerNumber',
      label: _('known_traveler_number'),
      rules: [CustomValidators.textWithoutBlankSpaces, CustomValidators.text],
    },
    { kind: 'toggle', name: 'isBasicGroup', label: _('grupo_basico') },
    { kind: 'text', name: 'fqtvNumber', label: _('fqtv_number'), rules: [CustomValidators.text] },
  ],
];

/**
 * Undefined as a whole until `show` has run, and replaced as a whole, so that form, config and
 * record belong together.
 */
interface Details {
  /** As it was read. A new one holds nothing. */
  traveler: Partial<EligibleTraveler>;
  /**
   * As `shownConfig` has adapted it, not as the API sent it.
   */
  config: ProfileFieldConfig;
  form: ConfiguredForm;
  relationships: Choice[];
}

/**
 * The API's answer for one traveler, loosened so that an empty `traveler` fits too. A new one can
 * then take the same way through `show` as one that was read.
 */
type TravelerRecord = Omit<EligibleTravelerResponse, 'traveler'> & Pick<Details, 'traveler'>;

type Segment = 'traveler' | 'passport' | 'flightAccess';

/** One traveler of the member's list, or a new one. It closes once the API has what was changed. */
@Component({
  selector: 'eligible-traveler',
  imports: [
    ConfiguredFieldsComponent,
    DialogueHeaderComponent,
    EligibleTravelerFlightAccessComponent,
    InputsSkeletonComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    PAGE_PARTS,
    PassportFormComponent,
    TranslatePipe,
  ],
  templateUrl: './eligible-traveler-modal.component.html',
  // Large type needs the room of the shorter words.
  styles: `
    ion-segment {
      grid-auto-columns: auto;
      justify-content: stretch;
    }

    ion-segment-button {
      min-width: min-content;
    }

    @media (min-width: 768px) {
      .header-rows {
        padding-inline: var(--orvo-margin);
      }
    }
  `,
})
export class EligibleTravelerModalComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly profileService = inject(ProfileService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly injector = inject(Injector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly canInvite = this.store.selectSignal(selectCanInviteTravelers);

  readonly list = input.required<EligibleTravelerList>();
  /** Empty for a new one. */
  readonly travelerId = input.required<string>();
  /** Whether the member's airline has the basic group. */
  readonly hasBasicGroup = input.required<boolean>();
  readonly dismiss = dismissal();

  protected readonly groups = groups;
  protected readonly segment = signal<Segment>('traveler');
  protected readonly details = signal<Details | undefined>(undefined);
  /**
   * Cleared at the start of each `load`, so it stands only while the latest attempt has failed.
   */
  protected readonly failure = signal<FailedResponse | undefined>(undefined);
  protected readonly reason = computed(() => reasonOf(this.failure()?.error));
  /**
   * The translations hold a list under this key, not a text. The cast says so to the compiler, but
   * nothing checks it at run time.
   */
  private readonly genders = translate('genders') as Signal<Choice[]>;
  private readonly studentOptions = translate('student_options') as Signal<Record<string, string>>;
  /**
   * The keys are the names of the `select` fields in `groups`. Relationships come with the record
   * and are empty until it is there; the other two come from the translations.
   */
  protected readonly choices = computed(() => ({
    relationshipId: this.details()?.relationships ?? [],
    // The API has it in the member's language.
    student: Object.values(this.studentOptions()).map((value) => ({ value, label: value })),
    gender: this.genders(),
  }));
  /**
   * False as long as there is no form.
   */
  protected readonly isValid = followControl(
    () => this.details()?.form,
    (form) => !!form?.valid,
  );
  /** The list tells how far the access has got while this is open. */
  private readonly listed = computed(() =>
    this.list()
      .answer()
      ?.travelers.find(({ id }) => id === this.travelerId()),
  );
  /**
   * Read from the list and not from the loaded record, so it follows when the list is fetched
   * again. Without an entry there, as with a new traveler, it is false.
   */
  protected readonly mayHaveAccess = computed(
    () =>
      this.canInvite() &&
      !!this.listed()?.eligibleForTravelerProgram &&
      this.listed()?.travelerStatus === TravelerStatus.ACTIVE,
  );

  /**
   * Being required, this throws when read without the passport form in the view. `save` reads it
   * whatever segment is chosen, so the template has to keep the form rendered.
   */
  private readonly passport = viewChild.required(PassportFormComponent);
  /** The list as it was when this was opened. */
  protected before!: EligibleTravelersResponse;

  constructor() {
    // Loads again only after a failure: a traveler who is already shown may have been edited, and
    // `show` would build a new form over those entries.
    onNetworkReturn(() => {
      if (this.failure()) void this.load();
    });
  }

  ngOnInit(): void {
    // A fixed copy of the reference, because the list's own answer is replaced when it is fetched
    // again. `save` needs the earlier ids for comparison.
    this.before = this.list().answer()!;
    // A new traveler needs no request: config and relationships are taken from the list's answer.
    if (this.travelerId()) void this.load();
    else this.show({ ...this.before, traveler: {} });
  }

  protected async load(): Promise<void> {
    this.failure.set(undefined);
    // The rejection is turned into a value, so success and failure arrive in one variable and are
    // told apart by the key 'error'.
    const answer = await firstValueFrom(this.profileService.getTraveler(this.travelerId())).catch(
      asFailedResponse,
    );
    if ('error' in answer) this.failure.set(answer);
    else this.show(answer);
  }

  /**
   * Only one kind of mistake is shown at a time, those of the traveler form first. A passport that
   * wasn't touched neither blocks saving nor gets into the request.
   */
  protected async save(): Promise<void> {
    const { form, traveler } = this.details()!;
    const passport = this.passport();
    // Nobody has to fill in a passport.
    const isPassportEdited = passport.isEdited();
    if (!form.valid) return this.lead('traveler', () => showMistakes(form, this.element));
    if (isPassportEdited && !passport.isValid()) return this.lead('passport', () => passport.touchForms());

    // Later parts win. A record with the first name "Ida" and a form with "Eda" give "Eda", while
    // what the form doesn't hold stays as it was read. Angular leaves disabled controls out of
    // `value`, so theirs come from the record too.
    const edited = {
      ...traveler,
      ...form.value,
      ...(isPassportEdited && passport.value()),
    } as EligibleTraveler;
    const { id, idMembers } = this.account() ?? {};
    // The second id serves only if the first is null or undefined.
    const ofMember = { ...edited, employeeId: id ?? idMembers };
    const travelerId = this.travelerId();
    if (!travelerId) {
      // A new traveler has no id to look for, so a lost answer is settled by comparison: with '1'
      // and '2' known before, a '3' in the list means that it was created.
      const known = this.before.travelers.map((other) => other.id);
      await this.change([this.profileService.newTraveler(ofMember)], ({ travelers }) =>
        travelers.some((other) => !known.includes(other.id)),
      );
    } else {
      // The group goes in a request of its own, beside the first, and only during open enrollment,
      // the same condition under which `shownConfig` lets the toggle be enabled.
      const hasGroup = this.hasBasicGroup() && this.before.is_in_open_enrollment;
      // No `isDone` is given for an update, so after a lost answer the member is told that the
      // outcome is unknown.
      await this.change([
        this.profileService.updateTraveler(travelerId, ofMember),
        ...(hasGroup ? [this.profileService.updateTravelerGroup(edited)] : []),
      ]);
    }
  }

  protected async delete(): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('confirmation_modal.title'),
      message: _('unavailable_undone_action'),
      no: _('no'),
      yes: _('yes'),
    });
    if (!isSure) return;
    const travelerId = this.travelerId();
    // Here the list can settle a lost answer: the deletion has happened if the id is gone from it.
    await this.change(
      [this.profileService.deleteTraveler(travelerId)],
      ({ travelers }) => !travelers.some(({ id }) => id === travelerId),
    );
  }

  /**
   * Takes whatever `attempt` takes and passes it on. Unless the change is done the dialogue stays
   * open, with the entries kept for another try.
   */
  private async change(...change: Parameters<EligibleTravelerList['attempt']>): Promise<void> {
    if (await this.list().change(() => this.list().attempt(...change))) await this.dismiss();
  }

  private show({ traveler, config, relationships }: TravelerRecord): void {
    // Adapted before the form is built, so that the form and the fields shown follow the same
    // config.
    const shown = this.shownConfig(config);
    this.details.set({
      traveler,
      config: shown,
      form: configuredForm(groups.flat(), shown, traveler),
      relationships: relationships.map(({ id, description }) => ({ value: id, label: description })),
    });
  }

  /** Who somebody is always shows. */
  private shownConfig(config: ProfileFieldConfig): ProfileFieldConfig {
    const always = ['firstName', 'middleName', 'lastName', 'birthDate'];
    // For the basic group the airline and open enrollment can only narrow what the config allows.
    // For the names and the birthday `show` is forced: a config that hides `birthDate` still shows
    // it, while `enabled` and `required` stay as they came.
    const shown = (name: string, { show, enabled, required }: FieldConfig): FieldConfig =>
      name === 'isBasicGroup'
        ? {
            show: show && this.hasBasicGroup(),
            enabled: enabled && this.before.is_in_open_enrollment,
            required,
          }
        : { show: show || always.includes(name), enabled, required };
    // Builds a new object. For a new traveler the config belongs to the list's answer, which must
    // not be changed from here.
    return Object.fromEntries(Object.entries(config).map(([name, field]) => [name, shown(name, field)]));
  }

  /** What has to be mended comes into view. */
  private lead(segment: Segment, showMistakes: () => void): void {
    // The segment changes first and the mistakes wait for the next render, when its fields are in
    // view. The injector has to be passed along because this runs outside an injection context,
    // where `afterNextRender` would throw.
    this.segment.set(segment);
    afterNextRender(showMistakes, { injector: this.injector });
  }
}
