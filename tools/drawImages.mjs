/**
 * Draws every picture of the app into `assets/`: `npm run images`. The same sources give the same files.
 * Icons come from `images/icons.mjs`, illustrations from `images/illustrations/` and the app's own drawn icons.
 */
import { Buffer } from 'node:buffer';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { icons } from './images/icons.mjs';
import { illustrations } from './images/illustrations.mjs';
import { encodePng } from './images/png.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const densities = [1, 2, 3];

const read = (...path) => readFileSync(join(root, ...path), 'utf8');
const inside = (svg) => svg.slice(svg.indexOf('>', svg.indexOf('<svg')) + 1, svg.lastIndexOf('</svg>'));

const glyph = (name) => {
  const own = join('tools/images/glyphs', `${name}.svg`);
  return inside(existsSync(join(root, own)) ? read(own) : read('node_modules/@mdi/svg/svg', `${name}.svg`));
};

/** A mark at the lower right corner, with a clear ring around it so that it reads on any background. */
const withBadge = (shape, { glyph: mark, colour, radius = 5.5 }) => {
  const at = 23 - radius;
  const size = (radius * 1.5) / 24;
  return `
    <mask id="ring"><rect width="24" height="24" fill="#fff"/><circle cx="${at}" cy="${at}" r="${radius + 1.5}"/></mask>
    <g mask="url(#ring)">${shape}</g>
    <circle cx="${at}" cy="${at}" r="${radius}" fill="${colour}"/>
    ${mark ? `<g transform="translate(${at} ${at}) scale(${size}) translate(-12 -12)" fill="#fff">${glyph(mark)}</g>` : ''}`;
};

const onTile = (shape, colour) =>
  `<rect width="24" height="24" rx="5" fill="${colour}"/><g transform="translate(4 4) scale(0.6667)">${shape}</g>`;

const icon = ([name, colour, { crop = 0, badge, tile } = {}]) => {
  const plain = `<g fill="${colour}" color="${colour}">${glyph(name)}</g>`;
  const shape = badge ? withBadge(plain, badge) : tile ? onTile(plain, tile) : plain;
  const side = 24 - 2 * crop;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${crop} ${crop} ${side} ${side}">${shape}</svg>`;
};

/** The renderer gives colours multiplied by their alpha; a PNG holds them plain. */
const straight = (pixels) => {
  for (let at = 0; at < pixels.length; at += 4) {
    const alpha = pixels[at + 3];
    for (let part = at; alpha && part < at + 3; part += 1) {
      pixels[part] = Math.min(255, Math.round((pixels[part] * 255) / alpha));
    }
  }
  return pixels;
};

const draw = (file, svg, width) => {
  const picture = new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: { loadSystemFonts: false } }).render();
  const path = join(root, 'assets', file);
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, encodePng(straight(Buffer.from(picture.pixels)), picture.width, picture.height));
};

const drawDensities = (name, svg, width) =>
  densities.forEach((density) =>
    draw(`images/${name}${density === 1 ? '' : `@${density}x`}.png`, svg, width * density),
  );

for (const [name, spec] of Object.entries(icons)) drawDensities(name, icon(spec), spec[2]?.size ?? 24);
for (const [name, { source, width }] of Object.entries(illustrations)) drawDensities(name, read(source), width);
