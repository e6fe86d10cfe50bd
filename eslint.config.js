/*
 * Sets the lint rules of the whole project, above all which folder of src/app may import from
 * which. Lists of folders are turned into regular expressions, which a widened form of
 * no-restricted-imports checks for static imports, import() and import types. The ground folders
 * build on one another in order, while features see the ground and only chosen parts of each
 * other. Where several entries set the same rule for a file, the last one replaces the options of
 * those before it.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

/**
 * These hold for all of src, whatever the folder. With allowTypeImports a type may still be
 * imported, since it leaves nothing in the built app, and the "!" in a group lets that one package
 * through.
 */
const walls = [
  {
    regex: '^@ionic/angular$',
    allowTypeImports: true,
    message:
      'Import each part from its own file (@ionic/angular/ion-modal): the first page would load them all.',
  },
  {
    regex: '^@ionic/angular/modal-controller$',
    message: 'DialogueService (src/app/core/dialogues) opens every dialogue.',
  },
  {
    group: ['@capacitor/*', '!@capacitor/core', '@aparajita/*'],
    message: 'Phone plugins are reached through src/app/core/phone.',
  },
  {
    group: ['firebase', 'firebase/*', 'launchdarkly-js-client-sdk', '@sentry/*', '@googlemaps/*', '@apple/*'],
    allowTypeImports: true,
    message: 'Outside services are reached through src/app/core/vendors.',
  },
];

/** `no-restricted-imports` does not see `import()`. This rule does, and holds both to the same walls. */
const restrictedImports = {
  ...tseslint.plugin.rules['no-restricted-imports'],
  // Hands import() to the base rule dressed up as an import declaration, with an empty list of
  // specifiers because there are none to look at. A path that is worked out at run time is no
  // literal and is passed over.
  create(context) {
    const checks = tseslint.plugin.rules['no-restricted-imports'].create(context);
    const check = (node) =>
      node.source.type === 'Literal' && checks.ImportDeclaration({ ...node, specifiers: [] });
    return {
      ...checks,
      ImportExpression: check,
      // Marked as a type, so that walls with allowTypeImports let it pass as they do "import
      // type".
      TSImportType: (node) => check({ ...node, importKind: 'type' }),
    };
  },
};

/** Folders of src/app from the ground up. Each may import what stands before it. */
const ground = ['core', 'account', 'search-inputs', 'travelers', 'payments', 'rewards'];
/**
 * Unlike in ground, the order means nothing here: each feature gets all of the ground and the open
 * parts below, but not the other features.
 */
const features = ['home', 'hotels', 'flights', 'trips', 'flex', 'profile', 'watchlist', 'cars', 'cruises'];
/** What features show one another. */
const open = [
  'home/(app-review/review-prompt\\.service|remote-cards)',
  'hotels/(card|details/(info|similar|hotel-details-params))',
  'flights/(tools|loads|card)',
  'trips/(sharing|reservations\\.service)',
  'watchlist/store/watchlist\\.service',
  'cars/(search/cars-search\\.service|summary)',
];
/** Everybody but `core` may speak to any part of the store, and the routes in its modules lead to any page. */
const store = ['.+\\.(actions|selectors|model)$', '.+/provide-[^/]+$'];
/**
 * Allowed to *.module.ts files only, as these hold the routes. Other files of a feature can't
 * import another one's pages.
 */
const pages = ['.+\\.(page|module)$'];

const wall = (folder, ...allowed) => ({
  regex: `^@app/(?!(${[folder, ...allowed].join('|')})(/|$))`,
  message: `${folder}/ stands below it: move down what both need.`,
});
const hidden = {
  regex: `^(\\./)?(\\.\\./)+(src/)?(app/)?(${['shell', ...features, ...ground].join('|')})(/|$)`,
  message: 'A folder reaches the others by "@app/…", so that its walls can see it.',
};
/**
 * The options given here replace those of the general entry for src and are not added to them.
 * That is why callers hand in the walls again. Specs and benchmarks are left out, so only the
 * general walls hold for them.
 */
const among = (files, ...patterns) => ({
  files: [`src/app/${files}`],
  ignores: ['**/*.spec.ts', '**/*.bench.ts'],
  rules: { 'app/restricted-imports': ['error', { patterns: [...patterns, hidden] }] },
});
/**
 * The entry for modules has to come second, because a module matches both and the last one wins.
 * For travelers, allowed is core, account and search-inputs, which are the folders before it in
 * ground.
 */
const inside = (folder, ...allowed) => [
  among(`${folder}/**/*.ts`, ...walls, wall(folder, ...allowed, ...store)),
  among(`${folder}/**/*.module.ts`, ...walls, wall(folder, ...allowed, ...store, ...pages)),
];

/**
 * Order matters in this list. The entry for core/phone and core/vendors comes after the one for
 * core and leaves out the general walls, so these two folders may import the plugins and services.
 * Its empty ignores takes in their specs too, which would otherwise keep the walls of the entry
 * for src.
 */
export default tseslint.config(
  { ignores: ['dist', '.angular', '.generated', 'test-results', 'playwright-report', 'android', 'ios'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    rules: {
      'no-console': ['error', { allow: ['warn', 'error'] }],
      '@typescript-eslint/consistent-type-definitions': ['error', 'interface'],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    plugins: { app: { rules: { 'restricted-imports': restrictedImports } } },
    processor: angular.processInlineTemplates,
    rules: {
      'app/restricted-imports': ['error', { patterns: walls }],
      'no-restricted-properties': [
        'error',
        { object: 'vi', property: 'useRealTimers', message: 'src/test-setup.ts does it after every test.' },
      ],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: ['**/*.spec.ts', 'src/app/core/phone/local-storage.ts'],
    rules: {
      'no-restricted-globals': [
        'error',
        { name: 'localStorage', message: 'It may throw: src/app/core/phone/local-storage.ts does not.' },
      ],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: ['**/*.spec.ts', 'src/app/core/store/request-effect.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'CallExpression[callee.name="createEffect"]:has(CallExpression[callee.name="ofType"]):not(:has(Property[key.name="dispatch"]))',
          message:
            'Whoever waits for the answer would not hear of it: use requestEffect, streamEffect or chainEffect.',
        },
        {
          selector:
            'CallExpression[callee.object.property.name=/^(analyticsService|smartlookHelper|fbAnalyticsService)$/]' +
            ':has(ObjectExpression :matches(MemberExpression[object.type!="ThisExpression"], CallExpression))' +
            ':not(CallExpression[callee.name="reports"] *)',
          message:
            'An answer may lack what is reported: work it out in an operation made by reports (core/services).',
        },
        {
          selector:
            'ObjectExpression:has(> Property[key.name="path"]) > Property[key.name="component"][value.name!="IntroPageComponent"]',
          message: 'Each page is a file of its own (loadComponent). Only the first one comes with the app.',
        },
      ],
    },
  },
  among('core/**/*.ts', ...walls, wall('core')),
  ...ground.slice(1).flatMap((folder, below) => inside(folder, ...ground.slice(0, below + 1))),
  ...features.flatMap((folder) => inside(folder, ...ground, ...open)),
  // The doors in the walls above.
  { ...among('core/{phone,vendors}/**/*.ts', wall('core')), ignores: [] },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
  { files: ['sandbox/**/*.ts', 'tools/**'], rules: { 'no-console': 'off' } },
);
