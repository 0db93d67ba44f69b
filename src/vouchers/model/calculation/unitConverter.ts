/** How many pieces a unit has. */
const pieces: Record<string, number> = { pcs: 1, doz: 12, gro: 144 };

/** How many `to` make one `from`: `unitFactor('doz', 'pcs')` is 12. For all other units, the factor is 1. */
export const unitFactor = (from: string, to: string): number => pieces[from] / pieces[to] || 1;

/** `convert(10, 'pcs').to('doz')` is the price of a dozen at 10 a piece. */
export const convert = (quantity: number, fromUnit?: string) => ({
  to: (toUnit?: string): number => {
    if (!fromUnit || !toUnit || fromUnit === toUnit) return quantity;
    if (!Object.hasOwn(pieces, toUnit)) throw new Error(`${toUnit} is available for conversion`);
    if (!Object.hasOwn(pieces, fromUnit)) throw new Error(`Can not convert ${toUnit} to ${fromUnit}`);
    return unitFactor(toUnit, fromUnit) * quantity;
  },
});
