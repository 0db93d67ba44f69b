import { atScreenDensity } from '@/platform/pictures';
import * as pictures from './appPictures';

/** The app's pictures by key, except those in `FormImages`. */
export const AppImages = atScreenDensity(pictures);
