/** Builds the app for the browser, unless nothing that goes into it has changed since the last time. */
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { quietExpo, root, runQuietlyOrStop } from './prepare.mjs';

const sources = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  '.env',
];
const compressed = new Set(['.js', '.html', '.css', '.json', '.svg', '.ttf', '.map', '.ico', '.wasm']);

const filesUnder = (folder) =>
  readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath ?? entry.path, entry.name));

const fingerprint = (env) => {
  const hash = createHash('sha256');
  const settings = Object.entries({ ...process.env, ...env }).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  hash.update(JSON.stringify(settings.sort()));
  for (const source of sources.map((name) => join(root, name)).filter((name) => existsSync(name))) {
    const files = extname(source) || source.endsWith('.env') ? [source] : filesUnder(source).sort();
    for (const file of files) hash.update(file.slice(root.length)).update(readFileSync(file));
  }
  return hash.digest('hex');
};

/** The backend sends these as they are, so that no start spends time on compressing. */
export const compress = async (folder) => {
  const files = filesUnder(folder).filter((file) => compressed.has(extname(file)));
  const brotli = { params: { [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY } };
  await Promise.all(
    files.map(async (file) => {
      const content = readFileSync(file);
      writeFileSync(`${file}.br`, await promisify(brotliCompress)(content, brotli));
      writeFileSync(`${file}.gz`, await promisify(gzip)(content, { level: 9 }));
    }),
  );
};

/** Returns the folder with the built app. */
export const buildWeb = async ({ name = 'web', env = {} } = {}) => {
  const folder = join(root, 'dist', name);
  const stamp = join(folder, '.built-from');
  const wanted = fingerprint(env);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return folder;
  console.log('Building the app for the browser ...');
  rmSync(folder, { recursive: true, force: true });
  runQuietlyOrStop('npx', ['expo', 'export', '--platform', 'web', '--output-dir', join('dist', name)], {
    ...quietExpo,
    ...env,
  });
  await compress(folder);
  writeFileSync(stamp, wanted);
  return folder;
};

/** The app of customers and suppliers. */
export const buildPartyWeb = () =>
  buildWeb({ name: 'web-party', env: { EXPO_PUBLIC_PAVORA_VARIANT: 'RELEASE_PRODUCTION_PARTY' } });
