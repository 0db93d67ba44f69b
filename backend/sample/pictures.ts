import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { Resvg } from '@resvg/resvg-js';

import { newToken } from '../ids';
import { keepFile } from '../resources/files';
import type { Backend } from '../routes';

/** In pixels: sharp in the rows of a list, and quickly drawn. */
const SIDE = 300;

/** Draws one of `drawings/` in the given colour and keeps it among the uploaded files. */
export const drawPicture = (backend: Pick<Backend, 'db' | 'dataDir'>, drawing: string, name: string, colour = '') => {
  const svg = readFileSync(join(__dirname, 'drawings', `${drawing}.svg`), 'utf8').replaceAll('currentColor', colour);
  const picture = new Resvg(svg, { fitTo: { mode: 'width', value: SIDE }, font: { loadSystemFonts: false } });
  const file = newToken();
  keepFile(backend, file, 'image/png', picture.render().asPng());
  return { name: `${name}.png`, url: `/files/${file}`, fileType: 'image/png' };
};
