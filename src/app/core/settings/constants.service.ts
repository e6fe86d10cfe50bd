/*
 * Keeps fixed values that other code gets by injection, among them the list of cities with several
 * airports. Each city is written as one line of text and turned into a record when the service is
 * created. The code is cut from the first three characters, so a new line must begin with it.
 */
import { Injectable } from '@angular/core';

/** The pseudo-airline of invited friends and family. */
export const INVITED_MEMBERS_AIRLINE_CODE = '100';

@Injectable({ providedIn: 'root' })
export class ConstantsService {
  /**
   * Taken from the exported constant, so that code which injects the service and code which
   * imports the constant see the same value.
   */
  readonly INVITED_MEMBERS_AIRLINE_CODE = INVITED_MEMBERS_AIRLINE_CODE;
  readonly INVITED_MEMBERS_ORGANIZATION_ID = '1326';
  readonly MAX_CREDIT_CARDS = 3;
  /** States of the device record. */
  readonly STATUS_ENABLED = 'active';
  /**
   * Its counterpart is "active", not "enabled".
   */
  readonly STATUS_DISABLED = 'disabled';
  readonly TRIP_INSURANCE_PLAN = 3;
  readonly TRIP_INSURANCE_ACTIVE_COUNTRIES: readonly string[] = ['US', 'CA'];
  /** Metropolitan codes, offered before single airports. */
  readonly MULTI_AIRPORT_CITIES: readonly MultiAirportCity[] = [
    'BJS - Beijing - All Airports (PEK, PKX)',
    'BER - Berlin - All Airports (TXL, SXF)',
    'BUH - Bucharest - All Airports (OTP, BBU)',
    'BUE - Buenos Aires - All Airports (EZE, AEP, EPA)',
    'CHI - Chicago - All Airports (ORD, MDW, RFD)',
    'JKT - Jakarta - All Airports (CGK, HLP)',
    'LON - London - All Airports (LHR, LGW, LCY, STN, LTN, SEN)',
    'MIL - Milan - All Airports (MXP, LIN, BGY)',
    'YMQ -Montreal - All Airports (YUL, YMX, YHU)',
    'MOW - Moscow - All Airports (SVO, DME, VKO, OSF)',
    'NYC - New York City - All Airports (JFK, LGA, EWR)',
    'OSA - Osaka - All Airports (KIX, ITM)',
    'PAR - Paris - All Airports (ORY, CDG, LBG, BVA)',
    'RIO - Rio De Janeiro - All Airports (GIG, SDU)',
    'ROM - Rome - All Airports (FCO, CIA)',
    'SAO - São Paulo - All Airports (CGH, GRU, VCP)',
    'SPK - Sapporo - All Airports (CTS, OKD)',
    'SEL - Seoul - All Airports (ICN, GMP)',
    'STO - Stockholm - All Airports (ARN, BMA, NYO, VST)',
    'TCI - Tenerife - All Airports (TFN, TFS)',
    'TYO - Tokyo - All Airports (HND, NRT)',
    'YTO - Toronto - All Airports (YYZ, YTZ, YHM, YKF)',
    'WAS - Washington, D.C. - All Airports (IAD, DCA, BWI)',
  ].map((name) => ({ airportCode: name.slice(0, 3), city: name, name }));
}

/**
 * "BER - Berlin - All Airports (TXL, SXF)" becomes the airportCode "BER", while city and name both
 * hold the whole line.
 */
export interface MultiAirportCity {
  airportCode: string;
  city: string;
  name: string;
}
