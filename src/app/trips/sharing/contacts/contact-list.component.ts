/*
 * Loads the contacts of the phone, lets the member search or scroll through them, and holds the
 * one picked. The contacts are set once; found works out the rows from them, from the typed text
 * and from drawn. Without a search the rows grow by steps as the list is scrolled, while a search
 * goes through all contacts.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { ContactsService, PhoneContact } from '@app/core/phone/contacts.service';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

const ROWS_AT_ONCE = 20;

/** The dialogue in which the member picks somebody of their phone. */
@Component({
  selector: 'contact-list',
  imports: [
    DialogueHeaderComponent,
    IonInfiniteScroll,
    IonRadio,
    IonRadioGroup,
    IonSearchbar,
    IonSpinner,
    NoContentComponent,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './contact-list.component.html',
  styleUrl: '../co-travelers/co-traveler-form.component.scss',
})
export class ContactListComponent {
  readonly dismiss = dismissal<PhoneContact>();

  /** Undefined until they are known. */
  protected readonly contacts = signal<PhoneContact[] | undefined>(undefined);
  protected readonly typed = signal('');
  protected readonly drawn = signal(ROWS_AT_ONCE);
  protected readonly picked = signal<PhoneContact | undefined>(undefined);
  protected readonly found = computed(() => {
    // A search of blanks alone counts as none.
    const typed = this.typed().trim().toLowerCase();
    const contacts = this.contacts() ?? [];
    // Hits are not cut off at drawn, so somebody far down is found without scrolling.
    return typed
      ? contacts.filter(({ name }) => name.toLowerCase().includes(typed))
      : contacts.slice(0, this.drawn());
  });
  /**
   * With 45 contacts drawn goes 20, 40, 60, and 60 >= 45 ends it. Before the contacts are known
   * this is true as well, as 20 >= 0.
   */
  protected readonly allDrawn = computed(
    () => !!this.typed().trim() || this.drawn() >= (this.contacts()?.length ?? 0),
  );

  constructor() {
    // A failed load ends as an empty list, or else contacts would stay undefined as if still
    // loading.
    inject(ContactsService)
      .load()
      .catch(() => [])
      .then((contacts) => this.contacts.set(contacts));
  }

  protected async drawMore({ target }: InfiniteScrollCustomEvent): Promise<void> {
    this.drawn.update((rows) => rows + ROWS_AT_ONCE);
    // Until this is called the scroller counts as busy, and asks for no more rows.
    await target.complete();
  }
}
