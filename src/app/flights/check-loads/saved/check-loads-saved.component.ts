/*
 * Lists the saved searches, opens one with its flights, or deletes it. Opening fetches the search
 * first and then shows it in the seats dialogue, whose end can ask for a deletion that delete()
 * carries out. Two signals keep these paths apart: opened holds the id that is being fetched, and
 * isDeleting shuts out opening as well as a second deletion. After a deletion the list is
 * requested again, not trimmed here.
 */
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { _, TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { addIcons } from 'ionicons';
import { timeOutline, trashOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { shownDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { CheckLoadsSavedSearch } from '../check-loads.model';
import { CheckLoadsService } from '../check-loads.service';
import { savedFlights } from '../checked-flight';
import { loadSeats } from '../loads/load-seats';

const toolKey = 'check_loads';

type SearchId = CheckLoadsSavedSearch['check_load_id'];

/** The searches that were saved. Each brings back its flights, with the seats that are free now. */
@Component({
  selector: 'orvo-check-loads-saved',
  imports: [IonIcon, IonSkeletonText, IonSpinner, NoContentComponent, TranslatePipe],
  templateUrl: './check-loads-saved.component.html',
  styleUrl: './check-loads-saved.component.scss',
})
export class CheckLoadsSavedComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly outcomes = inject(OutcomeService);
  private readonly checkLoadsService = inject(CheckLoadsService);
  private readonly isShown = isOnShownPage();

  private readonly list = new OwnRequest(() => this.checkLoadsService.getSearches(toolKey));
  /** The one whose flights are on their way. */
  protected readonly opened = signal<SearchId | undefined>(undefined);
  /**
   * Stays true until the list has been loaded again after a deletion, so nobody opens or deletes a
   * row that is about to change.
   */
  protected readonly isDeleting = signal(false);

  /**
   * Undefined until there is an answer, which differs from an empty list. The format 'LT' needs
   * the localizedFormat plugin of dayjs and gives times such as "3:07 PM" in English.
   */
  protected readonly searches = computed(() =>
    this.list.answer()?.map((search) => ({
      ...search,
      day: shownDay(search.flight_date),
      savedOn: { date: shownDay(search.created_at), time: dayjs(search.created_at).format('LT') },
    })),
  );
  protected readonly failure = computed(() => this.messageErrorHandler.shownReasonOf(this.list.failure()));

  constructor() {
    addIcons({ timeOutline, trashOutline });
    inject(BackgroundService).fetchAhead(loadSeats);
    this.load();
  }

  protected load(): void {
    this.list.send();
  }

  protected async open(id: SearchId): Promise<void> {
    if (this.isDeleting()) return;
    // Marks whose answer still counts. Tap search 7 and then 9, and the answer for 7 finds 9 here
    // and is dropped. Tap 7 twice, and the first answer clears the mark, so the second opens no
    // further dialogue.
    this.opened.set(id);
    const end = await this.outcomes.ofCall(() => this.checkLoadsService.getSearchById(toolKey, id));
    // Another one was tapped since.
    if (this.opened() !== id) return;
    this.opened.set(undefined);
    // The call can outlast the member's stay on the page. Then neither an alert nor a dialogue may
    // turn up over whatever is shown instead.
    if (!end || !this.isShown() || this.destroyRef.destroyed) return;
    if (end.failure) return void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(end.failure));
    const wish = await this.dialogues.open(loadSeats(), {
      heading: _('flights.flights'),
      inputs: { flightsSelected: savedFlights(end.answer), fromSavedSearches: true },
    });
    if (wish === 'delete') await this.delete(id);
  }

  protected async delete(id: SearchId): Promise<void> {
    if (this.isDeleting()) return;
    this.isDeleting.set(true);
    // Takes back an opening that is still under way: its answer no longer finds its own id and
    // goes no further.
    this.opened.set(undefined);
    const end = await this.outcomes.ofCall(() => this.checkLoadsService.delete(toolKey, id));
    if (!end) return;
    // Does not return: after a failed deletion the list is loaded again too, and the focus is
    // looked after in the same way.
    if (end.failure) void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOfChange(end.failure));
    // Must be read before the list is loaded again, while the row is still in it. It counts from 1
    // as nth-child does; an id that is not in the list gives -1 + 1 = 0, which matches no row.
    const place = this.searches()!.findIndex((search) => search.check_load_id === id) + 1;
    this.load();
    await this.list.ended;
    this.isDeleting.set(false);
    if (this.destroyRef.destroyed) return;
    // The new rows stand in the DOM only after the next render. After an await there is no
    // injection context any more, so the injector has to be passed along.
    afterNextRender(() => this.keepFocus(place), { injector: this.injector });
  }

  /** The keyboard goes on at the same place, not at the top of the page. */
  private keepFocus(place: number): void {
    // The browser falls back to the body when the focused button is removed. Focus on anything
    // else means the member has moved on, and it is left there.
    if (document.activeElement !== document.body) return;
    // Of three rows, deleting the second leaves place 2 to the former third. Deleting the third
    // leaves no place 3, and the last row takes the focus. querySelector returns the first match
    // in the document, so the last row is taken only where the place itself has no row.
    this.element.querySelector<HTMLElement>(`:is(li:nth-child(${place}), li:last-child) button`)?.focus();
  }
}
