import './fullVideo';
import { hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';

/** Opens a video over the whole screen. */
export function playVideo(url: string) {
  if (isANDROID()) hostModule('RnSkipHelper').toVideo?.(url);
  else hostModule('RNVideoViewer').viewWithURL?.(url, 0);
}
