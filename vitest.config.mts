import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export default defineConfig({
  resolve: {
    // Tests run the browser's half of every pair of platform files: the phone's needs a phone.
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
    alias: [
      { find: /^@\//, replacement: `${here('./src')}/` },
      { find: /^react-native$/, replacement: 'react-native-web' },
    ],
  },
  define: { __DEV__: 'false' },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'backend/**/*.test.ts', 'tools/**/*.test.ts'],
    // A zone far from India shows at once where the device's zone slips into Indian dates.
    env: { TZ: 'UTC' },
    // Only what hangs is to fail for its time, also on a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
