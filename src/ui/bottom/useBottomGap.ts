import { scaleSizeW } from '@/core/screen';
import { useInsets } from '../page/useInsets';

/** The room below the lowest button of a screen or a sheet, also on a phone without a bar of its own. */
export const useBottomGap = () => Math.max(useInsets().bottom + scaleSizeW(14), scaleSizeW(32));
