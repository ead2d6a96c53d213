/** For pictures larger than the screen; the phone scales them down while it reads them, as it does with all. */
export { ImageCustom as ImageLarge, ImageCustom as ImageLarge2 } from './ImageCustom';
