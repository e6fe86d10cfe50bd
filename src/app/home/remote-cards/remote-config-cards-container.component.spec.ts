/*
 * Runs the container against the real configuration service, with localStorage as what an earlier
 * run left and a mocked server for the fresh answer. Each test opens the page with a stored entry,
 * may answer the fetch, and then compares the texts on the screen. The stored entry has to be
 * written before anything is injected, and the login starts the fetch.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { apiUrl } from '@app/core/http/api-url';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { RemoteConfigCardsContainerComponent } from './remote-config-cards-container.component';

const card = (primaryText: string, template = 'regular') => ({ template, primaryText });
/**
 * The entry is itself a JSON text within the configuration. Slides left undefined are dropped by
 * stringify, as if never written.
 */
const entry = (cards: unknown, slides?: unknown) => JSON.stringify({ cards, slides });
const user = (airline_code: string) => ({ member: { airline_code }, account: {} }) as User;

describe('the promotion cards of a page', () => {
  /** With what the last run has left. */
  async function open(landingPage?: string) {
    // Without a landing page, stringify leaves an entry that has no value.
    localStorage.setItem('remote_fetch', JSON.stringify({ landingPage: { _value: landingPage } }));
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    const store = TestBed.inject(Store);
    store.dispatch(AuthApiActions.loginSuccess({ user: user('TL') }));
    const fixture = TestBed.createComponent(RemoteConfigCardsContainerComponent);
    await fixture.whenStable();
    return {
      store,
      texts: async () => {
        await fixture.whenStable();
        const texts: NodeListOf<HTMLElement> = fixture.nativeElement.querySelectorAll('b, p');
        return [...texts].map(({ textContent }) => textContent);
      },
      fetched: async (landingPage?: string) => {
        // Fails unless exactly one fetch is waiting, so the login must have started it.
        const request = TestBed.inject(HttpTestingController).expectOne(apiUrl`/outside/remote-config`);
        request.flush({ isFresh: '1', landingPage });
        // The marker reaches the storage only with the new answer; before that, a test would still
        // compare the old cards.
        await vi.waitFor(() => expect(localStorage.getItem('remote_fetch')).toContain('isFresh'));
      },
    };
  }
  beforeEach(() => void vi.spyOn(console, 'warn').mockReturnValue());
  afterEach(() => {
    // A fetch without an answer would end, and warn, in the middle of another test.
    const open = TestBed.inject(HttpTestingController).match(apiUrl`/outside/remote-config`);
    open.forEach((request) => request.error(new ProgressEvent('error')));
    localStorage.clear();
  });

  it('stand at once, and give way to fresh ones', async () => {
    const { texts, fetched } = await open(entry([card('Spring')], [card('Slide')]));
    expect(await texts()).toEqual(['Spring', 'Slide']);

    // "Odd" has a template without a view and is not drawn. The slide goes too, because a readable
    // entry replaces cards and slides together.
    await fetched(entry([card('Summer'), card('Sun', 'text'), card('Odd', 'video')]));
    expect(await texts()).toEqual(['Summer', 'Sun']);
  });

  it.each([undefined, '', '{ cards: oops'])('stay when the fresh ones read %s', async (landingPage) => {
    const { texts, fetched } = await open(entry([card('Spring')]));
    await fetched(landingPage);
    expect(await texts()).toEqual(['Spring']);
  });

  // A number or a text has no cards to take out, and null counts as nothing held. Within a list,
  // an entry needs a picture or a primary text of type string, so the object with "en" falls away.
  it.each([
    undefined,
    '7',
    'null',
    '"cards"',
    entry('all', { slide: 1 }),
    entry([null, 7, 'card', [], {}, { template: 'regular', primaryText: { en: 'Sun' } }], [null, 7]),
  ])('are none where the configuration reads %s', async (landingPage) => {
    expect(await (await open(landingPage)).texts()).toEqual([]);
  });

  it('survive odd fields', async () => {
    // These are not strings, so readCard drops them and the card stays. A null list of airlines
    // becomes an empty one, which lets all members see the card.
    const odd = { imageSrc: 7, linkUrl: ['/hotels'], inAppUrl: {}, startTime: 5, companiesEnabled: null };
    const colours = { backgroundColor: 'url(//x)', textColor: 12, icon: '../../x' };
    const cards = [
      { ...card('Sun'), ...odd },
      { ...card('Sea', 'text'), ...colours },
    ];
    expect(await (await open(entry(cards))).texts()).toEqual(['Sun', 'Sea']);
  });

  it('are those of the airline, also when another member logs in', async () => {
    // "tl" has to match the member's "TL", so case must not count.
    const { store, texts } = await open(
      entry([{ ...card('Tallis'), companiesEnabled: ['tl'] }, card('All')]),
    );
    expect(await texts()).toEqual(['Tallis', 'All']);
    // No answer from the server comes in between: the cards already held are filtered anew for the
    // new member.
    store.dispatch(AuthApiActions.loginSuccess({ user: user('NV') }));
    expect(await texts()).toEqual(['All']);
  });
});
