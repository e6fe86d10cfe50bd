import { Component, EventEmitter, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import {
  ActionSheetController,
  IonApp,
  IonLabel,
  IonModal,
  IonRadio,
  IonRadioGroup,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonToggle,
} from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cardOutline } from 'ionicons/icons';
import { NEVER, Observable, of } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { RadioFieldComponent } from '@app/core/forms/radio-field.component';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { TextAreaComponent } from '@app/core/forms/text-area.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { CapitalLetterPipe } from '@app/core/widgets/capital-letter.pipe';
import { Conditions } from '@app/core/widgets/conditions.model';
import { CurrencySelectorComponent } from '@app/core/widgets/currency-selector.component';
import { FilterItem } from '@app/core/widgets/filter-item.model';
import { FilterMultiSelectComponent } from '@app/core/widgets/filter-multi-select.component';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { SimpleTextSkeletonComponent } from '@app/core/widgets/simple-text-skeleton.component';
import { StepperComponent } from '@app/core/widgets/stepper.component';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { TermsModalComponent } from '@app/core/widgets/terms-modal.component';
import { TextModalComponent } from '@app/core/widgets/text-modal.component';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { SeatLoadComponent } from '@app/flights/loads/seat-load.component';
import { CardsGalleryComponent } from './cards.component';
import { CheckoutGalleryComponent } from './checkout.component';
import { DatesGalleryComponent } from './dates.component';
import { ExtrasGalleryComponent } from './extras.component';
import { MapsGalleryComponent } from './maps.component';
import { OpenersComponent } from './openers.component';
import { PeopleGalleryComponent } from './people.component';
import { PlacesGalleryComponent } from './places.component';
import { RemoteCardsGalleryComponent } from './remote-cards.component';
import { RewardsGalleryComponent } from './rewards.component';
import { StoredCardsGalleryComponent } from './stored-cards.component';
import { TutorialsGalleryComponent } from './tutorials.component';

const longText = `<h2>Rate rules</h2>
  <p>Cancel until <b>two days</b> before you arrive and pay nothing. After that the first night is charged.</p>
  <ul><li>Check-in from 15:00</li><li>Bring your airline ID</li></ul>
  <p>Read more at <a href="https://example.com/a-very-long-address-that-has-no-blank-in-it">
  https://example.com/a-very-long-address-that-has-no-blank-in-it</a>.</p>`;

const filled = (value: string, ...validators: ValidatorFn[]) =>
  new FormControl(value, { nonNullable: true, validators });

