import path from 'node:path';

import { build, type Rolldown } from 'vite';

const root = path.resolve(import.meta.dirname, '../..');

/** The page of a device and its parts by address. They come from memory, as the kept files of the app do. */
export async function bundlePage(): Promise<Map<string, string | Uint8Array>> {
  const built = (await build({
    root,
    configFile: false,
    logLevel: 'silent',
    publicDir: false,
    resolve: {
      alias: [{ find: /^react-native$/, replacement: 'react-native-web' }],
      extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js', '.mjs', '.json'],
    },
    define: {
      __DEV__: 'false',
      'process.env.EXPO_OS': '"web"',
      'process.env.NODE_ENV': '"production"',
      'process.env': '({})',
    },
    oxc: { jsx: { development: false } },
    build: {
      write: false,
      minify: false,
      target: 'es2024',
      modulePreload: false,
      rolldownOptions: {
        input: path.join(import.meta.dirname, 'page.tsx'),
        // Some packages of phones name types as if they were values.
        shimMissingExports: true,
        output: { entryFileNames: 'page.js' },
      },
    },
  })) as Rolldown.RolldownOutput;
  const parts = built.output.map(
    (part) => [`/${part.fileName}`, part.type === 'chunk' ? part.code : part.source] as const,
  );
  return new Map([
    ['/', '<!doctype html><title>Narevo</title><body><script type="module" src="/page.js"></script>'],
    ...parts,
  ]);
}
