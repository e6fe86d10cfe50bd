/*
 * Drives the real router with one catch-all route, to check that a root page wins over a
 * navigation still under way and that opening it again leaves no direction behind.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { RootPageService } from './root-page.service';

@Component({ template: '' })
class Page {}

it('opens a page in place of all others, also of one that was just being opened', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Page }])] });
  const router = TestBed.inject(Router);
  const rootPage = TestBed.inject(RootPageService);
  // Reading consumes the direction, so the last check sees only what the second opening of /login
  // left.
  const direction = () => TestBed.inject(NavController).consumeTransition().direction;

  rootPage.open('/tabs');
  rootPage.open('/login');
  expect(direction()).toBe('root');
  await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
  expect(router.url).toBe('/login');

  // Otherwise the next page would have no way back.
  rootPage.open('/login');
  expect(direction()).not.toBe('root');
});
