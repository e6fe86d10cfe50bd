/*
 * Renders the card among the results from a stubbed configuration and checks when it shows and
 * when it reports being seen. The browser's IntersectionObserver is replaced, and its listener is
 * kept in "look" for a test to call with a ratio of its choice.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { RemoteCardComponent } from './remote-card.component';

/**
 * The airline makes no difference here: this component checks only the time frame.
 */
const card = { template: 'inline', primaryText: 'Drive by the sea', companiesEnabled: ['AA'] };

describe('the card among the results', () => {
  let look: (ratio: number) => void;

  async function open(carResultsCard: unknown) {
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(listener: (entries: object[]) => void) {
          look = (intersectionRatio) => listener([{ intersectionRatio }]);
        }
        observe = () => undefined;
        /**
         * Like a real observer, it reports nothing more once disconnected.
         */
        disconnect = () => (look = () => undefined);
      },
    );
    // The component builds this key from its type: "car" gives "carResultsCard".
    const json = (key: string) => (key === 'carResultsCard' ? carResultsCard : undefined);
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: RemoteConfigService, useValue: { json, fetchAndActivate: async () => undefined } },
      ],
    });
    const fixture = TestBed.createComponent(RemoteCardComponent);
    for (const [name, value] of Object.entries({
      type: 'car',
      location: 'car results',
      custonCss: { color: 'red' },
    }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return fixture;
  }

  it('shows to all airlines, and tells once that it has been seen', async () => {
    const { nativeElement, componentInstance } = await open(card);
    expect(nativeElement.textContent).toContain('Drive by the sea');
    expect(nativeElement.querySelector('inline-card').style.color).toBe('red');

    const seen = vi.fn();
    // An output does not replay, so this comes before the first look.
    componentInstance.isVisible.subscribe(seen);
    // 0.5 is not the whole card. The first 1 emits and destroys the effect, whose cleanup
    // disconnects; the second 1 reaches nobody.
    for (const ratio of [0.5, 1, 0, 1]) look(ratio);
    expect(seen).toHaveBeenCalledOnce();
  });

  // In turn: no configuration, a text without a template, a template this component has no view
  // for, and a time that is over.
  it.each([undefined, 'text', { ...card, template: 'regular' }, { ...card, endTime: '2024-01-01' }])(
    'is not there for %j',
    async (value) => {
      expect((await open(value)).nativeElement.children).toHaveLength(0);
    },
  );
});
