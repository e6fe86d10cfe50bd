import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { GrowingList } from './growing-list';

describe('GrowingList', () => {
  function begin() {
    const asked: { page: number; answer: Subject<string[]> }[] = [];
    const list = TestBed.runInInjectionContext(
      () =>
        new GrowingList<string>({
          load: (page) => {
            const answer = new Subject<string[]>();
            asked.push({ page, answer });
            return answer;
          },
          idOf: (entry) => entry[0],
          mayGoOn: ({ length }) => length === 2,
        }),
    );
    const pages = () => asked.map(({ page }) => page);
    return { list, pages, newest: () => asked.at(-1)!.answer };
  }

  it('grows page by page, with each entry once, until a page is the last', () => {
    const { list, pages, newest } = begin();
    list.grow();
    list.grow();
    newest().next(['a1', 'b1']);
    expect(list.state()).toBe('open');
    list.grow();
    newest().next(['b2', 'c1']);
    list.grow();
    newest().next(['d1']);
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

  it('begins anew, and takes no answer from before', () => {
    const { list, pages, newest } = begin();
    list.grow();
    newest().next(['a', 'b']);
    list.grow();
    const late = newest();
    list.beginAnew();
    late.next(['c']);
    newest().next(['b']);
    expect([list.entries(), list.state(), pages()]).toEqual([['b'], 'complete', [1, 2, 1]]);
  });
});
