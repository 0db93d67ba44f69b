import { createHmac } from 'node:crypto';
import { createReadStream, existsSync, mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Readable } from 'node:stream';

import type { FastifyInstance } from 'fastify';
import { z } from 'zod';

import type { Database } from '../database';
import { forbidden, notFound, tooLarge } from '../errors';
import { digest, newId, newToken } from '../ids';
import { keepNames, writeLasting } from '../lastingFiles';
import { requireShowable } from '../pictureSize';
import type { Backend, Resource } from '../routes';
import { parse, requiredText } from '../validation';

const LARGEST_FILE = 20 * 1024 * 1024;
/** How long an upload address is good for, and with it the slowest upload. */
export const UPLOAD_TIME = 15 * 60_000;

/** The app names some files by their extension alone. */
const extensions: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  heic: 'image/heic',
  pdf: 'application/pdf',
  csv: 'text/csv',
  txt: 'text/plain',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

/** All else is only handed out as a download: a page or a drawing could run scripts with the app's rights. */
const shown = /^(image\/(jpeg|png|gif|webp|heic|bmp|avif)|application\/pdf)$/;

/** Opened by an office program. What is neither shown nor one of these goes out as bytes, of which no browser makes a page. */
const documents = /^(text\/(csv|plain|rtf)|application\/(msword|rtf|vnd\.(ms-|openxmlformats-|oasis\.)[\w.+-]+))$/;

const uploadRequest = z.object({ fileType: requiredText('Type of the file', 150) });

interface Upload {
  fileName: string;
  contentType: string;
}

export const files: Resource = ({ company }, { db }) => {
  company.set('~/aws/signed-url', ({ body, origin }) => {
    const { fileType } = parse(uploadRequest, body);
    const [token, fileName] = [newToken(), newToken()];
    db.run('DELETE FROM uploads WHERE expiresAt < ?', [new Date().toISOString()]);
    db.insert('uploads', {
      tokenHash: digest(token),
      fileName,
      contentType: toContentType(fileType),
      expiresAt: new Date(Date.now() + UPLOAD_TIME).toISOString(),
    });
    return { signedUrl: `${origin}/uploads/${token}`, url: `${origin}/files/${fileName}` };
  });
};

const toContentType = (fileType: string): string => {
  const type = fileType.toLowerCase().replace(/^\./, '');
  if (Object.hasOwn(extensions, type)) return extensions[type];
  return /^[\w.+-]+\/[\w.+-]+$/.test(type) ? type : 'application/octet-stream';
};

/** The file store beside the API. Its addresses need no token: nobody guesses them. */
export const fileStore = async (server: FastifyInstance, { db, dataDir }: Backend): Promise<void> => {
  const folder = join(dataDir, 'files');
  mkdirSync(folder, { recursive: true });
  // What a killed backend had taken in of unfinished uploads. One that finds its port in use removes nothing.
  server.addHook('onListen', async () => {
    for (const name of readdirSync(folder)) if (name.endsWith('.part')) rmSync(join(folder, name), { force: true });
  });
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', (_request, _bytes, done) => done(null));

  server.put<{ Params: { token: string } }>('/uploads/:token', {
    // Before the bytes are read: a stranger cannot make the server take them in.
    onRequest: async ({ params, headers }) => {
      if (!findUpload(db, params.token)) throw refusedUpload();
      // The type was settled with the address. A bare "pdf" is none to the framework, which would refuse it.
      delete headers['content-type'];
    },
    handler: async ({ params, raw }) => {
      // Under another name first, so that a file is there whole or not at all, and a failed upload can be repeated.
      const part = join(folder, `${newId()}.part`);
      try {
        await writeFile(part, withinLimit(raw), { flush: true });
        await requireShowable(part);
        db.write(() => {
          const upload = findUpload(db, params.token);
          if (!upload) throw refusedUpload();
          const { fileName: name, contentType } = upload;
          db.run('DELETE FROM uploads WHERE tokenHash = ?', [digest(params.token)]);
          db.insert('files', { name, contentType, createdAt: new Date().toISOString() });
          renameSync(part, join(folder, name));
          keepNames(folder);
        });
      } finally {
        // What is left of a refused file is read all the same: the next request on this connection comes behind it.
        raw.resume();
        await rm(part, { force: true });
      }
      return { success: true };
    },
  });

  server.get<{ Params: { name: string } }>('/files/:name', async ({ params: { name } }, reply) => {
    const file = db.get<{ contentType: string }>('SELECT contentType FROM files WHERE name = ?', [name]);
    if (!file || !existsSync(join(folder, name))) throw notFound('This file');
    const { contentType } = file;
    const isShown = shown.test(contentType);
    return reply
      .headers({
        'content-type': isShown || documents.test(contentType) ? contentType : 'application/octet-stream',
        'content-disposition': isShown ? 'inline' : 'attachment',
        'x-content-type-options': 'nosniff',
        'cross-origin-resource-policy': 'cross-origin',
        'cache-control': 'public, max-age=31536000, immutable',
      })
      .send(createReadStream(join(folder, name)));
  });
};

/** Passes on what arrives, never more than a piece of it in memory, and no more than a file may have. */
async function* withinLimit(upload: Readable): AsyncGenerator<Buffer> {
  let size = 0;
  // The connection has to outlive a refusal, or nobody would read it.
  for await (const piece of upload.iterator({ destroyOnReturn: false })) {
    size += piece.length;
    if (size > LARGEST_FILE) throw tooLarge();
    yield piece;
  }
}

/** Keeps a file that the backend made itself. Whoever knows the name can open it. */
export const keepFile = (
  { db, dataDir }: Pick<Backend, 'db' | 'dataDir'>,
  name: string,
  contentType: string,
  bytes: Uint8Array,
): void => {
  const folder = join(dataDir, 'files');
  if (db.get('SELECT name FROM files WHERE name = ?', [name]) && existsSync(join(folder, name))) return;
  mkdirSync(folder, { recursive: true });
  writeLasting(join(folder, name), bytes);
  db.run('INSERT OR IGNORE INTO files (name, contentType, createdAt) VALUES (?, ?, ?)', [
    name,
    contentType,
    new Date().toISOString(),
  ]);
};

/** Keeps a PDF and answers where it opens. */
export const keepPdf = (
  backend: Backend,
  { companyId, origin, name }: { companyId: string; origin: string; name: string },
  bytes: Uint8Array,
) => {
  const company = backend.db.get<{ searchKey: string }>('SELECT searchKey FROM companies WHERE id = ?', [companyId])!;
  // Named after what it shows, so that looking twice fills no disk; the key keeps others from working out the name.
  const fileName = createHmac('sha256', company.searchKey).update(bytes).digest('hex');
  keepFile(backend, fileName, 'application/pdf', bytes);
  return { response: `${origin}/files/${fileName}`, meta: { name, 'content-type': 'application/pdf' } };
};

const refusedUpload = () => forbidden('This upload address is used up or too old');

const findUpload = (db: Database, token: string) =>
  db.get<Upload>('SELECT fileName, contentType FROM uploads WHERE tokenHash = ? AND expiresAt > ?', [
    digest(token),
    new Date().toISOString(),
  ]);
