import { atScreenDensity } from '@/platform/pictures';
import * as pictures from './appPictures';

/** Every picture that the screens show by key. */
export const AppImages = atScreenDensity(pictures);
