import { existsSync } from 'node:fs';
import { expect, it } from 'vitest';
import { AppImages } from './AppImages';
import { FormImages } from './FormImages';

it('has every picture at the densities that a browser asks for', () => {
  const pictures = Object.values({ ...AppImages, ...FormImages }) as unknown as { uri: string }[];
  const files = pictures.flatMap(({ uri }) => [`.${uri}`, `.${uri.replace('@2x', '@3x')}`]);
  expect(files.filter((file) => !existsSync(file))).toEqual([]);
});
