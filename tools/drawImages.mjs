/**
 * Draws every picture of the app into `assets/`: `npm run images`. Drawing again gives the same files.
 *
 * Icons are listed in `images/icons.mjs`. Illustrations are the files in `images/illustrations/`, whose view box is
 * their size in points, and some icons that the app also draws as components.
 */
import { Buffer } from 'node:buffer';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, parse } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { icons } from './images/icons.mjs';
import { encodePng } from './images/png.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const theme = '#015E54';

const read = (...path) => readFileSync(join(root, ...path), 'utf8');
const inside = (svg) => svg.slice(svg.indexOf('>', svg.indexOf('<svg')) + 1, svg.lastIndexOf('</svg>'));
const square = (side, shapes, from = 0) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${from} ${from} ${side} ${side}">${shapes}</svg>`;

// Icons

const glyph = (name) => {
  const own = join('tools/images/glyphs', `${name}.svg`);
  return inside(existsSync(join(root, own)) ? read(own) : read('node_modules/@mdi/svg/svg', `${name}.svg`));
};

/** Adds a small round badge at the lower right. A transparent ring keeps it apart from the icon on any background. */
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
  return square(24 - 2 * crop, shape, crop);
};

// Illustrations

/** Some pictures show icons that the app also draws as components. Their JSX is turned into SVG here. */
const drawnIcon = (name) => {
  const source = read('src/ui/icons/illustrations', `${name}.tsx`);
  return source
    .slice(source.indexOf('<Svg'), source.lastIndexOf('</Svg>') + '</Svg>'.length)
    .replace('{...props}', 'xmlns="http://www.w3.org/2000/svg"')
    .replace(/=\{([^{}]+)\}/g, '="$1"')
    .replace(/<(\/?)([A-Z])/g, (_, slash, initial) => `<${slash}${initial.toLowerCase()}`)
    .replace(/\b(stroke|fill)([A-Z])(?=[a-z]+=)/g, (_, word, initial) => `${word}-${initial.toLowerCase()}`);
};

const drawnIcons = {
  onBoarding1: 'OnBoarding1Logo',
  onBoarding2: 'OnBoarding2Logo',
  onBoarding3: 'OnBoarding3Logo',
  onBoarding4: 'OnBoarding4Logo',
  sign_in: 'SignInLogo',
  password: 'PasswordLogo',
};

// Files

/** The renderer multiplies colours by their alpha. A PNG needs the original ones. */
const straight = (pixels) => {
  for (let at = 0; at < pixels.length; at += 4) {
    const alpha = pixels[at + 3];
    for (let part = at; alpha && part < at + 3; part += 1) {
      pixels[part] = Math.min(255, Math.round((pixels[part] * 255) / alpha));
    }
  }
  return pixels;
};

const draw = (file, svg, scale) => {
  const picture = new Resvg(svg, { fitTo: { mode: 'zoom', value: scale }, font: { loadSystemFonts: false } }).render();
  const path = join(root, 'assets', file);
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, encodePng(straight(Buffer.from(picture.pixels)), picture.width, picture.height));
};

/** One file for each density of phone screens, named as the bundler looks for them. */
const drawPicture = (name, svg, scale = 1) => {
  draw(`images/${name}.png`, svg, scale);
  draw(`images/${name}@2x.png`, svg, scale * 2);
  draw(`images/${name}@3x.png`, svg, scale * 3);
};

for (const [name, spec] of Object.entries(icons)) {
  const { size = 24, crop = 0 } = spec[2] ?? {};
  drawPicture(name, icon(spec), size / (24 - 2 * crop));
}
for (const [name, drawing] of Object.entries(drawnIcons)) drawPicture(name, drawnIcon(drawing));
for (const file of readdirSync(join(root, 'tools/images/illustrations'))) {
  drawPicture(parse(file).name, read('tools/images/illustrations', file));
}

// The app's own icon. Phones crop the adaptive icon to different shapes, so its mark is smaller.

const mark = inside(read('tools/images/mark.svg'));
const markAt = (share) => `<g transform="translate(${50 - share * 50} ${50 - share * 50}) scale(${share})">${mark}</g>`;

draw('icon.png', square(100, `<rect width="100" height="100" fill="${theme}"/>${markAt(0.8)}`), 10.24);
draw('adaptive-icon.png', square(100, markAt(0.58)), 10.24);
draw('splash.png', square(100, markAt(1)), 5.12);
draw('favicon.png', square(100, `<rect width="100" height="100" rx="22" fill="${theme}"/>${markAt(0.9)}`), 0.48);

// Android shows the icon of a notification in a single colour, so the dot is cut out as a hole.
const outline = `<mask id="outline">${mark.replace('#27D466', '#000')}</mask>`;
draw(
  'notification-icon.png',
  square(100, `${outline}<path d="M0 0h100v100H0z" fill="#fff" mask="url(#outline)"/>`),
  0.96,
);
