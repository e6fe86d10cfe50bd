import { HttpInterceptorFn } from '@angular/common/http';
import { inject, Type } from '@angular/core';
import { AuthInterceptor } from './auth.interceptor';
import { BackgroundInterceptor } from './background.interceptor';
import { OfflineInterceptor } from './offline.interceptor';
import { ResponseCacheInterceptor } from './response-cache.interceptor';

const through =
  (interceptor: Type<{ intercept: HttpInterceptorFn }>): HttpInterceptorFn =>
  (request, next) =>
    inject(interceptor).intercept(request, next);

/** What every request passes, in this order. The cache comes last because it tells members by their token. */
export const interceptors: HttpInterceptorFn[] = [
  through(BackgroundInterceptor),
  through(OfflineInterceptor),
  through(AuthInterceptor),
  through(ResponseCacheInterceptor),
];
