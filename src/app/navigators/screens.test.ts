import { expect, test, vi } from 'vitest';
import { rootOf } from '@/navigation/routes';
import type { Navigator } from '@/navigation/types';
import { screenOf } from './screens';

vi.mock('@/auth/screens/Splash', () => ({ Splash: () => null }));

const screensOf = ({ routes }: Navigator): string[] =>
  Object.entries(routes).flatMap(([name, inner]) => (inner ? screensOf(inner) : [name]));

test.each([
  ['main', true],
  ['party', false],
])('every route of the %s app has a screen', (_name, isMainApp) => {
  expect(screensOf(rootOf(isMainApp)).filter((name) => !screenOf(name))).toEqual([]);
});
