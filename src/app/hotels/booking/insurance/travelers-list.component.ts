import { Component, computed, DestroyRef, inject, input, OnInit, output } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline } from 'ionicons/icons';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { InsuranceTraveler } from '../hotel-booking.model';

export const loadTravelerForm = () =>
  import('./traveler-form.component').then((m) => m.TravelerFormComponent);

/** Who gets travel protection, and what it costs. It begins with the form for the first one. */
@Component({
  selector: 'orvo-travelers-list',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './travelers-list.component.html',
  styleUrl: './travelers-list.component.scss',
})
export class TravelersListComponent implements OnInit {
  private readonly dialogues = inject(DialogueService);
  private readonly destroyRef = inject(DestroyRef);

  readonly travelers = input<InsuranceTraveler[]>([]);
  /** For each of them. */
  readonly price = input<number>();
  readonly priceUSD = input<number>();
  readonly currency = input('USD');

  /** Also when nothing was added. */
  readonly travelersUpdated = output<InsuranceTraveler[]>();

  protected readonly total = computed(() =>
    money(this.travelers().length * this.price()!, this.currency(), 2),
  );

  constructor() {
    addIcons({ addOutline, closeOutline });
  }

  ngOnInit(): void {
    if (!this.travelers().length) void this.add();
  }

  protected async add(): Promise<void> {
    const added = await this.ask();
    this.update([...this.travelers(), ...(added ? [added] : [])]);
  }

  protected async edit(traveler: InsuranceTraveler): Promise<void> {
    const edited = (await this.ask(traveler)) ?? traveler;
    this.update(this.travelers().map((other) => (other === traveler ? edited : other)));
  }

  protected remove(traveler: InsuranceTraveler): void {
    this.update(this.travelers().filter((other) => other !== traveler));
  }

  protected birthDateOf({ dateOfBirth }: InsuranceTraveler): string {
    return dayjs(dateOfBirth).format('MM/DD/YYYY');
  }

  private ask(traveler?: InsuranceTraveler): Promise<InsuranceTraveler | undefined> {
    return this.dialogues.open(loadTravelerForm(), {
      heading: _('add_traveler'),
      inputs: { traveler, travelers: this.travelers(), price: this.priceUSD() },
    });
  }

  private update(travelers: InsuranceTraveler[]): void {
    // The end of the session closes the form too.
    if (!this.destroyRef.destroyed) this.travelersUpdated.emit(travelers);
  }
}
