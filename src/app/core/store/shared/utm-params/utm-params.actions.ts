import { createAction, props } from '@ngrx/store';
import { UTMParams } from './utm-params.model';

export const loadUTMParams = createAction(
  '[UTM Params] UTM Params Load',
  props<{ UTMParams: Partial<UTMParams> }>(),
);
export const clearUTMParams = createAction('[UTM Params] UTM Parmas Clear');
