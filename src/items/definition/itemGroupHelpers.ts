import { AppConstants } from '@/resources/AppConstants';

type RoundOffFunction = (typeof AppConstants.ROUND_OFF_FUNCTIONS)[number];

const { ROUND_OFF_FUNCTIONS } = AppConstants;

const getMethodPropertyByKey = (key: string, property: keyof RoundOffFunction): string | undefined =>
  ROUND_OFF_FUNCTIONS.find((method) => method.key === key)?.[property];

export const roundOffLabel = ({ key, name }: RoundOffFunction): string =>
  `${name} (${getMethodPropertyByKey(key, 'sign')})`;

/** The label of a rounding method, for example "Round Ceil (+)" for "round-ceil". */
export const getMethodTxtByMethodName = (methodName: string): string =>
  roundOffLabel(ROUND_OFF_FUNCTIONS.find((method) => method.methodName === methodName) ?? ROUND_OFF_FUNCTIONS[0]);
