import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { Resvg } from '@resvg/resvg-js';

import { newToken } from '../ids';
import { keepFile } from '../resources/files';
import type { Backend } from '../routes';

/** Pixels. Enough to look sharp in a list, and quick to draw. */
const SIDE = 300;

/** Draws one of `drawings/` in the given colour, and stores it like an uploaded file. */
export const drawPicture = (backend: Pick<Backend, 'db' | 'dataDir'>, drawing: string, name: string, colour = '') => {
  const svg = readFileSync(join(__dirname, 'drawings', `${drawing}.svg`), 'utf8').replaceAll('currentColor', colour);
  const picture = new Resvg(svg, { fitTo: { mode: 'width', value: SIDE }, font: { loadSystemFonts: false } });
  const file = newToken();
  keepFile(backend, file, 'image/png', picture.render().asPng());
  return { name: `${name}.png`, url: `/files/${file}`, fileType: 'image/png' };
};
