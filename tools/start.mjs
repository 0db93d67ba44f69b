/** `npm start`: installs and builds if needed, serves the app with its backend, and the party app on the next port. */
import { installPackages, root } from './prepare.mjs';
import { spawn } from 'node:child_process';

installPackages();
const { buildPartyWeb, buildWeb } = await import('./buildWeb.mjs');
const appFolder = await buildWeb();
const partyAppFolder = await buildPartyWeb();

const backend = spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PAVORA_APP: appFolder, PAVORA_PARTY_APP: partyAppFolder },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => backend.kill(signal));
backend.on('exit', (code) => process.exit(code ?? 0));
