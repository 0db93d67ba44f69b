import { readFileSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { buildOnce, filesUnder } from './buildOnce.mjs';
import { quietExpo, runQuietlyOrStop } from './prepare.mjs';

const compressed = new Set(['.js', '.html', '.css', '.json', '.svg', '.ttf', '.map', '.ico', '.wasm']);

/** Compresses the files once at build time. The backend sends them as they are. */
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
export const buildWeb = ({ name = 'web', env = {} } = {}) =>
  buildOnce(name, env, async (folder) => {
    console.log('Building the app for the browser ...');
    runQuietlyOrStop('npx', ['expo', 'export', '--platform', 'web', '--output-dir', join('dist', name)], {
      ...quietExpo,
      ...env,
    });
    await compress(folder);
  });

/** The app of customers and suppliers. */
export const buildPartyWeb = () =>
  buildWeb({ name: 'web-party', env: { EXPO_PUBLIC_PAVORA_VARIANT: 'RELEASE_PRODUCTION_PARTY' } });
