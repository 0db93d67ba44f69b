import { spawn } from 'node:child_process';

import type { LargeBooks } from './largeBooks';

/** Starts a backend in a process of its own, so that the measuring code does not slow it down. */
export const serve = async ({ dataDir }: LargeBooks) => {
  const env = { ...process.env, PORT: '0', PAVORA_DATA: dataDir };
  const backend = spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], { env });
  const address = await new Promise<string>((resolve, reject) => {
    backend.stdout.on('data', (text) => /http:\S+/.test(text) && resolve(/http:\S+/.exec(text)![0]));
    backend.once('exit', () => reject(new Error('The backend did not start')));
  });
  return { address, stop: () => backend.kill() };
};
