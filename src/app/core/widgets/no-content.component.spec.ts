/*
 * Creates the empty state with a translation service and a router, while two mocks take the place
 * of the analytics event and the closing of the dialogue. The tests go through `show`, which sets
 * the inputs and waits, then look at the rendered element, the output or the recorded calls.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { setInputs } from '@app/testing/set-inputs';
import { NoContentComponent } from './no-content.component';

describe('NoContentComponent', () => {
  const logEvent = vi.fn();
  const dismiss = vi.fn();

  beforeEach(() => {
    // The mocks outlive a single test, and the calls of one would count in the next.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        provideRouter([{ path: '**', children: [] }]),
        { provide: AnalyticsService, useValue: { logEvent } },
        provideTestDialogue(dismiss),
      ],
    });
    // One tag that has to survive and one that has to go, in the same text.
    TestBed.inject(TranslateService).setTranslation('en', { hint: 'Ask <b>us</b><script>x</script>' });
  });

  async function show(inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(NoContentComponent);
    // Handed back to the test, so that it can change inputs later; waiting lets `ngOnChanges` run
    // before the next check.
    const set = async (changed: Record<string, unknown>) => {
      setInputs(fixture, changed);
      await fixture.whenStable();
    };
    await set(inputs);
    return { set, element: fixture.nativeElement as HTMLElement, component: fixture.componentInstance };
  }

  it('reports a search without results at first and with every change', async () => {
    const { set } = await show({ analyticEventName: 'Hotels' });
    // One of the two names alone reports nothing.
    expect(logEvent).not.toHaveBeenCalled();
    await set({ analyticEventFrom: 'Hotel Search' });
    // This text has no part in the event, yet any changed input runs `ngOnChanges`: hence two
    // equal calls below.
    await set({ primaryText: 'oops_sorry' });
    expect(logEvent.mock.calls).toEqual(
      Array(2).fill(['no_results', { content_type: 'Hotels', user_action: 'Hotel Search' }]),
    );
  });

  it('shows markup of its texts, but runs none', async () => {
    const { element } = await show({ secondaryContent: 'hint' });
    expect(element.querySelector('b')?.textContent).toBe('us');
    expect(element.querySelector('script')).toBeNull();
  });

  it.each([
    [false, []],
    [true, [['click']]],
  ])('with inModal %s answers its button', async (inModal, dismissed) => {
    const { element, component } = await show({ inModal, buttonText: 'log_in' });
    const pressed: string[] = [];
    component.buttonPress.subscribe((event) => pressed.push(event));
    expect(element.querySelector('ion-header')).toBeNull();
    element.querySelector('ion-button')!.click();
    expect(pressed).toEqual(['click']);
    // The whole list of calls is compared: none without `inModal`, exactly one with "click"
    // otherwise.
    expect(dismiss.mock.calls).toEqual(dismissed);
  });

  it('closes its modal with the back button', async () => {
    const { element } = await show({ inModal: true, closeButton: true });
    element.querySelector('ion-back-button')!.click();
    expect(dismiss).toHaveBeenCalled();
  });
});
