import js from '@eslint/js';
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier';
import { defineConfig, globalIgnores } from 'eslint/config';
import ts from 'typescript-eslint';

/** Imports point one way: pages → kit → core → native. The kit opens pages through `screens`. */
const mayNotImport = (...folders) => ({
  '@typescript-eslint/no-restricted-imports': [
    'error',
    {
      paths: [
        {
          name: '@ionic/angular',
          message: 'It brings every component into the first screen: import @ionic/angular/ion-content and the like.',
        },
        {
          name: '@ionic/angular/modal-controller',
          message: 'It would join the first screen: open modals with ModalCtrl of src/app/native/modal-ctrl.ts.',
          allowTypeImports: true,
        },
      ],
      patterns: [
        {
          regex: '^@ionic/angular/ion-(checkbox|datetime|input|radio|range|searchbar|segment|select|textarea|toggle)',
          message:
            'It brings @angular/forms into the first screen: define the element itself, as kit/forms/select-field.ts.',
        },
        {
          regex: `^(\\.\\.?/(.*/)?|@)(${folders.join('|')})(/|$)`,
          message: 'Imports point one way: pages → kit → core → native.',
        },
      ],
    },
  ],
});

export default defineConfig(
  globalIgnores([
    'www*/',
    '.angular/',
    'src/edition/',
    'android/',
    'ios/',
    'test-results/',
    'playwright-report/',
    'native/',
  ]),
  js.configs.recommended,
  {
    files: ['**/*.ts'],
    extends: [ts.configs.recommendedTypeChecked, ts.configs.stylistic],
    languageOptions: {
      parserOptions: { project: ['./tsconfig.json', './sandbox/tsconfig.json'] },
    },
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/class-literal-property-style': 'off',
      '@typescript-eslint/no-inferrable-types': 'off',
      // Many methods are async only because their callers expect a promise.
      '@typescript-eslint/require-await': 'off',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // The names of elements and classes are older than these rules.
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      // Services are always injected through constructors.
      '@angular-eslint/prefer-inject': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
    },
  },
  { files: ['src/**/*.html'], extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility] },
  { files: ['src/app/pages/**/*.ts'], rules: mayNotImport('sandbox') },
  { files: ['src/app/kit/**/*.ts'], rules: mayNotImport('pages', 'sandbox') },
  { files: ['src/app/core/**/*.ts'], rules: mayNotImport('pages', 'kit', 'sandbox') },
  { files: ['src/app/native/**/*.ts'], rules: mayNotImport('pages', 'kit', 'core', 'sandbox') },
  {
    files: ['**/*.js', '**/*.mjs'],
    languageOptions: {
      globals: {
        process: 'readonly',
        console: 'readonly',
        URL: 'readonly',
        Buffer: 'readonly',
        fetch: 'readonly',
        setTimeout: 'readonly',
      },
    },
  },
  prettier,
);
