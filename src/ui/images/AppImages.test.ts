import { existsSync } from 'node:fs';
import { expect, it } from 'vitest';
import { AppImages } from './AppImages';
import { FormImages } from './FormImages';

it('finds every picture in the densities that browsers request', () => {
  const pictures = Object.values({ ...AppImages, ...FormImages }) as unknown as { uri: string }[];
  const files = pictures.flatMap(({ uri }) => [`.${uri}`, `.${uri.replace('@2x', '@3x')}`]);
  expect(files.filter((file) => !existsSync(file))).toEqual([]);
});
