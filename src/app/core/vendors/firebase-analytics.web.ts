import { initializeAnalytics, logEvent, setUserId, setUserProperties } from 'firebase/analytics';
import { initializeApp } from 'firebase/app';
import { environment } from '@app/core/settings/environment';
import { FirebaseAnalytics } from './firebase.sdk';

// Here rather than in `initializeFirebase`: the bridge does not keep the order of the first calls.
const analytics = initializeAnalytics(initializeApp(environment.firebaseConfig), {
  // The app reports its pages by title. Their addresses can hold tokens and stay here.
  config: { send_page_view: false, page_location: location.origin },
});

export const firebaseAnalyticsWeb: FirebaseAnalytics = {
  initializeFirebase: async () => undefined,
  setUserId: async ({ userId }) => setUserId(analytics, userId),
  setUserProperty: async ({ name, value }) => setUserProperties(analytics, { [name]: value }),
  logEvent: async ({ name, params }) => logEvent(analytics, name, params),
};
