/** `npm test`: everything that must hold before a change lands, from a fresh clone. */
import { installChromium, installPackages, quietExpo, run } from './prepare.mjs';

installPackages();
const chromium = installChromium();

const steps = [
  ['Types', 'npx', ['tsc', '--noEmit']],
  ['Style', 'npx', ['prettier', '--check', '--log-level', 'warn', '.']],
  ['Lint', 'npx', ['eslint', '--max-warnings', '0', '.']],
  ['Unit tests', 'npx', ['vitest', 'run']],
  ['Bundle for Android', 'npx', ['expo', 'export', '--platform', 'android', '--output-dir', 'dist/android'], quietExpo],
  ['End-to-end tests', 'npx', ['playwright', 'test'], { PAVORA_CHROMIUM: chromium }],
];

for (const [name, command, args, env] of steps) {
  const started = Date.now();
  console.log(`\n== ${name}`);
  if (!run(command, args, env)) {
    console.error(`\n${name}: failed`);
    process.exit(1);
  }
  console.log(`${name}: passed in ${Math.round((Date.now() - started) / 1000)} s`);
}
