import { PixelRatio } from 'react-native';
import { deviceHeight, deviceHeightAll } from '@/core/screen';
import { hostModule } from '@/host/hostModule';

/** The height of the system's navigation bar in physical pixels; a phone that can't say never calls back. */
function getNavigationBarHeight(callback: (height: number) => void) {
  try {
    hostModule('RnScreenHelper').getNavigationBarHeight?.(callback);
  } catch {
    // A module that fails counts as a phone that can't say.
  }
}

const pixels = (points: number) => PixelRatio.getPixelSizeForLayoutSize(points);

/** The same, but 0 for a bar that takes no room below the window. */
const hasNavigationBarHeight = (callback: (height: number) => void) =>
  getNavigationBarHeight((height) => callback(pixels(deviceHeight) + height <= pixels(deviceHeightAll) ? height : 0));

export const isHasNavigationBar = (callback: (hasBar: boolean) => void) =>
  hasNavigationBarHeight((height) => callback(height > 0));
