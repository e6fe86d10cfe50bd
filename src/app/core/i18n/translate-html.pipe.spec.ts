/*
 * Renders the pipe through a real `innerHTML` binding, to check that the text's own tags become
 * elements while an inserted value shows as it was typed.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { TranslateHtmlPipe } from './translate-html.pipe';

@Component({
  imports: [TranslateHtmlPipe],
  template: `<p [innerHTML]="'shared_by' | translateHtml: { name }"></p>`,
})
class SharedBy {
  /**
   * Holds each of the five characters that `escapeHtml` replaces.
   */
  protected readonly name = `<img src="x"> & 'Rui'`;
}

describe('TranslateHtmlPipe', () => {
  it("keeps a text's markup and shows an inserted value as it is", async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    TestBed.inject(TranslateService).setTranslation('en', { shared_by: 'Shared by <b>{{name}}</b>' });
    TestBed.inject(TranslateService).use('en');
    const fixture = TestBed.createComponent(SharedBy);
    await fixture.whenStable();
    const bold = fixture.nativeElement.querySelector('b');
    // Without the escaping, the `<img>` would be an element inside the `<b>`, and its tag would be
    // missing from the text.
    expect(bold.childElementCount).toBe(0);
    expect(bold.textContent).toBe(`<img src="x"> & 'Rui'`);
  });
});
