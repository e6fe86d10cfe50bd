import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

const walls = [
  {
    regex: '^@ionic/angular$',
    allowTypeImports: true,
    message:
      'Import each part from its own file (@ionic/angular/ion-modal): the first page would load them all.',
  },
  {
    group: ['@capacitor/*', '!@capacitor/core', '@aparajita/*'],
    message: 'Phone plugins are reached through src/app/core/phone.',
  },
  {
    group: ['firebase', 'firebase/*', 'launchdarkly-js-client-sdk', '@sentry/*'],
    message: 'Outside services are reached through src/app/core/vendors.',
  },
];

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
    processor: angular.processInlineTemplates,
    rules: { '@typescript-eslint/no-restricted-imports': ['error', { patterns: walls }] },
  },
  {
    files: ['src/app/core/phone/**/*.ts', 'src/app/core/vendors/**/*.ts'],
    rules: { '@typescript-eslint/no-restricted-imports': 'off' },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
  { files: ['sandbox/**/*.ts', 'tools/**'], rules: { 'no-console': 'off' } },
);
