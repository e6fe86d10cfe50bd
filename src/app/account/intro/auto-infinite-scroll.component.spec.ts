/*
 * Checks that a pool gives no number twice within a round, and that the scrolling windows take a
 * new picture one at a time. The second test puts a stub in place of the page-in-front service,
 * whose promise resolves at once, so the windows below the edge get their pictures without a wait.
 */
import { TestBed } from '@angular/core/testing';
import { PageInFrontService } from '@app/core/background/page-in-front.service';
import { AutoInfiniteScrollComponent } from './auto-infinite-scroll.component';
import { PicturePool } from './picture-pool';

describe('PicturePool', () => {
  it('draws each number once, but leaves the last one and starts anew', () => {
    const pool = new PicturePool(86);
    // A pool of 86 refills when one number is left, so 85 draws make one full round and the 86th
    // call starts the next.
    const rounds = [1, 2].map(() => Array.from({ length: 85 }, () => pool.getRandomNumber()));
    for (const round of rounds) {
      expect(new Set(round).size).toBe(85);
      expect(Math.min(...round)).toBeGreaterThanOrEqual(1);
      expect(Math.max(...round)).toBeLessThanOrEqual(86);
    }
    expect(rounds[0]).not.toEqual(rounds[1]);
  });
});

describe('AutoInfiniteScrollComponent', () => {
  it('changes the picture of the window that starts again from below, and no other', async () => {
    const complete = async () => undefined;
    TestBed.configureTestingModule({ providers: [{ provide: PageInFrontService, useValue: { complete } }] });
    const fixture = TestBed.createComponent(AutoInfiniteScrollComponent);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const pictures = () => [...element.querySelectorAll('img')].map((image) => image.src);
    const before = pictures();
    // Three columns of four windows, all from one pool of 56 pictures: twelve draws stay within a
    // round, so none can repeat.
    expect(new Set(before).size).toBe(12);

    element.querySelectorAll('.window')[5].dispatchEvent(new Event('animationiteration'));
    await fixture.whenStable();
    const changed = pictures().flatMap((picture, index) => (picture === before[index] ? [] : [index]));
    expect(changed).toEqual([5]);
  });
});
