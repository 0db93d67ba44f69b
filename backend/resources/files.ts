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
import { syncFolder, writeDurably } from '../durableFiles';
import { requireShowable } from '../pictureSize';
import type { Backend, Resource } from '../routes';
import { parse, requiredText } from '../validation';

const LARGEST_FILE = 20 * 1024 * 1024;
/** Milliseconds for which an upload URL is valid, and therefore the longest that an upload may take. */
export const UPLOAD_TIME = 15 * 60_000;

/** For some files, the app sends only the extension as the type. */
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

/**
 * Files that browsers may show. All others are only downloaded, because a web page or SVG could run scripts with the
 * app's rights.
 */
const shown = /^(image\/(jpeg|png|gif|webp|heic|bmp|avif)|application\/pdf)$/;

/**
 * Documents are downloaded with their own type, so that office programs can open them. Any other download is sent as
 * plain bytes, which no browser runs.
 */
const documents = /^(text\/(csv|plain|rtf)|application\/(msword|rtf|vnd\.(ms-|openxmlformats-|oasis\.)[\w.+-]+))$/;

const uploadRequest = z.object({ fileType: requiredText('Type of the file', 150) });

interface Upload {
  fileName: string;
  contentType: string;
}

export const files: Resource = ({ company }, { db }) => {
  company.post('~/aws/signed-url', ({ body, origin }) => {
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

/** Receives and serves files, outside the API. Their URLs need no token, because nobody can guess them. */
export const fileStore = async (server: FastifyInstance, { db, dataDir }: Backend): Promise<void> => {
  const folder = join(dataDir, 'files');
  mkdirSync(folder, { recursive: true });
  // Deletes the unfinished uploads of a killed backend, but only once the port is open: if it is in use, another
  // backend may still be receiving them.
  server.addHook('onListen', async () => {
    for (const name of readdirSync(folder)) if (name.endsWith('.part')) rmSync(join(folder, name), { force: true });
  });
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', (_request, _bytes, done) => done(null));

  server.put<{ Params: { token: string } }>('/uploads/:token', {
    // Runs before the file is read, so that strangers cannot make the backend receive one.
    onRequest: async ({ params, headers }) => {
      if (!findUpload(db, params.token)) throw refusedUpload();
      // The app has sent the type with its request for the URL. This header may be just "pdf", which the framework
      // would refuse.
      delete headers['content-type'];
    },
    handler: async ({ params, raw }) => {
      // Written under a temporary name, so that a file is complete or missing, and a failed upload can be repeated.
      const part = join(folder, `${newId()}.part`);
      try {
        await writeFile(part, withinLimit(raw), { flush: true });
        await requireShowable(part);
        db.transaction(() => {
          const upload = findUpload(db, params.token);
          if (!upload) throw refusedUpload();
          const { fileName: name, contentType } = upload;
          db.run('DELETE FROM uploads WHERE tokenHash = ?', [digest(params.token)]);
          db.insert('files', { name, contentType, createdAt: new Date().toISOString() });
          renameSync(part, join(folder, name));
          syncFolder(folder);
        });
      } finally {
        // Reads a refused file to its end, because the next request on this connection comes after it.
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

/** Passes an upload on piece by piece, so that little of it is in memory, and stops at the size limit. */
async function* withinLimit(upload: Readable): AsyncGenerator<Buffer> {
  let size = 0;
  // Keeps the connection open after a refusal, so that the app can read the reply.
  for await (const piece of upload.iterator({ destroyOnReturn: false })) {
    size += piece.length;
    if (size > LARGEST_FILE) throw tooLarge();
    yield piece;
  }
}

/**
 * Stores a file that the backend has made itself, or notes that it is needed again. Anyone who knows its name can open
 * it.
 */
export const keepFile = (
  { db, dataDir }: Pick<Backend, 'db' | 'dataDir'>,
  name: string,
  contentType: string,
  bytes: Uint8Array,
): void => {
  const folder = join(dataDir, 'files');
  if (!db.get('SELECT name FROM files WHERE name = ?', [name]) || !existsSync(join(folder, name))) {
    mkdirSync(folder, { recursive: true });
    writeDurably(join(folder, name), bytes);
  }
  db.run(
    `INSERT INTO files (name, contentType, createdAt) VALUES (?, ?, ?)
     ON CONFLICT DO UPDATE SET createdAt = excluded.createdAt`,
    [name, contentType, new Date().toISOString()],
  );
};

/**
 * Milliseconds. Each PDF contains the company's logo, so those of a year could fill the disk. Four weeks, because
 * somebody who shares a bill from an iPhone's browser may send its URL, and the customer may open it later.
 */
const PDF_LIFE = 28 * 24 * 60 * 60_000;

/** Stores a PDF and returns its URL. The app asks for a new one each time it shows or prints the PDF. */
export const keepPdf = (
  backend: Backend,
  { companyId, origin, name }: { companyId: string; origin: string; name: string },
  bytes: Uint8Array,
) => {
  const { db, dataDir } = backend;
  const company = db.get<{ searchKey: string }>('SELECT searchKey FROM companies WHERE id = ?', [companyId])!;
  // Named after its content, so that the same PDF is stored only once. The key keeps others from guessing the name.
  const fileName = `pdf-${createHmac('sha256', company.searchKey).update(bytes).digest('hex')}`;
  keepFile(backend, fileName, 'application/pdf', bytes);
  const old = db.all<{ name: string }>("DELETE FROM files WHERE name GLOB 'pdf-*' AND createdAt < ? RETURNING name", [
    new Date(Date.now() - PDF_LIFE).toISOString(),
  ]);
  for (const file of old) {
    try {
      rmSync(join(dataDir, 'files', file.name), { force: true });
    } catch {
      // Windows refuses to delete a file that another program has open. Printing must still work.
    }
  }
  return { response: `${origin}/files/${fileName}`, meta: { name, 'content-type': 'application/pdf' } };
};

const refusedUpload = () => forbidden('This upload address is used up or too old');

const findUpload = (db: Database, token: string) =>
  db.get<Upload>('SELECT fileName, contentType FROM uploads WHERE tokenHash = ? AND expiresAt > ?', [
    digest(token),
    new Date().toISOString(),
  ]);
