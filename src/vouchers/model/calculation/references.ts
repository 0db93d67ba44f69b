import type { CalculationRef } from './CalculationRef';
import type { CalculationKey } from './types';

const references = new Map<CalculationKey, CalculationRef>();

export const setReference = (key: CalculationKey, calculation: CalculationRef): void => {
  references.set(key, calculation);
};

export const removeReference = (key: CalculationKey): void => {
  references.delete(key);
};

export const hasReference = (key: CalculationKey): boolean => references.has(key);

/** What `operation` makes of the calculation, or `otherwise` for a key that has none. */
export const withReference = <Result>(
  key: CalculationKey,
  otherwise: NoInfer<Result>,
  operation: (calculation: CalculationRef) => Result,
): Result => {
  const calculation = references.get(key);
  return calculation ? operation(calculation) : otherwise;
};
