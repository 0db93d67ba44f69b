import * as fc from 'fast-check';
import { describe, expect, it, test } from 'vitest';
import { round, roundOff } from './roundOff';

/** Rounds as one would on paper: move the decimal point, take the nearest integer, move the point back. */
const onPaper = (value: number, places: number): number => {
  const written = (number: number, shift: number) => {
    const [digits, exponent = '0'] = String(number).split('e');
    return Number(`${digits}e${Number(exponent) + shift}`);
  };
  return written(Math.round(written(value, places)), -places);
};

test.each([
  [1.005, 1.01],
  [2.675, 2.68],
  [5.005, 5.01],
  [1.2345, 1.23],
  [-1.005, -1],
  [-1.006, -1.01],
  [-0.125, -0.12],
  [-0.005, 0],
  [-0, 0],
  [0.000000123, 0],
  [123456789012.345, 123456789012.35],
  [1e21, 1e21],
  ['12.5', 12.5],
  [NaN, NaN],
  [Infinity, NaN],
])('rounds %s to %s', (amount, expected) => expect(roundOff(amount)).toBe(expected));

describe('the fast calculation', () => {
  const nextTo = (value: number, steps: number) => {
    const bits = new DataView(new ArrayBuffer(8));
    bits.setFloat64(0, value);
    bits.setBigInt64(0, bits.getBigInt64(0) + BigInt(steps));
    return bits.getFloat64(0);
  };
  const nearHalves = fc
    .tuple(fc.integer({ min: -1e12, max: 1e12 }), fc.integer({ min: 0, max: 12 }), fc.integer({ min: -4, max: 4 }))
    .map(([half, size, steps]) => nextTo((half * 10 + 5) / 10 ** size, steps));
  const products = fc
    .tuple(fc.integer({ min: -1e8, max: 1e8 }), fc.integer({ min: 0, max: 10000 }))
    .map(([paise, percent]) => (paise / 100) * (percent / 100) * 0.01);
  const amounts = fc.oneof(nearHalves, products, fc.double({ noNaN: true, noDefaultInfinity: true }));

  it('gives the same result as rounding on paper', () => {
    fc.assert(
      fc.property(amounts, fc.constantFrom(2, 4), (amount, places) => {
        expect(round(amount, places)).toBe(onPaper(amount, places) + 0);
      }),
      { numRuns: 5000 },
    );
  });
});
