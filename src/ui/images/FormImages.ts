import { atScreenDensity } from '@/platform/pictures';
import * as pictures from './formPictures';

/** More pictures for forms. Their keys match their file names. */
export const FormImages = atScreenDensity(pictures);
