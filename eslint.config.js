import hooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

/** The folders of src from the ground up. Nothing imports from a folder that comes later, not even a type. */
const floors = [
  'graphql',
  'lib',
  'device',
  'state',
  'i18n',
  'richtext',
  'cloud',
  'theme',
  'messages',
  'legal',
  'sync',
  'api',
  'navigation',
  'session',
  'components',
  'screens',
  'app',
];

/**
 * The rooms of the server from the ground up, single files by their names without the ending. The same holds for them: what
 * a lower room needs from above is handed to it, or moves down.
 */
const serverFloors = [
  'errors',
  'log',
  'memory',
  'outside',
  'settings',
  'db',
  'secret',
  'writing',
  'rules',
  'capacity',
  'http',
  'live',
  'jobs',
  'messages',
  'media',
  'tables',
  'chat',
  'art',
  'remoteConfig',
  'stars',
  'writer',
  'records',
  'accounts',
  'graphql',
  'links',
  'seed',
  'geocoder',
  'imports',
  'books',
  'rest',
  'pages',
  'doors',
  'web',
  'backup',
  'app',
  'worker',
  'main',
];

/** What `lazy` can't fetch takes the whole app down with it. */
const lazyAlone = {
  selector: "CallExpression[callee.name='lazy'] > ArrowFunctionExpression > ImportExpression",
  message: 'Fetch it with lazyImport, which tries again.',
};

/** What iPhones open over the app has gone before anything else can open, and two quick presses open it once. */
const systemPages = 'launchCameraAsync|launchImageLibraryAsync|getDocumentAsync|openAuthSessionAsync|openBrowserAsync';
const throughOne = {
  selector: `:matches(Identifier[name=/^(${systemPages}|printAsync|shareAsync|presentPicker)$/], MemberExpression[object.name='Share'], MemberExpression[object.name='Linking'][property.name='openURL']):not(ImportSpecifier > *):not(CallExpression[callee.name=/^(systemPage|openOnce)$/] *)`,
  message: 'Open it with systemPage, or with openOnce if the system answers before it is there.',
};

/** Refuses imports of any kind whose path matches. */
const refuse = (files, path, message) => ({
  files,
  ignores: ['**/*.test.{ts,tsx}'],
  rules: {
    'no-restricted-syntax': ['error', { selector: `Literal.source[value=/${path}/]`, message }, lazyAlone, throughOne],
  },
});
const up = String.raw`^(\.\.\u002F)+`;
const outside = '(server|scripts|e2e)';

export default tseslint.config(
  { ignores: ['node_modules', 'dist', 'data', 'backups', '.expo', 'playwright-report', 'test-results'] },
  {
    files: ['**/*.{ts,tsx}'],
    extends: [tseslint.configs.recommendedTypeChecked, hooks.configs.flat['recommended-latest']],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    rules: {
      'no-empty': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: { attributes: false } }],
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
    },
  },
  {
    files: ['src/**'],
    ignores: ['src/state/kept.ts', 'src/device/storage.ts', '**/*.test.{ts,tsx}'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: String.raw`(^|\/)(device\/|\.\/)storage(\.ts)?$|^@react-native-async-storage`,
              message: 'What the device keeps has a line in src/state/kept.ts: read and write it there.',
            },
          ],
        },
      ],
    },
  },
  ...floors.map((floor, at) =>
    refuse(
      [`src/${floor}/**`],
      `${up}(${[...floors.slice(at + 1), outside].join('|')})\\u002F`,
      `src/${floor} stands below that folder: hand it over, or move it down.`,
    ),
  ),
  refuse(
    ['src/screens/**'],
    String.raw`^(\.\.\u002F)+(app|${outside})\u002F|^\.\.\u002F[a-z]`,
    'Features never import each other: what a second one needs moves to src/components or below.',
  ),
  refuse(['schema/**'], `${up}(src|${outside})\\u002F`, 'The schema stands on nothing else.'),
  refuse(['server/**'], `${up}(scripts|e2e)\\u002F`, 'The server runs without them.'),
  ...serverFloors.flatMap((floor, at) => {
    const above = `(${[...serverFloors.slice(at + 1), 'testing'].join('|')})(\\.ts$|\\u002F)`;
    const message = `server/${floor} stands below that room: hand it over, or move it down.`;
    return [
      refuse([`server/${floor}.ts`], String.raw`^\.\u002F${above}|${up}(scripts|e2e)\u002F`, message),
      refuse([`server/${floor}/**`], String.raw`${up}(${above}|(scripts|e2e)\u002F)`, message),
    ];
  }),
);
