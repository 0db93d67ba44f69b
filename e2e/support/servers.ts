import { execFileSync, spawn } from 'node:child_process';
import { createWriteStream, mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/**
 * Environment variables with the URLs of both apps and the file of the backend's output. Playwright's workers inherit
 * them.
 */
export const envNames = {
  main: 'PAVORA_E2E_MAIN',
  party: 'PAVORA_E2E_PARTY',
  terminal: 'PAVORA_E2E_TERMINAL',
} as const;

const freePort = () =>
  new Promise<number>((resolve, reject) => {
    const probe = createServer();
    probe.once('error', reject);
    probe.listen(0, '127.0.0.1', () => {
      const address = probe.address();
      probe.close(() => resolve(typeof address === 'object' && address ? address.port : 0));
    });
  });

const waitUntilReady = async (url: string): Promise<void> => {
  for (let attempt = 0; attempt < 300; attempt += 1) {
    if (
      await fetch(url).then(
        (reply) => reply.ok,
        () => false,
      )
    )
      return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error(`Nothing answers at ${url}`);
};

/** Serves both apps as `npm start` does, but with an empty data folder. */
export default async () => {
  execFileSync(process.execPath, ['e2e/support/build.mjs'], { stdio: ['ignore', 'ignore', 'inherit'] });
  const folder = mkdtempSync(join(tmpdir(), 'pavora-e2e-'));
  const terminal = join(folder, 'terminal.txt');
  const [port, partyPort] = [await freePort(), await freePort()];
  const backend = spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], {
    env: {
      ...process.env,
      PORT: String(port),
      PARTY_PORT: String(partyPort),
      PAVORA_DATA: join(folder, 'data'),
      PAVORA_APP: 'dist/web',
      PAVORA_PARTY_APP: 'dist/web-party',
    },
  });
  backend.stdout.pipe(createWriteStream(terminal, { flags: 'a' }));
  backend.stderr.pipe(process.stderr);

  process.env[envNames.main] = `http://127.0.0.1:${port}`;
  process.env[envNames.party] = `http://127.0.0.1:${partyPort}`;
  process.env[envNames.terminal] = terminal;
  await waitUntilReady(`http://127.0.0.1:${port}`);
  await waitUntilReady(`http://127.0.0.1:${partyPort}`);

  return () => {
    backend.kill();
    rmSync(folder, { recursive: true, force: true });
  };
};
