/** `npm test`: runs every check that must pass before a change is merged, also from a fresh clone. */
import { spawn } from 'node:child_process';
import { installPackages, root, run } from './prepare.mjs';

installPackages();

/** These run at the same time. */
const checks = {
  Types: ['tsc', '--noEmit'],
  Style: ['prettier', '--check', '--log-level', 'warn', '.'],
  Lint: ['eslint', '--max-warnings', '0', '.'],
  'Unit tests': ['vitest', 'run'],
};

/** These run one after the other, as each needs the whole machine. */
const walks = {
  'Bundle for Android': ['node', ['tools/buildAndroid.mjs']],
  'End-to-end tests': ['npx', ['playwright', 'test']],
};

/** Shows the output of a check in one piece when it ends, because other checks run at the same time. */
const runBeside = (args) =>
  new Promise((resolve) => {
    const child = spawn('npx', args, {
      cwd: root,
      shell: process.platform === 'win32',
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let said = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text) => (said += text));
    }
    child.on('error', (failure) => (said += `${failure.message}\n`));
    child.on('close', (code) => {
      process.stdout.write(said);
      resolve(code === 0);
    });
  });

const report = async (name, work) => {
  const started = Date.now();
  const passed = await work();
  console.log(`${name}: ${passed ? 'passed' : 'failed'} in ${Math.round((Date.now() - started) / 1000)} s\n`);
  return passed;
};

const passed = await Promise.all(Object.entries(checks).map(([name, args]) => report(name, () => runBeside(args))));
if (passed.includes(false)) process.exit(1);

for (const [name, command] of Object.entries(walks)) {
  console.log(`== ${name}`);
  if (!(await report(name, () => run(...command)))) process.exit(1);
}
