import type { ActionCrop, ActionResize } from 'expo-image-manipulator';
import type { PixelSize } from '@/core/media/size';
import { keepPhoto, sizeOf } from './photos';

const mostPixels = 100_000_000;
let files = 0;

/** Takes the place of `ImageManipulator`: a step that can't be done is told only at the end. */
export const imageManipulator = {
  manipulate(source: string) {
    const whole = sizeOf(source);
    let size: PixelSize = whole ?? { width: Number.POSITIVE_INFINITY, height: Number.POSITIVE_INFINITY };
    let failure = whole && whole.width * whole.height > mostPixels ? new Error('Out of memory') : undefined;
    const context = {
      crop({ originX, originY, width, height }: ActionCrop['crop']) {
        const [right, bottom] = [Math.trunc(originX) + Math.trunc(width), Math.trunc(originY) + Math.trunc(height)];
        const isInside = width <= size.width && height <= size.height && right <= size.width && bottom <= size.height;
        if (!isInside) failure ??= new Error('Invalid crop options has been passed.');
        size = { width: Math.trunc(width), height: Math.trunc(height) };
        return context;
      },
      resize({ width = size.width, height = size.height }: ActionResize['resize']) {
        size = { width, height };
        return context;
      },
      rotate(degrees: number) {
        if (degrees % 180 !== 0) size = { width: size.height, height: size.width };
        return context;
      },
      async renderAsync() {
        if (failure) throw failure;
        if (size.width < 1 || size.height < 1) throw new Error('width and height must be > 0');
        return {
          saveAsync: async () => keepPhoto({ uri: `${source}-drawn${++files}`, ...size }),
          release() {},
        };
      },
      release() {},
    };
    return context;
  },
};
