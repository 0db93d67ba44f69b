/**
 * Prepares what the commands of this project need: checks the version of Node, and installs the packages and, for
 * tests, Chromium.
 */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const at = (...parts) => join(root, ...parts);

/**
 * Expo builds without a network, asks no questions and sends no telemetry. It ignores `.env`, which is for store builds:
 * with it, the tests would write to the live backend.
 */
export const quietExpo = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1', CI: '1' };

/** Runs a command to its end and passes its output on; returns whether it succeeded. */
export const run = (command, args, env = {}, folder = root) => {
  const { status, error } = spawnSync(command, args, {
    cwd: folder,
    stdio: 'inherit',
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
  });
  if (error) console.error(`${command}: ${error.message}`);
  return status === 0;
};

export const runOrStop = (...command) => {
  if (!run(...command)) process.exit(1);
};

/** Runs a command without showing its output. If it fails, prints all of it and ends the process. */
export const runQuietlyOrStop = (command, args, env = {}) => {
  const { status, error, stdout, stderr } = spawnSync(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
    maxBuffer: Infinity,
  });
  if (status === 0) return;
  process.stdout.write(stdout ?? '');
  process.stderr.write(stderr ?? '');
  console.error(error ? `${command}: ${error.message}` : `${command} ${args.join(' ')}: failed`);
  process.exit(1);
};

/** Installs the packages when they are missing or the lock file has changed since. */
export const installPackages = () => {
  // Some packages load ES modules with `require`.
  if (!process.features.require_module) {
    console.error(`Pavora needs Node 20.19+ or 22.12+; this is ${process.version}.`);
    process.exit(1);
  }
  const lock = createHash('sha256')
    .update(readFileSync(at('package-lock.json')))
    .digest('hex');
  const stamp = at('node_modules', '.pavora-lock');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages ...');
  runQuietlyOrStop('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(stamp, lock);
};

const onPath = (names) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((file) => existsSync(file));

const findChromium = () =>
  process.env.PAVORA_CHROMIUM ||
  onPath(['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome.exe']);

/**
 * Returns the path of a browser for the end-to-end tests: an installed one, else Debian's package. If neither is
 * available, installs Playwright's own and returns ''.
 */
export const installChromium = () => {
  const found = findChromium();
  if (found) return found;
  console.log('Installing Chromium ...');
  if (process.getuid?.() === 0 && onPath(['apt-get'])) {
    const quietly = { DEBIAN_FRONTEND: 'noninteractive' };
    run('apt-get', ['update', '-qq'], quietly);
    run('apt-get', ['install', '-y', '-qq', 'chromium'], quietly);
  }
  const installed = findChromium();
  if (installed) return installed;
  runOrStop('npx', ['playwright', 'install', 'chromium']);
  return '';
};
