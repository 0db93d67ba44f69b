import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { createServer, type ServerOptions } from './server';
import { registration } from './testCompany';

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

export interface Reply {
  status: number;
  // Tests read replies field by field, as the app does.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any;
}

/** Sends one request; `~` in the path stands for the open company. */
export type Send = (method: Method, path: string, body?: object, key?: string) => Promise<Reply>;

let lastPhone = 9_000_000_000;

/** On Windows, a closed database stays in use until its statements are collected as garbage, and so does its folder. */
export const removeFolder = (folder: string): void => {
  try {
    rmSync(folder, { recursive: true, force: true });
  } catch (failure) {
    if (process.platform !== 'win32') throw failure;
  }
};

/** Starts a backend on a new data folder, which `stop` deletes. */
export const startBackend = (options: Partial<ServerOptions> = {}) => {
  const dataDir = mkdtempSync(join(tmpdir(), 'pavora-'));
  const lines: string[] = [];
  const server = createServer({ dataDir, log: (line) => lines.push(line), ...options });

  const send = async (token: string, ...[method, path, body, key]: Parameters<Send>): Promise<Reply> => {
    const reply = await server.inject({
      method,
      url: `/api${path}`,
      headers: { ...(token && { authorization: token }), ...(key && { 'idempotency-key': key }) },
      ...(body && { payload: body }),
    });
    return { status: reply.statusCode, body: reply.json() };
  };

  const anyone: Send = (...request) => send('', ...request);

  /** Sends requests with a company's token. */
  const as =
    (companyToken: string, companyId: string): Send =>
    (method, path, ...rest) =>
      send(companyToken, method, path.replace('~', `/i-companies/${companyId}`), ...rest);

  /** Signs in a user, by default with a new number. */
  const signIn = async ({ phone = String(++lastPhone), name = 'Asha Rao' } = {}) => {
    const asked = await anyone('POST', '/i-users/sign-in-user-mobile', { phone, testing: true });
    const otpToken = asked.body.smsId.otp;
    const { body } = await anyone('POST', '/i-users/sign-in-user-mobile-verification', { phone, otpToken, name });
    const token: string = body.accessToken.id;
    const user: Send = (...request) => send(token, ...request);
    return { phone, userId: body.iUser.id as string, token, user };
  };

  /** Registers a company of a new user and opens it. */
  const openCompany = async (name = 'Rao Textiles') => {
    const signedIn = await signIn();
    const { body } = await signedIn.user('POST', `/i-users/${signedIn.userId}/companies/register/`, registration(name));
    const companyId: string = body.createdCompany.id;
    const companyToken: string = body.accessToken.id;
    const company = as(companyToken, companyId);
    return { ...signedIn, companyId, companyToken, branchId: body.createdBranch.id as string, company };
  };

  const stop = async () => {
    await server.close();
    removeFolder(dataDir);
  };

  return { server, dataDir, lines, anyone, as, signIn, openCompany, stop };
};
