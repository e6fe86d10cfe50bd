import { Component, effect, ElementRef, inject, linkedSignal, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { geocodingServiceFactory } from '@app/search-inputs/places/geocoding-service.factory';
import { PlaceAddress, PlaceMatch, textOf } from '@app/search-inputs/places/place.model';
import { PlaceFinder } from '@app/search-inputs/places/place-finder';

let count = 0;

/**
 * Offers addresses under the field that stands between its tags, while the member types there. A tap picks one, or the
 * arrow keys and Enter.
 */
@Component({
  selector: 'orvo-street-suggestions',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  templateUrl: './street-suggestions.component.html',
  styleUrl: './street-suggestions.component.scss',
  providers: [PlaceFinder, { provide: GeocodingService, useFactory: geocodingServiceFactory }],
  host: {
    '(ionInput)': 'search($any($event).detail.value ?? "")',
    '(keydown)': 'press($event)',
    '(focusout)': 'leave()',
  },
})
export class StreetSuggestionsComponent {
  /** What the member has picked, as it was offered. Its address follows. */
  readonly picked = output<string>();
  readonly found = output<PlaceAddress>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly finder = inject(PlaceFinder);

  protected readonly matches = signal<PlaceMatch[]>([]);
  /** The place in the list that the arrow keys have reached. */
  protected readonly active = linkedSignal({ source: this.matches, computation: () => -1 });
  /** The one whose address is being looked up. */
  protected readonly pending = signal<PlaceMatch | undefined>(undefined);
  protected readonly textOf = textOf;
  protected readonly id = `street-suggestions-${++count}`;

  /** Each gives the next matches. Only the newest counts, whether it searches or looks up. */
  private readonly requests = new Subject<Observable<PlaceMatch[]>>();

  constructor() {
    addIcons({ locationOutline });
    effect(async () => {
      const aria = {
        role: 'combobox',
        'aria-autocomplete': 'list',
        'aria-controls': this.id,
        'aria-expanded': String(this.matches().length > 0),
        'aria-activedescendant': this.active() < 0 ? '' : `${this.id}-${this.active()}`,
      };
      const input = await this.element.querySelector('ion-input')?.getInputElement();
      for (const [name, value] of Object.entries(aria)) input?.setAttribute(name, value);
      // They may lie under the phone's keyboard.
      if (this.matches().length) this.element.scrollIntoView({ block: 'nearest' });
    });
    this.requests
      .pipe(
        // Without an answer the list stays as it is.
        switchMap((matches$) => matches$.pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(),
      )
      .subscribe((matches) => this.matches.set(matches.slice(0, 4)));
  }

  protected search(typed: string): void {
    const text = typed.trim();
    // The phone may fill the field in while the member is in another one.
    if (!text || !this.hasFocus()) this.close();
    else if (text.length < 3) this.requests.next(EMPTY);
    else
      this.requests.next(timer(600).pipe(switchMap(() => this.finder.find(text, 'address').pipe(take(1)))));
  }

  protected pick(match: PlaceMatch): void {
    this.picked.emit(textOf(match));
    const address$ = defer(() => {
      this.pending.set(match);
      return this.finder.addressOf(match);
    });
    this.requests.next(
      address$.pipe(
        take(1),
        tap((address) => this.found.emit(address)),
        map(() => []),
        finalize(() => {
          this.pending.set(undefined);
          if (!this.hasFocus()) this.matches.set([]);
        }),
      ),
    );
  }

  protected press(event: KeyboardEvent): void {
    const { length } = this.matches();
    const active = this.active();
    if (!length) return;
    if (event.key === 'ArrowDown') this.active.set((active + 1) % length);
    else if (event.key === 'ArrowUp') this.active.set(active > 0 ? active - 1 : length - 1);
    else if (event.key === 'Enter' && active >= 0) this.pick(this.matches()[active]);
    else if (event.key === 'Escape') this.close();
    else return;
    // The caret stays, the form does not go out, and its dialogue remains open.
    event.preventDefault();
    event.stopPropagation();
  }

  protected leave(): void {
    if (!this.pending()) this.close();
  }

  private hasFocus(): boolean {
    return this.element.contains(document.activeElement);
  }

  private close(): void {
    this.requests.next(of([]));
  }
}
