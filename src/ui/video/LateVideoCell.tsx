import { lazy } from '@/core/navigation/lazy';
import { isIOS } from '@/host/platform';
import { Awaiting } from '../page/Awaiting';
import { Boundary } from '../page/Boundary';
import { LoadFailure } from '../page/LoadFailure';
import { Poster, type VideoCellProps } from './VideoCell';

const IosCell = lazy(async () => ({ default: (await import('./VideoComponents')).VideoComponents }));
const AndroidCell = lazy(async () => ({ default: (await import('./AndroidVideo')).AndroidVideo }));

/** The system's cell of a video; the player is loaded with the first one that is drawn. */
export function LateVideoCell(props: VideoCellProps) {
  const Cell = isIOS() ? IosCell : AndroidCell;
  return (
    <Boundary failure={(retry) => <LoadFailure isSmall onRetry={retry} />}>
      <Awaiting fallback={<Poster url={props.data.material_url} />}>
        <Cell {...props} />
      </Awaiting>
    </Boundary>
  );
}
