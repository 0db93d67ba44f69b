import { createServer as createListener } from 'node:net';
import { resolve } from 'node:path';

import { once } from 'es-toolkit';

import { UnusableFolder } from './database';
import { readSignInNote } from './sample/sample';
import { createServer } from './server';

class TakenPort extends Error {}

/**
 * Fails if the port is in use. Called before the data folder is opened, because that may upgrade the folder, which must
 * not happen if the backend cannot start.
 */
const requireFree = (port: number, host: string, setting: string) =>
  new Promise<void>((resolve, reject) => {
    const probe = createListener();
    probe.once('error', (failure: NodeJS.ErrnoException) => {
      const isTaken = failure.code === 'EADDRINUSE';
      reject(isTaken ? new TakenPort(`Port ${port} is in use. Choose another one with ${setting}=`) : failure);
    });
    probe.listen(port, host, () => probe.close(() => resolve()));
  });

const start = async () => {
  // New files can be read only by the user who runs the backend, even in a data folder that others can read.
  process.umask(0o077);
  const dataDir = resolve(process.env.PAVORA_DATA || 'data');
  const port = Number(process.env.PORT || 8080);
  const partyPort = Number(process.env.PARTY_PORT || port + 1);
  // Reachable only from this machine unless HOST is set, because one-time passwords appear only in this terminal.
  const host = process.env.HOST || '127.0.0.1';
  await requireFree(port, host, 'PORT');
  if (process.env.PAVORA_PARTY_APP) await requireFree(partyPort, host, 'PARTY_PORT');
  const server = createServer({
    dataDir,
    staticDir: process.env.PAVORA_APP,
    partyDir: process.env.PAVORA_PARTY_APP,
    partyPort,
    withSample: true,
  });
  const address = await server.listen({ port, host });
  // Ctrl-C arrives twice: from the terminal, and from the process that started the backend.
  const stop = once(() => void server.close().then(() => process.exit(0)));
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, stop);
  console.log(`Pavora is ready at ${address}`);
  console.log(readSignInNote(dataDir));
};

start().catch((failure: unknown) => {
  const isExplained = failure instanceof UnusableFolder || failure instanceof TakenPort;
  console.error(isExplained ? failure.message : failure);
  process.exit(1);
});
