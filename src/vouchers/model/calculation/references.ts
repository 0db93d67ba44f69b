import type { CalculationRef } from './CalculationRef';
import type { CalculationKey } from './types';

const references = new Map<CalculationKey, CalculationRef>();

export const setReference = (key: CalculationKey, calculation: CalculationRef): void => {
  references.set(key, calculation);
};

export const removeReference = (key: CalculationKey): void => {
  references.delete(key);
};

/** What `operation` makes of the calculation; for a key without one an error, which is given back, not thrown. */
export const withReference = <Result>(
  key: CalculationKey,
  operation: (calculation: CalculationRef) => Result,
): Result | Error => {
  const calculation = references.get(key);
  return calculation ? operation(calculation) : new Error(`Calculation Ref not initialized for this key ${key}`);
};
