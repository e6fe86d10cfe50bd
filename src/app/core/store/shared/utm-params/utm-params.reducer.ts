import { createReducer, on } from '@ngrx/store';
import * as UTMParamsActions from './utm-params.actions';
import { UTMParams } from './utm-params.model';

const initialState: UTMParams = {
  utmCampaign: '',
  utmMedium: '',
  utmSource: '',
  utmAffiliate: '',
  expirationTime: '',
};

export const utmParamsReducer = createReducer(
  initialState,
  on(UTMParamsActions.loadUTMParams, (state, { UTMParams }) => ({ ...state, ...UTMParams })),
  on(UTMParamsActions.clearUTMParams, () => initialState),
);
