/** One immutable record a build. Hosts, keys and partner ids belong to the deployment. */
export interface EnvironmentSettings {
  /** Origin of the REST API, without a trailing slash. */
  readonly apiUrl: string;
  /** Origin of the web site: links that members share or open outside the app lead there. */
  readonly basicUrl: string;
  readonly application: string;
  readonly iosStore: string;
  readonly androidStore: string;
  readonly avatarsBucket: string;
  /** Who finds places when the API cannot: "arcgis", or any other value for Google. */
  readonly geocodingVendor: string;
  /** The GeocodeServer, without a trailing slash. */
  readonly arcgisGeocoder: string;
  /** Of Google's maps and places. */
  readonly googlePlacesApiKey: string;
  readonly staticMaps: { readonly url: string; readonly key: string };
  readonly mapkitJWT: string;
  /** Origins of the web sites that show the way to a place. */
  readonly mapSites: { readonly google: string; readonly apple: string };
  readonly appSessionsForReview: number;
  readonly platform: string;
  readonly production: boolean;
  readonly recaptchaPublicKey: string;
  readonly tripsPageSize: number;
  readonly firebaseConfig: {
    readonly apiKey: string;
    readonly authDomain: string;
    readonly databaseURL: string;
    readonly projectId: string;
    readonly storageBucket: string;
    readonly messagingSenderId: string;
    readonly appId: string;
    readonly measurementId: string;
  };
  readonly travelex_plan_url: string;
  /** Origins of the insurer's policy pages, and the number of the plan that members get there. */
  readonly insurancePolicy: {
    readonly partnerUrl: string;
    readonly shortUrl: string;
    readonly planNumber: string;
  };
  readonly logInHelpInfoAirlines: string;
  readonly logInHelpInfoFriends: string;
  /** The form in which a member asks the help desk. */
  readonly helpDeskRequestUrl: string;
  readonly helpCenterUrl: string;
  /** The help desk's chat. Without it members write a mail. */
  readonly supportChatScript: string;
  /** Where a social network keeps pictures of its members: their addresses take no further parameters. */
  readonly socialPictureHost: string;
  /** An address of this domain counts as a company address at every airline. */
  readonly ownEmailDomain: string;
  /** Origin of static assets, such as the logos of review sources. */
  readonly s3Bucket: string;
  /** Where the pictures of cities lie: "/New_York.jpg". */
  readonly cityBannerUrl: string;
  readonly sentryDSN: string;
  readonly smartlookToken: string;
  readonly affirmKey: string;
  /** The script that lets members pay over time. */
  readonly affirmScript: string;
  /** Screens hotel bookings for fraud: the script of the web app, and how the service calls the app. */
  readonly riskifiedScript: string;
  readonly riskifiedShop: string;
  readonly facebookAppId: string;
  // Ids of the web app; phones have theirs in their own projects. Google, Facebook and Apple want to know the
  // address to which they lead back after a sign-in: `/assets/signed-in.html` of the app's origin.
  readonly googleClientId: string;
  readonly appleClientId: string;
  /** "@" and the bundle identifier: tells iOS which app an SMS code is for. */
  readonly iosAppLink: string;
  /** The CMS that holds the cruise deals. */
  readonly storyblok: {
    /** Of its content API, without a trailing slash: "{region}" stands for the region. */
    readonly url: string;
    readonly version: string;
    readonly region: string;
    readonly apiKey: string;
  };
  readonly carsProvider: {
    readonly meili: { readonly search: CarWidgetScript; readonly direct: CarWidgetScript };
    /** Of the partner that rents the cars: `<its site>/en/core/terms-and-conditions`. */
    readonly termsUrl: string;
  };
  readonly activitiesProvider: { readonly viator: { readonly url: string } };
  readonly cruiseExternalUrls: {
    readonly cruises: CruiseSkin;
    readonly voyages: CruiseSkin;
    /** What can be searched for. Without it there is no search form. */
    readonly searchCriteria: string;
  };
  readonly cruiseDeals: {
    /** Addresses of the pictures that mark a deal. */
    readonly ribbons: { readonly exclusive: string; readonly friendsAndFamily: string };
    /** Hosts, without a port, whose pages a deal opens outside the app. */
    readonly allowedDealLinkHost: readonly string[];
  };
  readonly launchDarkly: { readonly clientId: string; readonly environment: string };
  /** Only of the sandbox, which tells the web app what links were opened, as a phone does. */
  readonly openedLinks?: string;
}

interface CarWidgetScript {
  readonly url: string;
  readonly ptid: string;
}

interface CruiseSkin {
  readonly url: string;
  readonly skin: string;
}
