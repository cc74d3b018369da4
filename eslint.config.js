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

/** What `lazy` can't fetch takes the whole app down with it. */
const lazyAlone = {
  selector: "CallExpression[callee.name='lazy'] > ArrowFunctionExpression > ImportExpression",
  message: 'Fetch it with untilThere, which tries again.',
};

/** Refuses imports of any kind whose path matches. */
const refuse = (files, path, message) => ({
  files,
  ignores: ['**/*.test.{ts,tsx}'],
  rules: {
    'no-restricted-syntax': ['error', { selector: `Literal.source[value=/${path}/]`, message }, lazyAlone],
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
);
