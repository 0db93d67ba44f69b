import expo from 'eslint-config-expo/flat.js';

/** The layers of src/, lowest first. Files import only from their own layer and from lower ones. */
const layers = [
  ['resources', 'utils'],
  ['platform'],
  ['services'],
  ['navigation'],
  ['ui'],
  ['screen'],
  // The domains: each knows only those before it
  ['company', 'auth'],
  ['parties'],
  ['vouchers'],
  ['items'],
  ['reports'],
  ['sharing'],
  ['partyapp'],
  ['app/navigators', 'app/gallery'],
];
const domains = layers.slice(6, -1).flat();
const src = (folder) => `./src/${folder}/**`;

const upwards = layers.flatMap((folders, layer) =>
  folders.map((folder) => ({
    target: src(folder),
    from: [
      ...layers
        .slice(layer + 1)
        .flat()
        .map(src),
      './src/app/*',
    ],
    message: 'Import only from the same layer or a lower one: see ARCHITECTURE.md.',
  })),
);

const foreignScreens = domains.map((domain) => ({
  target: src(domain),
  from: domains.filter((other) => other !== domain).map((other) => `./src/${other}/**/{screens,components}/**`),
  message: 'Open the screens of other domains through navigationActions.',
}));

const loose = domains.map((domain) => ({
  target: `./src/${domain}/*.ts`,
  from: `./src/${domain}/{screens,components}/**`,
  message: 'Actions and reducers must not import screens or components.',
}));

export default [
  ...expo,
  { ignores: ['node_modules/', 'dist/', 'android/', 'ios/', 'data/', '.expo/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.{ts,tsx}'],
    settings: { 'import/resolver': { typescript: { project: './tsconfig.json' }, node: true } },
    rules: {
      'import/no-cycle': 'error',
      'import/order': [
        'error',
        {
          groups: [['builtin', 'external'], 'internal', ['parent', 'sibling', 'index']],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
        },
      ],
      'import/no-restricted-paths': ['error', { zones: [...upwards, ...foreignScreens, ...loose] }],
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      'no-console': ['error', { allow: ['log', 'warn', 'error'] }],
    },
  },
  {
    files: ['src/**/*.tsx'],
    ignores: ['src/**/*.web.tsx'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'JSXOpeningElement[name.name=/^(ScrollView|FlatList|SectionList)$/]:not(:has(> JSXAttribute[name.name="keyboardShouldPersistTaps"]))',
          message:
            'Say keyboardShouldPersistTaps="handled": while a field has the focus, the first tap would do nothing.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}', 'backend/**/*.ts'],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      // Tasks report their failures themselves, so the promise that a dispatch returns may be ignored.
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'file', name: 'AppDispatch' }] },
      ],
      '@typescript-eslint/only-throw-error': 'error',
      '@typescript-eslint/prefer-promise-reject-errors': [
        'error',
        { allowThrowingAny: true, allowThrowingUnknown: true },
      ],
    },
  },
  {
    // Callers of these files expect the error to be a plain text for the user, or nothing after a cancel.
    files: ['backendService', 'googleMapsService', 'fileActions', 'imagePickerService', 'validation'].map(
      (name) => `src/**/${name}.ts`,
    ),
    rules: { '@typescript-eslint/only-throw-error': 'off', '@typescript-eslint/prefer-promise-reject-errors': 'off' },
  },
  {
    // The calculation also runs in the backend, so it imports only from its own folder and from src/utils.
    files: ['src/vouchers/model/calculation/**'],
    rules: {
      'import/no-restricted-paths': [
        'error',
        {
          zones: [
            {
              target: './src/vouchers/model/calculation',
              from: './src',
              except: ['./vouchers/model/calculation', './utils'],
            },
          ],
        },
      ],
    },
  },
];
