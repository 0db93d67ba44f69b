import { createReadStream, existsSync, statSync } from 'node:fs';
import { extname, join } from 'node:path';

import type { FastifyReply, FastifyRequest } from 'fastify';

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

/** Pictures, PDFs and the backend itself may stand on other addresses, which are settings of the build. */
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
  'content-type': contentTypes[extname(file)] ?? 'application/octet-stream',
  'x-content-type-options': 'nosniff',
  'referrer-policy': 'no-referrer',
  vary: 'accept-encoding',
  // The build puts a hash of the content into the names of all files but the page itself.
  'cache-control': /[.-][0-9a-f]{20,}\./.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
  ...(extname(file) === '.html' && { 'content-security-policy': pageRules }),
});

const isFile = (path: string) => existsSync(path) && statSync(path).isFile();

/** Serves a built browser app. An address of the app's own, which no file bears, gets the page. */
export const sendFrom = (folder: string, path: string, request: FastifyRequest, reply: FastifyReply) => {
  const asked = join(folder, join('/', path || 'index.html'));
  const wantsPage = request.headers.accept?.includes('text/html');
  const file = [asked, ...(wantsPage ? [join(folder, 'index.html')] : [])].find(isFile);
  if (!file) return reply.callNotFound();

  const accepted = request.headers['accept-encoding'] ?? '';
  const packed = packings.find(({ name, ending }) => accepted.includes(name) && isFile(file + ending));
  return reply
    .headers({ ...headersOf(file), ...(packed && { 'content-encoding': packed.name }) })
    .send(createReadStream(file + (packed?.ending ?? '')));
};

/** The build leaves these beside its files. */
const packings = [
  { name: 'br', ending: '.br' },
  { name: 'gzip', ending: '.gz' },
];
