import { Component, computed, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, translate, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForwardOutline } from 'ionicons/icons';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { LogoWindowComponent } from '@app/core/widgets/logo-window.component';

/** Where a finger holds the bar: so many pixels from its edge. */
const GRIP = 30;

/**
 * Books: a tap could be a mistake, a slide is not. It is back at its start when it tells. Without a network it stands
 * still; the app's notice says why.
 */
@Component({
  selector: 'slide-button',
  imports: [IonIcon, LogoWindowComponent, TranslatePipe],
  templateUrl: './slide-button.component.html',
  styleUrl: './slide-button.component.scss',
  host: {
    role: 'slider',
    tabindex: '0',
    '[attr.aria-label]': 'label()',
    'aria-valuemin': '0',
    'aria-valuemax': '100',
    'aria-valuenow': '0',
    '[attr.aria-disabled]': '!isOnline()',
    '(keydown.arrowRight)': 'step($event, 0.1)',
    '(keydown.arrowUp)': 'step($event, 0.1)',
    '(keydown.arrowLeft)': 'step($event, -0.1)',
    '(keydown.arrowDown)': 'step($event, -0.1)',
    '(keydown.home)': 'step($event, -1)',
    '(keydown.end)': 'step($event, 1)',
    '(blur)': 'reset()',
  },
})
export class SlideButtonComponent {
  readonly btnLabel = input('');
  readonly backLabel = input('');
  /** The share of its width that the finger must pass. */
  readonly percentToSubmit = input(0.8);

  // eslint-disable-next-line @angular-eslint/no-output-native -- no form and no event of that name lies within
  readonly submit = output();

  private readonly network = inject(NetworkStatusService);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private readonly ownLabel = translate(_('slide_to_book'));
  protected readonly label = computed(() => this.btnLabel() || this.ownLabel());
  protected readonly isOnline = toSignal(this.network.changes$, { initialValue: this.network.online });

  /** Which one holds the bar. */
  private finger?: number;
  /** How far the bar has come, as a share of its width. */
  private distance = 0;

  constructor() {
    addIcons({ arrowForwardOutline });
    // As host listeners they would have the page checked in every frame.
    this.element.addEventListener('pointerdown', (event) => this.grasp(event));
    this.element.addEventListener('pointermove', (event) => this.follow(event));
    this.element.addEventListener('lostpointercapture', (event) => this.letGo(event));
  }

  reset(): void {
    this.finger = undefined;
    this.move(0);
  }

  /** One key alone never books, however long it is held: the last step takes another press. */
  protected step(event: Event, distance: number): void {
    event.preventDefault();
    if (!this.isOnline()) return;
    const end = this.percentToSubmit();
    const target = this.distance + distance;
    const isSinglePress = distance < 1 && !(event as KeyboardEvent).repeat;
    if (target > end && isSinglePress) this.book();
    else this.move(Math.min(target, end), true);
  }

  private grasp({ pointerId, button, clientX }: PointerEvent): void {
    const { left, width } = this.element.getBoundingClientRect();
    if (this.finger !== undefined || button !== 0 || clientX - left >= width / 4) return;
    this.finger = pointerId;
    this.element.setPointerCapture(pointerId);
  }

  private follow({ pointerId, clientX }: PointerEvent): void {
    if (pointerId !== this.finger || !this.isOnline()) return;
    // The phone may have been turned.
    const { left, width } = this.element.getBoundingClientRect();
    if ((clientX - left) / width > this.percentToSubmit()) this.book();
    else this.move((clientX - left - GRIP) / width);
  }

  /** Also when the browser takes the finger for scrolling. */
  private letGo({ pointerId }: PointerEvent): void {
    if (pointerId !== this.finger) return;
    this.finger = undefined;
    this.move(0, true);
  }

  private book(): void {
    this.reset();
    this.submit.emit();
  }

  private move(distance: number, glides = false): void {
    this.distance = Math.max(distance, 0);
    const bar = this.bar().nativeElement;
    bar.classList.toggle('gliding', glides);
    bar.style.transform = `translateX(${this.distance * 100}%)`;
    this.element.setAttribute('aria-valuenow', `${Math.round(this.distance * 100)}`);
  }
}
