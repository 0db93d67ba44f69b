/** `npm start`: installs and builds what is missing, then serves app and backend on one address. */
import { installPackages, root } from './prepare.mjs';
import { spawn } from 'node:child_process';

installPackages();
const { buildWeb } = await import('./buildWeb.mjs');
const appFolder = await buildWeb();

const backend = spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PAVORA_APP: appFolder },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => backend.kill(signal));
backend.on('exit', (code) => process.exit(code ?? 0));