@Component({
  selector: 'orvo-gallery',
  imports: [
    AvatarComponent,
    CapitalLetterPipe,
    CardsGalleryComponent,
    CheckoutGalleryComponent,
    CurrencySelectorComponent,
    DatesGalleryComponent,
    ExtrasGalleryComponent,
    FilterMultiSelectComponent,
    IonApp,
    IonLabel,
    IonModal,
    IonRadio,
    IonRadioGroup,
    IonSearchbar,
    IonSegment,
    IonSegmentButton,
    IonToggle,
    MapsGalleryComponent,
    NoContentComponent,
    OpenersComponent,
    PAGE_PARTS,
    PeopleGalleryComponent,
    PhoneFieldComponent,
    PlacesGalleryComponent,
    RatingComponent,
    ReactiveFormsModule,
    RemoteCardsGalleryComponent,
    RewardsGalleryComponent,
    SeatLoadComponent,
    RadioFieldComponent,
    SelectFieldComponent,
    SimpleTextSkeletonComponent,
    StoredCardsGalleryComponent,
    StepperComponent,
    SvgIconComponent,
    TextAreaComponent,
    TextFieldComponent,
    TogglePasswordInputComponent,
    TranslatePipe,
    TutorialsGalleryComponent,
    UcwordsPipe,
  ],
  templateUrl: './gallery.component.html',
  styleUrl: './gallery.component.css',
})
export class GalleryComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly actionSheetCtrl = inject(ActionSheetController);
  private readonly alertHelper = inject(AlertHelper);
  private readonly loadingHelper = inject(LoadingHelper);

  protected readonly colours = ['blue', 'red', 'cyan', 'green', 'orange', 'indigo', 'yellow'];
  protected readonly badges = ['success', 'warning', 'danger', 'secondary', 'tertiary', 'outline'];
  /** With three mistakes. */
  private readonly cardForm = new FormGroup({
    firstName: filled('Inês'),
    number: filled('4012 8888 8888 1881'),
    expiration: filled('3/2', Validators.minLength(5)),
    cvv: filled(''),
    city: filled('Boston'),
    state: filled('', Validators.required),
    email: filled('ines@', Validators.email),
  });
  protected readonly card = this.cardForm.controls;
  protected readonly states = [
    { value: 'MA', label: 'Massachusetts' },
    { value: 'VT', label: 'Vermont' },
  ];
  protected readonly employeeNumber = new FormControl({ value: '1001', disabled: true });

  protected readonly airlines: FilterItem[] = [
    'Aurora Air',
    'Baltic Wings',
    'Condor del Sur',
    'Trans-Continental Overnight Express Airlines',
    'Zephyr',
  ].map((value, index) => ({ key: String(index), value, disabled: index === 1 }));
  protected selected = ['0'];

  /** What covers the page, by the name of its button. */
  protected readonly overlays: Record<string, () => unknown> = {
    'Empty state with close button': () =>
      this.dialogues.open(NoContentComponent, {
        heading: 'oops_sorry',
        inputs: {
          inModal: true,
          closeButton: true,
          primaryText: 'oops_sorry',
          arrayText: ['Daily 10am - 8pm CST'],
          image: 'assets/images/pictures/room-dawn.webp',
          buttonText: 'log_in',
        },
      }),
    'Text with markup': () =>
      this.dialogues.open(TextModalComponent, { heading: 'Rate rules', inputs: { content: longText } }),
    'Plain text': () =>
      this.dialogues.open(TextModalComponent, {
        heading: 'Source',
        inputs: { content: longText, type: 'text' },
      }),
    'Terms that load': () => this.openTerms(NEVER),
    'Terms as one text': () => this.openTerms(of(longText.repeat(3))),
    'Terms in sections': () => {
      const section = {
        title: '<b>Fuel</b>',
        content: ['Bring it back full.', 'The car runs on <i>petrol</i>.'],
      };
      this.openTerms(of(Array(4).fill(section)));
    },
    'Action sheet': async () => {
      const choices = ['Email or Employee Number', 'Facebook', 'Google'];
      const buttons = choices.map((text) => ({ text, handler: () => void this.answerAtOnce() }));
      const sheet = await this.actionSheetCtrl.create({ header: 'Log In', buttons });
      await sheet.present();
    },
    Toast: () =>
      this.alertHelper.presentToast('Your trip is on its way to Kateryna and two more.', '', '', 1000),
    'Error alert': () => this.alertHelper.showAlertError('This flight has left.'),
    'Notice alert': () => this.alertHelper.showAlertOk('Your listing is <b>confirmed</b>.'),
    'Try again alert': () => this.alertHelper.showAlertTryAgain('The list did not load.'),
    'Confirm alert': () =>
      this.alertHelper.showConfirm('Cancel this trip?', 'Confirm', new EventEmitter(), 'No', 'Yes', true),
    'Loading overlay': async () => {
      await this.loadingHelper.present();
      setTimeout(() => this.loadingHelper.dismiss(), 1000);
    },
  };

  constructor() {
    addIcons({ cardOutline });
    this.cardForm.markAllAsTouched();
  }

  protected pick({ checked, item }: { checked: boolean; item: FilterItem }): void {
    const others = this.selected.filter((key) => key !== item.key);
    if (item.key === 'all') this.selected = [];
    else this.selected = checked ? [...others, item.key] : others;
  }

  private async answerAtOnce(): Promise<void> {
    await this.loadingHelper.present();
    await this.loadingHelper.dismiss();
  }

  private openTerms(conditions: Observable<Conditions>): void {
    const inputs = { load: () => conditions, repeat: 5 };
    void this.dialogues.open(TermsModalComponent, { heading: 'terms_and_conditions', inputs });
  }
}
