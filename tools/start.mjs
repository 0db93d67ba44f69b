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
const stopSignals = ['SIGINT', 'SIGTERM'];
for (const signal of stopSignals) process.on(signal, () => backend.kill(signal));
// A killed backend has no exit code. Unless it was asked to stop, this counts as a failure, for example when the memory
// ran out, because many services are started again only after a failure.
backend.on('exit', (code, signal) => process.exit(code ?? (stopSignals.includes(signal) ? 0 : 1)));
