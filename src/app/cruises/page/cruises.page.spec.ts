/*
 * The page is opened with a given member and a given header from the CMS, to see whether the
 * button for payments shows and which address it opens. The list of deals is replaced by an empty
 * component, so that only the page itself is at work.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { BrowserService } from '@app/core/services/browser.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { CruisesStoryblokComponent } from '@app/cruises/deals/cruises-storyblok.component';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CruisesStoryBlokRenderComponent } from './cruises.page';

/**
 * It has the selector of the real list, so the page's template finds it in the same place.
 */
@Component({ selector: 'cruises-storyblok-component', template: '' })
class NoDealsComponent {}

const form = 'https://pay.example/form';
const withButton = (url: string) => ({
  story: { content: { content: [{ payment_form_button: [{ link: { url }, label: 'Pay' }] }] } },
});

async function open(member_id: number | undefined, answer: object) {
  const openUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [...provideTestPage(), { provide: BrowserService, useValue: { openUrl } }],
  });
  TestBed.overrideComponent(CruisesStoryBlokRenderComponent, {
    remove: { imports: [CruisesStoryblokComponent] },
    add: { imports: [NoDealsComponent] },
  });
  // The discount is set opposite to member_id, which proves that the looks of the form hang on
  // member_id alone.
  const user = { member: { member_id, cruise_discount_airline: !member_id } } as User;
  TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
  const page = TestBed.createComponent(CruisesStoryBlokRenderComponent);
  // The constructor sends this request, so it is open as soon as the component is created. It has
  // to be answered before the wait, for the button to be rendered after it.
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/cdn/stories/cruises/config/header'))
    .flush(answer);
  await page.whenStable();
  return { button: (page.nativeElement as HTMLElement).querySelector('ion-button'), openUrl };
}

// The second address shows that skin goes behind the query but before the fragment, and that "%20"
// is not rewritten.
it.each([
  [7, form, `${form}?skin=583`],
  [7, `${form}?agency=a%20b#card`, `${form}?agency=a%20b&skin=583#card`],
  [undefined, form, `${form}?skin=636`],
])('leads member %j by %s to the form for payments in their looks', async (member_id, url, opened) => {
  const { button, openUrl } = await open(member_id, withButton(url));
  expect(button?.textContent).toBe('Pay');
  button?.click();
  expect(openUrl).toHaveBeenCalledExactlyOnceWith(opened);
});

// An empty address can't be parsed, and the other two answers break off earlier on the way to the
// button.
it.each([withButton(''), { story: { content: { content: [] } } }, { story: null }])(
  'has no button where editors have none: %j',
  async (answer) => expect((await open(7, answer)).button).toBeNull(),
);
