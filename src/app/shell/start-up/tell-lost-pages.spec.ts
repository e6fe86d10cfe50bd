import { Location } from '@angular/common';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { tellLostPages } from './tell-lost-pages';

it('tells a page or dialogue that cannot be fetched from one that fails', async () => {
  const failures: Record<string, Error> = {
    lost: new TypeError('Failed to fetch dynamically imported module: /chunk.js'),
    broken: new TypeError('x is undefined'),
  };
  const presentToast = vi.fn();
  const handleError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        Object.entries(failures).map(([path, error]) => ({
          path,
          loadComponent: () => Promise.reject(error),
        })),
        withRouterConfig({ resolveNavigationPromiseOnError: true }),
      ),
      provideTranslateService(),
      { provide: AlertHelper, useValue: { presentToast } },
      { provide: ErrorHandler, useValue: { handleError } },
    ],
  });
  TestBed.runInInjectionContext(tellLostPages);

  await TestBed.inject(Router).navigateByUrl('/lost');
  expect(presentToast).toHaveBeenCalledWith('network_connection_failure');
  // For a reload.
  expect(TestBed.inject(Location).path()).toBe('/lost');
  expect(handleError).not.toHaveBeenCalled();

  await TestBed.inject(Router).navigateByUrl('/broken');
  expect(presentToast).toHaveBeenCalledOnce();
  expect(handleError).toHaveBeenCalledWith(failures['broken']);

  // A dialogue comes without a navigation. What else nobody caught, others report.
  for (const reason of [failures['lost'], failures['broken']]) {
    dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason }));
  }
  expect(presentToast).toHaveBeenCalledTimes(2);
  expect(handleError).toHaveBeenCalledOnce();
});
