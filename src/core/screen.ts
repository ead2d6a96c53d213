import { Dimensions, PixelRatio, Platform } from 'react-native';
import { deviceBrand } from '@/host/device';
import { isANDROID } from '@/host/platform';

export { isANDROID, isIOS } from '@/host/platform';

/** The design is 750 units wide and 1334 high. */
const design = { width: 750, height: 1334 };

/** A phone counts as upright however it is held: a style sheet keeps the sizes that it was loaded with. */
function window() {
  const { width, height } = Dimensions.get('window');
  return Platform.OS !== 'web' && width > height ? { width: height, height: width } : { width, height };
}

/** The length on this screen of `units` of the design. */
export const scaleSizeW = (units: number) => (units * window().width) / design.width;
export const scaleSizeH = (units: number) => (units * window().height) / design.height;

/** A font size on the same scale, on whole pixels so that texts stay sharp. */
export const setSpText = (units: number) => PixelRatio.roundToNearestPixel(scaleSizeW(units));

export const deviceHeight = window().height;
export const deviceHeightAll = Math.max(Dimensions.get('screen').height, deviceHeight);

const isBrand = (...names: string[]) => isANDROID() && names.some((name) => deviceBrand().toLowerCase().includes(name));

export const getIsOppo = () => isBrand('oppo', 'realme', 'oneplus', 'huawei');
export const getIsHuaWei = () => isBrand('huawei');
