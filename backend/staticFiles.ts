import { existsSync, statSync } from 'node:fs';
import { extname, join, resolve } from 'node:path';

import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

/**
 * Content security policy. Pictures, PDFs and the backend may be on any host, because the build can configure other
 * ones.
 */
const pageRules = [
  "default-src 'self'",
  "script-src 'self' 'wasm-unsafe-eval'",
  "style-src 'self' 'unsafe-inline'",
  "img-src 'self' data: blob: http: https:",
  "font-src 'self' data:",
  "connect-src 'self' data: blob: http: https:",
  "media-src 'self' blob:",
  "frame-src 'self' blob: http: https:",
  "worker-src 'self' blob:",
  "object-src 'none'",
  "base-uri 'self'",
  "form-action 'self'",
  "frame-ancestors 'none'",
].join('; ');

const headersOf = (file: string) => ({
  'x-content-type-options': 'nosniff',
  'referrer-policy': 'no-referrer',
  // Browsers may keep files whose names contain a hash of their content. The build adds one to all files but the page.
  'cache-control': /[.-][0-9a-f]{20,}\./.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
  ...(extname(file) === '.html' && { 'content-security-policy': pageRules }),
});

const isFile = (path: string) => existsSync(path) && statSync(path).isFile();

/** Lets `sendFrom` use the compressed copies that the build puts beside its files. */
export const prepareStaticFiles = (server: FastifyInstance): void =>
  void server.register(fastifyStatic, { serve: false, preCompressed: true, cacheControl: false });

/**
 * Serves a built browser app. Paths that match no file are screens of the app, so browsers get `index.html` for them.
 */
export const sendFrom = (folder: string, path: string, request: FastifyRequest, reply: FastifyReply) => {
  const asked = join('/', path || 'index.html');
  const wantsPage = request.headers.accept?.includes('text/html');
  const file = [asked, ...(wantsPage ? ['/index.html'] : [])].find((name) => isFile(join(folder, name)));
  return file ? reply.headers(headersOf(file)).sendFile(file, resolve(folder)) : reply.callNotFound();
};
