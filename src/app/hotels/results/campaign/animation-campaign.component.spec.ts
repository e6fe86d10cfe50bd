/*
 * Tests the campaign animation from the choice of a campaign to its end on the page. `campaignFor`
 * and `timingOf` are called directly with small inputs. The component is rendered by `play`, which
 * returns its shadow root and a way to wait for rendering. Events such as `load` and
 * `animationend` are dispatched by hand, so each test decides when the picture arrives and when
 * the animation is over.
 */
import { TestBed } from '@angular/core/testing';
import { Config } from '@ionic/angular/config';
import { Store } from '@ngrx/store';
import { GamificationCampaign } from '@app/core/store/shared/gamification/gamification.model';
import { DeviceActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AnimationCampaignComponent } from './animation-campaign.component';
import { timingOf } from './animation-timing';
import { CampaignAnimationConfig, campaignFor } from './campaign-for';

describe('campaignFor', () => {
  // The cast lets a case give only the fields that the choice reads; `fields` comes last and so
  // can override the defaults.
  const campaign = (config: object[], fields: object = {}) =>
    ({ id: 1, require_participation: false, config, ...fields }) as GamificationCampaign;
  // Two names in one string, parted by a bar. The search for "MIAMI Beach" has to match the second
  // one whatever its case.
  const miami = { destination: 'Miami|Miami Beach', mode: 'css' };

  // In the last case "{" does not parse, so that set-up is passed over and the next one of the
  // same campaign is found, with its JSON string turned into an object.
  it.each<[string, GamificationCampaign[], object | undefined]>([
    ['one of several names', [campaign([{ destination: ['Rome'] }, miami])], miami],
    ['the last of two campaigns', [campaign([{ destination: ['miami beach'] }]), campaign([miami])], miami],
    ['none that members join', [campaign([miami], { require_participation: true })], undefined],
    [
      'none without a destination, or without any set-up',
      [campaign([{}, { destination: null }]), { id: 1 } as never],
      undefined,
    ],
    [
      'none whose animation is broken, but the next',
      [
        campaign([
          { ...miami, animateConfig: '{' },
          { ...miami, animateConfig: '{"width":"9rem"}' },
        ]),
      ],
      { ...miami, animateConfig: { width: '9rem' } },
    ],
  ])('finds %s', (_case, campaigns, found) => {
    expect(campaignFor(campaigns, 'MIAMI Beach')).toEqual(found);
  });
});

describe('AnimationCampaignComponent', () => {
  // What a bare length of three seconds gives: no delay, linear, and a fill that holds both ends.
  const timing = { duration: 3000, delay: 0, easing: 'linear', fill: 'both' };

  it.each([
    ['3s 500ms ease-out', { ...timing, delay: 500, easing: 'ease-out' }],
    ['.5s cubic-bezier(.2, 0, 0, 1)', { ...timing, duration: 500, easing: 'cubic-bezier(.2, 0, 0, 1)' }],
    [3000, timing],
  ])('reads "%s"', (duration, read) => expect(timingOf(duration)).toEqual(read));

  // The theme is dispatched before the component is created, because the component reads it just
  // once, while it is constructed. The stubbed Config answers every `getBoolean` with `animated`.
  async function play(campaignConfig: CampaignAnimationConfig, { animated = true, dark_mode = false } = {}) {
    const config = { provide: Config, useValue: { getBoolean: () => animated } };
    TestBed.configureTestingModule({ providers: [provideTestPage(), config] });
    TestBed.inject(Store).dispatch(DeviceActions.updateDarkMode({ dark_mode }));
    const fixture = TestBed.createComponent(AnimationCampaignComponent);
    fixture.componentRef.setInput('campaignConfig', campaignConfig);
    await fixture.whenStable();
    const root = (fixture.nativeElement as HTMLElement).shadowRoot!;
    return { root, settle: () => fixture.whenStable() };
  }

  it.each([false, true])('moves the picture of the theme once, dark: %s', async (dark_mode) => {
    // Takes over the `resolve` of the `finished` promise, so that calling `end()` later is what
    // finishes the animation.
    let end: () => void = () => undefined;
    const animate = vi.fn(() => ({ finished: new Promise<void>((resolve) => (end = resolve)) }));
    const animateConfig = {
      width: '9rem',
      style: { opacity: 0 },
      animate: { duration: 3000, keyframe: [{ opacity: 1 }] },
    };
    const pictures = { image_light_theme: 'light.svg', image_dark_theme: 'dark.svg' };
    const { root, settle } = await play({ ...pictures, animateConfig }, { dark_mode });
    const image = root.querySelector('img')!;
    const box = image.parentElement!;
    expect(image.src).toMatch(`/gamification/files/campaign/${dark_mode ? 'dark' : 'light'}.svg`);
    // The set-up names a width but no height, so the height is the default. The box stays hidden
    // until the picture has loaded.
    expect([image.style.width, image.style.height, box.hidden]).toEqual(['9rem', '20rem', true]);

    // Has to come before the `load` event, since that event makes the component call `animate` on
    // this box.
    Object.assign(box, { animate });
    image.dispatchEvent(new Event('load'));
    expect(box.hidden).toBe(false);
    // The set-up's `style` becomes the first step at offset 0, ahead of the keyframes.
    expect(animate).toHaveBeenCalledWith([{ opacity: 0, offset: 0 }, { opacity: 1 }], timing);
    end();
    // The component goes on only after the promise has resolved, so the picture is gone some
    // microtasks later and not at once.
    await vi.waitFor(async () => {
      await settle();
      expect(root.querySelector('img')).toBeNull();
    });
  });

  it('shows markup without what could run, until its own animation ends', async () => {
    // Angular warns on the console in development when it strips markup; the mock keeps that out
    // of the test output.
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const containerHTML = '<p onclick="alert(1)">Sun<script>alert(2)</script></p>';
    const cssStyle = '.sun { animation: rise 3s }';
    const { root, settle } = await play({ mode: 'css', containerHTML, cssStyle, animation: 'sun' });
    const box = root.querySelector('.sun')!;
    expect(box.innerHTML).toBe('<p>Sun</p>');
    // This one bubbles up from a child. An animation inside the campaign's markup must not end the
    // whole, so the box has to be there still.
    box.firstChild?.dispatchEvent(new Event('animationend', { bubbles: true }));
    await settle();
    expect(root.querySelector('.sun')).toBe(box);
    box.dispatchEvent(new Event('animationend'));
    await settle();
    expect(root.querySelector('.sun')).toBeNull();
    // The component appends the campaign's CSS to the shadow root beside its own styles, hence the
    // search among all style elements.
    expect([...root.querySelectorAll('style')].map(({ textContent }) => textContent)).toContain(cssStyle);
    warn.mockRestore();
  });

  it.each<[string, CampaignAnimationConfig, boolean]>([
    ['for who wants no moving pictures', { image_light_theme: 'light.svg' }, false],
    ['of another kind', { mode: 'video', image_light_theme: 'light.svg' }, true],
  ])('plays nothing %s', async (_case, config, animated) => {
    const { root } = await play(config, { animated });
    expect(root.querySelector('div')).toBeNull();
  });
});
