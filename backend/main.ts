import { resolve } from 'node:path';

import { UnusableFolder } from './database';
import { readSignInNote } from './sample/sample';
import { createServer } from './server';

const start = async () => {
  // Books and files are for this user alone, also in a folder that was there before.
  process.umask(0o077);
  const dataDir = resolve(process.env.PAVORA_DATA || 'data');
  const port = Number(process.env.PORT || 8080);
  const server = createServer({
    dataDir,
    staticDir: process.env.PAVORA_APP,
    partyDir: process.env.PAVORA_PARTY_APP,
    partyPort: Number(process.env.PARTY_PORT || port + 1),
    withSample: true,
  });
  // Open to this machine alone unless somebody asks for more: the one-time passwords stand in this terminal.
  const address = await server.listen({
    port,
    host: process.env.HOST || '127.0.0.1',
  });
  console.log(`Pavora is ready at ${address}`);
  console.log(readSignInNote(dataDir));

  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void server.close().then(() => process.exit(0)));
  }
};

start().catch((failure: NodeJS.ErrnoException) => {
  if (failure.code === 'EADDRINUSE') console.error('This port is in use. Choose another one with PORT=');
  else console.error(failure instanceof UnusableFolder ? failure.message : failure);
  process.exit(1);
});
