import { TestBed } from '@angular/core/testing';
import { map, Subject } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ListingFormConfig, TransportingAirline } from '../flight-search.model';
import { SearchFormService } from '../form-data/search-form.service';
import { newSearchForm } from '../search-form';
import { ReasonForTravelComponent } from './reason-for-travel.component';
import { TransportingAirlinesComponent } from './transporting-airlines.component';

/** The API, which answers as the test says. */
const asked: { reason: string; answer: Subject<TransportingAirline[]> }[] = [];

/**
 * Each call adds an entry to the record, so the index in it is the order of the requests, retries
 * included.
 */
const getAirlinesByReasonForTravel = (reason: string) => {
  const answer = new Subject<TransportingAirline[]>();
  asked.push({ reason, answer });
  return answer.pipe(map((transportingAirlines) => ({ transportingAirlines })));
};

/** Whoever has asked hears of an answer a moment later. */
const answered = () => new Promise((resolve) => setTimeout(resolve));

/**
 * The name follows from the code: 'UA' becomes 'UA Air'.
 */
const airline = (airlineCode: string) => ({ airlineCode, airlineName: `${airlineCode} Air` });
const formData = {
  transportingAirlines: [airline('NV')],
  config: {
    showMessageByAirline: { UA: true },
    searchOption: {
      travelReasonOptions: [{ key: 'SAFAM' }, { key: 'PICMM' }, { key: 'MOVE', value: 'Moving' }],
    },
  },
} as unknown as ListingFormConfig;

describe('ReasonForTravelComponent', () => {
  const notices = vi.fn(async () => undefined);
  const dialogues = { open: vi.fn() };

  beforeEach(() => {
    // Emptied in place, because the fake API keeps pushing to this same array.
    asked.length = 0;
    notices.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: SearchFormService, useValue: { getAirlinesByReasonForTravel } },
        { provide: AlertHelper, useValue: { showAlertOk: notices } },
        { provide: DialogueService, useValue: dialogues },
        provideTestDialogue(),
      ],
    });
  });

  async function open() {
    const fixture = TestBed.createComponent(ReasonForTravelComponent);
    const form = newSearchForm();
    const refusals: unknown[] = [];
    fixture.componentRef.setInput('form', form);
    fixture.componentRef.setInput('formData', formData);
    // Subscribed before the first rendering, so no refusal is missed.
    fixture.componentInstance.refused.subscribe((refusal) => refusals.push(refusal));
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const row = () => page.querySelector<HTMLElement>('.step');

    /** The list stays open; `choose` is a tap on one of them. */
    async function openList() {
      let choose: (code?: string) => void = () => undefined;
      // The promise runs its function at once, so choose is already the real resolver when it is
      // returned below. Until it is called, the component goes on waiting for the dialogue.
      dialogues.open.mockReturnValue(new Promise((resolve) => (choose = resolve)));
      row()?.click();
      const list = TestBed.createComponent(TransportingAirlinesComponent);
      // The click runs the component up to its first wait, which lies after the call to open, so
      // the inputs can be read right away.
      const { inputs } = dialogues.open.mock.lastCall?.[1] ?? {};
      Object.entries(inputs).forEach(([name, value]) => list.componentRef.setInput(name, value));
      const offered = async () => {
        // First the promises behind the answer have to finish, then the list has to render what
        // they changed.
        await answered();
        await list.whenStable();
        const rows = [...list.nativeElement.querySelectorAll('.airline')];
        return rows.map(({ textContent }) => textContent.trim());
      };
      return { offered, choose, list: list.nativeElement as HTMLElement };
    }
    const settle = async () => {
      await answered();
      await fixture.whenStable();
    };
    const { reason_for_travel: reason, transporting_airline: chosen } = form.controls;
    return { reason, chosen, row, page, openList, refusals, settle };
  }

  it('offers no airline of another reason, in whatever order the answers come', async () => {
    const { reason, openList } = await open();
    // Without a reason the airlines of the form data are offered, and no request is needed.
    expect(await (await openList()).offered()).toEqual(['NV Air']);
    // Two changes in a row send two requests, and the second is the one that counts.
    reason.setValue('SAFAM');
    reason.setValue('PICMM');
    const { offered } = await openList();
    expect(await offered()).toEqual([]);

    const [leisure, commuting] = asked;
    expect([leisure.reason, commuting.reason]).toEqual(['SAFAM', 'PICMM']);
    // The late answer to the earlier reason must not fill the list of the later one.
    leisure.answer.next([airline('TL')]);
    expect(await offered()).toEqual([]);
    commuting.answer.next([airline('UA')]);
    expect(await offered()).toEqual(['UA Air']);

    // The earlier answer for this reason is not kept: the list is empty again until a new one
    // comes.
    reason.setValue('SAFAM');
    expect(await offered()).toEqual([]);
  });

  it('lets go of the airline with the reason, and tells what only some may choose', async () => {
    const { reason, chosen, openList, row, settle } = await open();
    reason.setValue('SAFAM');
    asked[0].answer.next([airline('UA'), airline('TL')]);
    // SAFAM has no notice, in contrast to PICMM further down.
    expect(notices).not.toHaveBeenCalled();
    // Resolves the promise of the dialogue, as a tap on an airline would.
    (await openList()).choose('UA');
    await settle();
    expect([chosen.value, row()?.textContent.trim()]).toEqual([['UA'], 'UA Air']);

    reason.setValue('PICMM');
    await settle();
    // A new reason clears the control, and the row goes back to its invitation to choose.
    expect([chosen.value, row()?.textContent.trim()]).toEqual(['', 'flights.select_airline']);
    expect(notices).toHaveBeenCalledWith('flights.check_reason_for_travel', 'notice');
  });

  it('says that it has no network, asks again at the next tap, and gives up only when refused', async () => {
    const { reason, page, openList, refusals, settle } = await open();
    reason.setValue('SAFAM');
    // Status 0 means that no response came. That puts an error on the page but does not count as a
    // refusal.
    asked[0].answer.error({ status: 0, error: { internet_error: 'No network' } });
    await settle();
    expect(page.textContent).toContain('flights.airlines_not_loaded');
    expect(refusals).toEqual([]);

    // The tap on the row itself sends the second request, because the first has failed.
    const { offered, list } = await openList();
    asked[1].answer.error({ status: 0, error: null });
    await offered();
    // The button inside the open list asks a third time, without the dialogue being opened again.
    list.querySelector<HTMLElement>('no-content ion-button')?.click();
    asked[2].answer.next([airline('TL')]);
    expect(await offered()).toEqual(['TL Air']);
    await settle();
    expect(page.textContent).not.toContain('flights.airlines_not_loaded');

    reason.setValue('PICMM');
    // A 422 is an answer of the API, so this time the body of the error is emitted as a refusal.
    asked[3].answer.error({ status: 422, error: { error: 'Not today' } });
    await settle();
    expect(refusals).toEqual([{ error: 'Not today' }]);
  });
});
