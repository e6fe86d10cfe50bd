/*
 * Takes a list through its pages by hand: `begin` gives it a `load` that answers with subjects, so
 * each test decides when a page comes, fails or comes too late. The numbers of the pages asked for
 * show what the list did by itself and what it left alone. Lists of the same name share what has
 * come before, through state that lasts as long as the session.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { LastAnswers } from '@app/core/store/last-answers';
import { provideTestPage } from '@app/testing/provide-test-page';
import { GrowingList } from './growing-list';

describe('GrowingList', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideTestPage() }));

  function begin(name?: string) {
    const asked: { page: number; answer: Subject<string[]> }[] = [];
    const list = TestBed.runInInjectionContext(
      () =>
        new GrowingList<string>({
          name,
          load: (page) => {
            const answer = new Subject<string[]>();
            asked.push({ page, answer });
            return answer;
          },
          // The first letter is the identity and the digit a version: "b2" is a newer "b1", not
          // another entry.
          idOf: (entry) => entry[0],
          // A page of two may have another after it; a shorter or empty one is the last.
          mayGoOn: ({ length }) => length === 2,
        }),
    );
    const pages = () => asked.map(({ page }) => page);
    // Looked up at each call, since every request adds a subject of its own.
    return { list, pages, newest: () => asked.at(-1)!.answer };
  }

  it('grows page by page, with each entry once, until a page is the last', () => {
    const { list, pages, newest } = begin();
    list.grow();
    // The first page is still on its way, so this must not ask for it twice.
    list.grow();
    newest().next(['a1', 'b1']);
    expect(list.state()).toBe('open');
    list.grow();
    newest().next(['b2', 'c1']);
    list.grow();
    newest().next(['d1']);
    // The page with one entry was the last, so this asks for nothing: the pages end at 3.
    list.grow();
    expect([list.entries(), list.state(), pages()]).toEqual([
      ['a1', 'b2', 'c1', 'd1'],
      'complete',
      [1, 2, 3],
    ]);
  });

  it('asks again for the page that has failed', () => {
    const { list, pages, newest } = begin();
    list.grow();
    newest().next(['a', 'b']);
    list.grow();
    newest().error(new Error('no network'));
    expect([list.entries(), list.state()]).toEqual([['a', 'b'], 'failed']);
    list.grow();
    newest().next([]);
    expect([list.entries(), list.state(), pages()]).toEqual([['a', 'b'], 'complete', [1, 2, 2]]);
  });

  it('has failed where a page holds what it can not read', () => {
    const { list, newest } = begin();
    list.grow();
    // `idOf` can not take the first letter of null and throws, which must end as a failure of the
    // list.
    newest().next([null!]);
    expect(list.state()).toBe('failed');
  });

  it('begins anew, with nothing from before', () => {
    const { list, pages, newest } = begin();
    list.grow();
    newest().next(['a', 'b']);
    list.grow();
    const late = newest();
    // Page 2 is still on its way here. Its answer must not get into the new list, which asks for
    // page 1 again.
    list.renew();
    late.next(['c']);
    expect([list.entries(), list.isOld()]).toEqual([[], false]);
    newest().next(['b']);
    expect([list.entries(), list.state(), pages()]).toEqual([['b'], 'complete', [1, 2, 1]]);
  });

  /** One of its name has brought three entries in this session. */
  function beginAfterAnother() {
    const { list, newest } = begin('letters');
    list.grow();
    newest().next(['a1', 'b1']);
    list.grow();
    newest().next(['c1']);
    // The second list notes its requests from zero, so its pages do not count those of the first.
    return begin('letters');
  }

  it('begins with what has come before, and has all of it come anew', () => {
    const { list, pages, newest } = beginAfterAnother();
    const shown = () => [list.entries(), list.isOld()];
    expect(shown()).toEqual([['a1', 'b1', 'c1'], true]);
    list.grow();
    newest().error(new Error('no network'));
    expect(shown()).toEqual([['a1', 'b1', 'c1'], true]);
    list.grow();
    // Page 1 has come anew and stands first, with "a2" in place of "a1". The old "b1" and "c1"
    // stay behind it until their turn, so the list still counts as old.
    newest().next(['n2', 'a2']);
    expect(shown()).toEqual([['n2', 'a2', 'b1', 'c1'], true]);
    // Nobody called `grow` for page 2: the list went on by itself, because it had old entries
    // left. Now "b2" replaces "b1", and "c1" goes, as neither page brought it again.
    newest().next(['b2', 'd2']);
    expect(shown()).toEqual([['n2', 'a2', 'b2', 'd2'], false]);
    expect([list.state(), pages()]).toEqual(['open', [1, 1, 2]]);
  });

  it('shows nothing as it was before a change, and nothing of another session', () => {
    const { list, newest } = beginAfterAnother();
    list.grow();
    // Takes the entry "b" out of what is kept, so that it is gone from the list even before a new
    // answer comes.
    TestBed.inject(LastAnswers).forget('b');
    list.renew();
    expect(list.entries()).toEqual(['a1', 'c1']);
    const late = newest();
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    // This answer belongs to the session that has ended, and must not be kept for the list that
    // begins next.
    late.next(['a2']);
    expect(begin('letters').list.entries()).toEqual([]);
  });
});
