import { defineConfig } from 'vitest/config';

// Only what hangs runs out of time: on a busy machine, what takes a moment takes seconds.
const inBrowser = ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js', '.mjs', '.json'];

export default defineConfig({
  test: {
    projects: [
      {
        resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }], extensions: inBrowser },
        define: { __DEV__: 'true', 'process.env.EXPO_OS': '"web"' },
        test: {
          name: 'app',
          include: ['src/**/*.test.{ts,tsx}'],
          environment: 'jsdom',
          setupFiles: ['vitest.setup.ts'],
          expect: { poll: { timeout: 200_000 } },
          testTimeout: 300_000,
          hookTimeout: 300_000,
          server: { deps: { inline: [/react-native/, /expo/, /@react-navigation/] } },
        },
      },
      {
        // The same files as Node takes by itself: a library that is there twice does not know its own classes.
        ssr: { resolve: { conditions: ['node', 'module-sync'] } },
        test: {
          name: 'server',
          include: ['server/**/*.test.ts', 'schema/**/*.test.ts', 'scripts/**/*.test.ts'],
          environment: 'node',
          globalSetup: ['server/testing/database.ts'],
          setupFiles: ['vitest.setup.ts'],
          expect: { poll: { timeout: 200_000 } },
          testTimeout: 300_000,
          hookTimeout: 300_000,
        },
      },
    ],
  },
});
