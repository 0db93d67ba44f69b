import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { createWriteStream, mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** What the journeys need to find their server; the workers inherit it. */
export const servers = {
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

const answers = async (url: string): Promise<void> => {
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

/** Serves both apps from backends on one fresh folder, as `npm start` serves the main one. */
export default async () => {
  execFileSync(process.execPath, ['e2e/support/build.mjs'], { stdio: ['ignore', 'ignore', 'inherit'] });
  const folder = mkdtempSync(join(tmpdir(), 'pavora-e2e-'));
  const terminal = join(folder, 'terminal.txt');
  const lines = createWriteStream(terminal, { flags: 'a' });
  const children: ChildProcess[] = [];

  const serve = async (appFolder: string, data: string) => {
    const port = await freePort();
    const child = spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], {
      env: { ...process.env, PORT: String(port), PAVORA_DATA: join(folder, data), PAVORA_APP: appFolder },
    });
    child.stdout.pipe(lines, { end: false });
    child.stderr.pipe(process.stderr);
    children.push(child);
    const url = `http://127.0.0.1:${port}`;
    await answers(url);
    return url;
  };

  process.env[servers.main] = await serve('dist/web', 'main');
  process.env[servers.party] = await serve('dist/web-party', 'party');
  process.env[servers.terminal] = terminal;

  return () => {
    children.forEach((child) => child.kill());
    rmSync(folder, { recursive: true, force: true });
  };
};
