import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { setInputs } from '@app/testing/set-inputs';
import { AvatarComponent } from './avatar.component';

describe('AvatarComponent', () => {
  async function show(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(AvatarComponent);
    setInputs(fixture, inputs);
    const taps: unknown[] = [];
    fixture.componentInstance.avatarClick.subscribe(() => taps.push('tap'));
    await fixture.whenStable();
    return { fixture, element: fixture.nativeElement as HTMLElement, taps };
  }

  const picture = { imageUrl: 'me.webp', firstName: 'inês' };

  it.each([
    ['the picture before the letter', picture, 'img'],
    ['the person icon without picture and name', {}, 'ion-icon'],
    ['only the spinner while loading', { ...picture, loading: true }, 'ion-spinner'],
  ])('shows %s', async (_case, inputs, expected) => {
    const { element } = await show(inputs);
    const shown = [...element.querySelectorAll('img, ion-icon, ion-spinner')].map((part) => part.localName);
    expect(shown).toEqual([expected]);
    expect(element.textContent?.trim()).toBe('');
  });

  it('shows the letter when the picture cannot be loaded', async () => {
    const { element, fixture } = await show(picture);
    element.querySelector('img')!.dispatchEvent(new Event('error'));
    await fixture.whenStable();
    expect(element.textContent?.trim()).toBe('i');
  });

  it.each([
    ['profile', 'i', 1],
    ['co-traveler', 'I', 1],
    ['co-traveler-form', 'I', 0],
  ])('of type "%s" shows "%s" and hears %i taps', async (type, letter, heard) => {
    const { element, taps } = await show({ type, firstName: 'inês' });
    const badge = element.querySelector<HTMLElement>('.badge')!;
    badge.click();
    expect(badge.textContent?.trim()).toBe(letter);
    expect(taps).toHaveLength(heard);
  });
});
