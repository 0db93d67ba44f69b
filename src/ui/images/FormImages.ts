import { atScreenDensity } from '@/platform/pictures';
import * as pictures from './formPictures';

/** Further pictures of forms, keyed by their file's name. */
export const FormImages = atScreenDensity(pictures);
