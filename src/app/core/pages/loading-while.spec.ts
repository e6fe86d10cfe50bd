/*
 * Keeps a page waiting under the loading overlay, cuts its view off from change detection, then
 * ends the wait and expects the overlay to go. The outlet hosts the page so that only the page's
 * view is detached while the fixture goes on running.
 */
import { Component, inject, signal, ViewContainerRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { loadingWhile } from './loading-while';

@Component({ template: '' })
class Page {
  readonly isSaving = signal(true);

  constructor() {
    loadingWhile(this.isSaving);
  }
}

@Component({ template: '' })
class Outlet {
  readonly page = inject(ViewContainerRef).createComponent(Page);
}

it('uncovers the app also while another page lies over the one that waited', async () => {
  const loadingHelper = { present: vi.fn(), dismiss: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: LoadingHelper, useValue: loadingHelper }] });
  const fixture = TestBed.createComponent(Outlet);
  const { page } = fixture.componentInstance;
  await fixture.whenStable();
  expect(loadingHelper.present).toHaveBeenCalledOnce();

  // As the kit does.
  page.changeDetectorRef.detach();
  // An effect that ran only with the detached view's change detection would miss this, and the
  // overlay would stay up.
  page.instance.isSaving.set(false);
  await fixture.whenStable();
  expect(loadingHelper.dismiss).toHaveBeenCalledOnce();
});
