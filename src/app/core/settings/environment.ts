/*
 * Builds the single settings record from the address of the running page. The base address is
 * worked out once, when the module loads, and the service addresses below are formed by adding a
 * path to it, so they move together with the page's host and port. A page on port 8100 reaches the
 * sandbox on 8200; where the address names no port, 4200 is assumed and the result is 4300.
 */
import { isDevMode } from '@angular/core';
import type { EnvironmentSettings } from './environment.model';

/**
 * The settings of the sandbox, which plays everything outside the app. It listens 100 ports above the app,
 * on the same host, so that a phone in the same network finds it too.
 * A release build replaces this file: see "Real services" in the README.
 */
const sandbox = `http://${location.hostname}:${Number(location.port || 4200) + 100}`;

/**
 * The type makes a missing or misspelt setting fail at compile time; only openedLinks may be left
 * out. basicUrl is the app's own origin rather than the sandbox, so shared links lead back to the
 * running app. The CMS address keeps "{region}" as plain text: without a dollar sign the template
 * literal does not fill it in, and whoever uses the address must. The hosts allowed for deal links
 * carry no port, as the model demands. production follows Angular's development mode and is not
 * set by hand.
 */
export const environment: EnvironmentSettings = {
  apiUrl: sandbox,
  basicUrl: location.origin,
  application: 'orvotravel',
  iosStore: `${sandbox}/outside/ios-store`,
  androidStore: `${sandbox}/outside/android-store`,
  avatarsBucket: 'avatars',
  geocodingVendor: 'arcgis',
  arcgisGeocoder: `${sandbox}/outside/arcgis/rest/services/World/GeocodeServer`,
  googlePlacesApiKey: '',
  staticMaps: { url: `${sandbox}/outside/maps/api/staticmap`, key: '' },
  mapkitJWT: '',
  mapSites: { google: `${sandbox}/outside/google-maps`, apple: `${sandbox}/outside/apple-maps` },
  appSessionsForReview: 10,
  platform: 'App',
  production: !isDevMode(),
  recaptchaPublicKey: '',
  tripsPageSize: 6,
  firebaseConfig: {
    apiKey: '',
    authDomain: '',
    databaseURL: '',
    projectId: '',
    storageBucket: '',
    messagingSenderId: '',
    appId: '',
    measurementId: '',
  },
  travelex_plan_url: `${sandbox}/outside/travel-insurance-plan`,
  insurancePolicy: {
    partnerUrl: `${sandbox}/outside/insurer`,
    shortUrl: `${sandbox}/outside/insurer`,
    planNumber: '000DEMO-0000',
  },
  logInHelpInfoAirlines: `${sandbox}/outside/help-airline-login`,
  logInHelpInfoFriends: `${sandbox}/outside/help-friends-login`,
  helpDeskRequestUrl: `${sandbox}/outside/help-desk-request`,
  helpCenterUrl: `${sandbox}/outside/help-center`,
  supportChatScript: `${sandbox}/outside/support-chat.js`,
  socialPictureHost: 'pictures.social.example',
  ownEmailDomain: 'orvo.example',
  s3Bucket: sandbox,
  cityBannerUrl: `${sandbox}/city-banners`,
  sentryDSN: '',
  smartlookToken: '',
  affirmKey: '',
  affirmScript: `${sandbox}/outside/affirm.js`,
  riskifiedScript: `${sandbox}/outside/riskified.js`,
  riskifiedShop: 'orvo.example',
  facebookAppId: '',
  googleClientId: '',
  appleClientId: '',
  iosAppLink: '@travel.orvo.app',
  storyblok: { url: `${sandbox}/outside/cms-{region}/v2`, version: 'draft', region: 'us', apiKey: 'sandbox' },
  carsProvider: {
    meili: {
      search: { url: '', ptid: '' },
      direct: { url: `${sandbox}/outside/car-widget.js`, ptid: 'orvo' },
    },
    termsUrl: `${sandbox}/outside/car-rental/en/core/terms-and-conditions`,
  },
  activitiesProvider: { viator: { url: `${sandbox}/outside/activities?pid=&mcid=&medium=link&campaign=` } },
  cruiseExternalUrls: {
    cruises: { url: `${sandbox}/outside/cruises/cs/forms/CruiseResultsPage.aspx`, skin: '583' },
    voyages: { url: `${sandbox}/outside/voyages/cs/forms/CruiseResultsPage.aspx`, skin: '636' },
    searchCriteria: `${sandbox}/outside/cruises/csa/GetSCriteria`,
  },
  cruiseDeals: {
    ribbons: {
      exclusive: `${sandbox}/outside/ribbons/exclusive.svg`,
      friendsAndFamily: `${sandbox}/outside/ribbons/friends-and-family.svg`,
    },
    allowedDealLinkHost: ['sailings.localhost', 'www.sailings.localhost'],
  },
  launchDarkly: { clientId: '', environment: 'production' },
  openedLinks: `${sandbox}/outbox/opened-links`,
};
