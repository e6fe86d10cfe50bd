/*
 * Renders the table with the real English texts and checks the sentence with the price, before and
 * after the host sets a fare, and then the two policy links.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import texts from './texts/en.json';
import { TripInsuranceTableComponent } from './trip-insurance-table.component';

describe('TripInsuranceTableComponent', () => {
  it('names the price as the host holds it, and leads to the policy of the plan in a window of its own', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
    // The texts go in before the component is created, so its first rendering finds them.
    TestBed.inject(TranslateService).setTranslation('en', texts);
    const fixture = TestBed.createComponent(TripInsuranceTableComponent);
    const element: HTMLElement = fixture.nativeElement;
    await fixture.whenStable();
    // Without a fare the sentence stays whole and only the amount is missing.
    expect(element.textContent).toContain('Protection for $ per person');
    fixture.componentRef.setInput('insuranceFare', '12.50');
    await fixture.whenStable();
    expect(element.textContent).toContain('Protection for $12.50 per person');

    const links = [...element.querySelectorAll('a')];
    // Only path and query are compared, so the host may differ.
    expect(links.map(({ pathname, search }) => pathname + search)).toEqual([
      '/outside/insurer/policy/?plannumber=000DEMO-0000',
      '/outside/insurer/000DEMO-0000',
    ]);
    expect(links.every(({ target, rel }) => target === '_blank' && rel === 'noopener')).toBe(true);
  });
});
