import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonModal } from '@ionic/angular/ion-modal';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline, lockClosedOutline } from 'ionicons/icons';
import { dayFromToday, shownPaddedDay } from '@app/core/dates/day';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { InvalidInputDirective } from './invalid-input.directive';
import { PickerInputDirective } from './picker-input.directive';

/** A form's date, picked and never typed. Its value is the picker's: ISO text without a time zone, or ''. */
@Component({
  selector: 'orvo-date-field',
  imports: [
    FieldErrorComponent,
    InvalidInputDirective,
    IonButton,
    IonButtons,
    IonDatetime,
    IonIcon,
    IonInput,
    IonModal,
    PickerInputDirective,
    TranslatePipe,
  ],
  templateUrl: './date-field.component.html',
  styleUrl: './date-field.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: DateFieldComponent, multi: true }],
})
export class DateFieldComponent extends FormField<string> {
  protected readonly language = inject(TranslateService).currentLang;

  /** A translation key. */
  readonly label = input.required<string>();
  /** The wheels begin with an adult's, not with today, and end today. */
  readonly ofBirth = input(false, { transform: booleanAttribute });
  /** The first and the last day or year. Without them the wheels end with this year. */
  readonly min = input<string>();
  readonly max = input<string>();
  /** Offers a button that takes the date away. */
  readonly clearable = input(false);

  private readonly picker = viewChild<unknown, ElementRef<HTMLElement>>('picker', { read: ElementRef });
  protected readonly isOpen = signal(false);
  protected readonly today = dayFromToday();
  /** The day as it is written: a time behind it could turn it into another one here. */
  protected readonly shownDate = computed(() => {
    const day = this.value()?.slice(0, 10);
    return day && shownPaddedDay(day);
  });

  constructor() {
    super();
    addIcons({ calendarOutline, lockClosedOutline });
  }

  protected clear(): void {
    this.change('');
    this.isOpen.set(false);
  }

  /** No style or binding of the page gets to the wheels. */
  protected mendWheels(): void {
    const wheels = this.picker()?.nativeElement.shadowRoot?.querySelectorAll('ion-picker-column') ?? [];
    for (const wheel of wheels) {
      // The kit hides which of them has the keyboard.
      const ring = document.createElement('style');
      ring.textContent = '.picker-opts:focus-visible { outline: var(--orvo-focus); outline-offset: -3px }';
      wheel.shadowRoot?.append(ring);
      // One that turns slowly to what was tapped takes what it is passing when the phone halts.
      wheel.addEventListener('ionChange', () => void wheel.scrollActiveItemIntoView());
    }
  }
}
