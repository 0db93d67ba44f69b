import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export default defineConfig({
  resolve: {
    // Platform files come in pairs. Tests load the one for browsers (x.web.ts), as the other needs a phone.
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
    alias: [
      { find: /^@\//, replacement: `${here('./src')}/` },
      { find: /^react-native$/, replacement: 'react-native-web' },
    ],
  },
  define: { __DEV__: 'false' },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'backend/**/*.test.ts', 'tools/**/*.test.ts'],
    // Not India's time zone, so that a test fails where an Indian date is computed in the device's zone.
    env: { TZ: 'UTC' },
    // Long enough for a busy machine: only tests that hang should time out.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
