import { Buffer } from 'node:buffer';
import { crc32, deflateSync } from 'node:zlib';

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const INDEXED = 3;

const chunk = (type, data) => {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(body.length + 8);
  frame.writeUInt32BE(data.length, 0);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), body.length + 4);
  return frame;
};

const distance = (a, b) => (a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2 + (a[2] - b[2]) ** 2 + (a[3] - b[3]) ** 2;

/**
 * Keeps the 256 most frequent colours and replaces each other colour with the nearest of them. In flat drawings, the
 * others only occur where edges are blended.
 */
const paletteOf = (pixels) => {
  const counts = new Map();
  for (let at = 0; at < pixels.length; at += 4) {
    const colour = pixels.readUInt32BE(at);
    counts.set(colour, (counts.get(colour) ?? 0) + 1);
  }
  // Colours of the same frequency are ordered by value, so that drawing again gives the same file. Opaque colours go
  // last, because the PNG then lists alphas only for the colours before them.
  const colours = [...counts]
    .sort(([a, many], [b, more]) => more - many || a - b)
    .map(([colour]) => [colour >>> 24, (colour >>> 16) & 255, (colour >>> 8) & 255, colour & 255]);
  const palette = colours.slice(0, 256).sort((a, b) => a[3] - b[3]);
  const indexes = new Map();
  for (const colour of colours) {
    let nearest = 0;
    palette.forEach((entry, index) => {
      if (distance(entry, colour) < distance(palette[nearest], colour)) nearest = index;
    });
    indexes.set(Buffer.from(colour).readUInt32BE(0), nearest);
  }
  return { palette, indexes };
};

/** Encodes RGBA pixels as a small PNG with a palette. Their colours must not be multiplied by alpha. */
export const encodePng = (pixels, width, height) => {
  const { palette, indexes } = paletteOf(pixels);
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      rows[y * (width + 1) + 1 + x] = indexes.get(pixels.readUInt32BE((y * width + x) * 4));
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, INDEXED, 0, 0, 0], 8);
  const alphas = palette.map(([, , , alpha]) => alpha).filter((alpha) => alpha < 255);
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap(([red, green, blue]) => [red, green, blue]))),
    ...(alphas.length ? [chunk('tRNS', Buffer.from(alphas))] : []),
    chunk('IDAT', deflateSync(rows, { level: 9, memLevel: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
};
