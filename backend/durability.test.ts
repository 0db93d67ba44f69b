import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, statSync, writeFileSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';

import { afterAll, expect, test } from 'vitest';

import { removeFolder } from './testing';

const dataDir = mkdtempSync(join(tmpdir(), 'pavora-'));
const running: ChildProcess[] = [];

afterAll(() => {
  running.forEach((child) => child.kill('SIGKILL'));
  removeFolder(dataDir);
});

const run = (settings: Record<string, string> = {}) => {
  const child = spawn(process.execPath, ['--import', 'tsx', join(__dirname, 'main.ts')], {
    env: { ...process.env, PORT: '0', HOST: '127.0.0.1', PAVORA_DATA: dataDir, ...settings },
  });
  running.push(child);
  return child;
};

const start = async (settings?: Record<string, string>) => {
  const child = run(settings);
  let address = '';
  for await (const line of createInterface(child.stdout)) {
    if (address) return { child, address, note: line };
    address = /http:\S+/.exec(line)?.[0] ?? '';
  }
  throw new Error('The backend ended before it was ready');
};

const post = async (address: string, path: string, body: object) => {
  const reply = await fetch(`${address}/api${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  return reply.json();
};

test('confirmed changes survive a killed process, and unfinished uploads do not', { timeout: 120_000 }, async () => {
  // Two backends start on an empty folder at once: neither may fail, and both see the same data.
  const [first, twin] = await Promise.all([start(), start()]);
  expect(twin.note).toBe(first.note);
  const phone = '9866666666';
  const asked = await post(first.address, '/i-users/sign-in-user-mobile', { phone, testing: true });
  const verification = { phone, otpToken: asked.smsId.otp, name: 'Asha Rao' };
  const { iUser, accessToken } = await post(first.address, '/i-users/sign-in-user-mobile-verification', verification);
  first.child.kill('SIGKILL');
  const unfinished = join(dataDir, 'files', 'upload.part');
  writeFileSync(unfinished, 'half');

  const second = await start();
  expect(existsSync(unfinished)).toBe(false);
  const companies = await fetch(`${second.address}/api/i-users/${iUser.id}/companies`, {
    headers: { authorization: accessToken.id },
  });
  expect(companies.status).toBe(200);
  // The sign-in for the sample companies is created once and printed at every start.
  expect(first.note).toMatch(/^Sample companies: sign in with \d{10}, company password \w+$/);
  expect(second.note).toBe(first.note);
});

// Windows has no signals: `kill` ends a process there without telling it.
const testSignal = test.skipIf(process.platform === 'win32');

testSignal('the database file is complete after Ctrl-C, which arrives twice', { timeout: 120_000 }, async () => {
  const folder = join(dataDir, 'ended');
  const { child } = await start({ PAVORA_DATA: folder });
  const log = () => statSync(join(folder, 'pavora.db-wal'), { throwIfNoEntry: false })?.size ?? 0;
  expect(log()).toBeGreaterThan(0);
  const ended = once(child, 'exit');
  child.kill('SIGINT');
  await new Promise((goOn) => setTimeout(goOn, 10));
  child.kill('SIGINT');
  await ended;
  expect(log()).toBe(0);
});

test('a backend whose port is in use does not touch the data folder', { timeout: 120_000 }, async () => {
  const other = createServer().listen(0, '127.0.0.1');
  await once(other, 'listening');
  const { port } = other.address() as AddressInfo;
  const folder = join(dataDir, 'untouched');
  const settings = { PAVORA_DATA: folder, PAVORA_PARTY_APP: folder };
  const sayings = ['PORT', 'PARTY_PORT'].map(async (setting) => {
    const { stderr } = run({ ...settings, [setting]: String(port) });
    return String(await once(stderr, 'data'));
  });
  expect(await Promise.all(sayings)).toEqual([
    `Port ${port} is in use. Choose another one with PORT=\n`,
    `Port ${port} is in use. Choose another one with PARTY_PORT=\n`,
  ]);
  expect(existsSync(folder)).toBe(false);
  other.close();
});
