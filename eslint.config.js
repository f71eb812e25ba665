import angular from 'angular-eslint';
import eslint from '@eslint/js';
import tseslint from 'typescript-eslint';

/** Whatever names a module: an import, also one that comes later, and what is handed on from there. */
const bringing = address => `[source.value=/${address}/]`;

/** Which way is open between the folders of the app. */
const borders = {
  plugIns: [
    {
      selector: bringing('^(@?cap(acitor|awesome|go)|@aparajita|cordova-)'),
      message:
        'Only src/app/device/ knows plug-ins. Ask what lies there, or add a contract for the phone to it.',
    },
  ],
  overlays: [
    {
      selector: bringing('(alert|toast|action-sheet|loading|popover|picker)-controller$'),
      message: 'MessagesService tells and asks, and OverlayService opens sheets: both bear a double tap.',
    },
    {
      selector: "CallExpression[callee.property.name='create'][callee.object.property.name=/modal/i]",
      message:
        'OverlayService.openModal opens a modal, once for a double tap. Its controller is there to close it.',
    },
  ],
  pages: [
    {
      // The base of a page's parts, and what it asks for in tests.
      selector: bringing('(^|\\/)pages\\/(?!base\\.component$|page-providers$)'),
      message:
        'Nothing below the pages knows one: what both need lies in components/, services/ or utilities/.',
    },
  ],
};
/** All of them but those that are open. */
const bordersBut = (...open) => ({
  'no-restricted-syntax': [
    'error',
    ...Object.entries(borders).flatMap(([name, border]) => (open.includes(name) ? [] : border)),
  ],
});

export default tseslint.config(
  {
    ignores: [
      '**/dist/',
      '.angular/',
      'android/',
      'ios/',
      '.*-new/',
      'src/assets/',
      'test-results/',
      'playwright-report/',
    ],
  },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, ...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: 'app', style: 'kebab-case' },
      ],
      // Pages keep plain fields that replies change.
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      // Plate and vehicle card are bound by attribute names such as "vehicle-plate-number".
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-rename': 'off',
      // The page base takes its own step names from the framework.
      '@angular-eslint/no-empty-lifecycle-method': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/no-empty-function': 'off',
      eqeqeq: ['error', 'smart'],
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@ionic/angular',
              allowTypeImports: true,
              message:
                "Import from the component's own entry, such as '@ionic/angular/ion-button': the common one puts every component into the first load.",
            },
          ],
        },
      ],
    },
  },
  { files: ['src/**/*.ts'], rules: bordersBut() },
  { files: ['src/app/device/**'], rules: bordersBut('plugIns') },
  {
    files: ['src/app/services/core/overlay*.ts', 'src/app/services/core/messages.service.ts'],
    rules: bordersBut('overlays'),
  },
  // The route tables, and what is fetched ahead of them.
  {
    files: ['src/app/pages/**', 'src/app/app-routing.module.ts', 'src/app/first-load.ts'],
    rules: bordersBut('pages'),
  },
  // Its sign that the store opens is no dialog.
  { files: ['src/app/pages/client/home/promo-card/*.ts'], rules: bordersBut('pages', 'overlays') },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
  {
    files: ['**/*.mjs', '**/*.js'],
    extends: [eslint.configs.recommended],
    languageOptions: {
      globals: {
        process: 'readonly',
        console: 'readonly',
        URL: 'readonly',
        setTimeout: 'readonly',
        clearTimeout: 'readonly',
        fetch: 'readonly',
        Buffer: 'readonly',
      },
    },
  },
);
