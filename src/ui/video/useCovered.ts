import { useInFront } from '@/core/navigation/useInFront';
import { useFullVideo } from './fullVideo';

/** Whether another screen, or the page for one video, lies over the videos here; they wait until it is gone. */
export function useCovered() {
  const isInFront = useInFront();
  return useFullVideo() !== undefined || !isInFront;
}
