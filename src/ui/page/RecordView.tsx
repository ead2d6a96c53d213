import type { ReactNode } from 'react';
import { EmptyUi3 } from '../list/EmptyUi';
import { type Part, useSoonSettled } from './Below';
import { LoadFailure } from './LoadFailure';
import { Skeleton, SmallWait } from './Skeleton';
import type { LoadedRecord } from './useRecord';

interface RecordViewProps<T> {
  record: LoadedRecord<T>;
  /** A function gets the record; a form, which draws its own fields, stands here as it is. */
  children: ReactNode | ((data: T) => ReactNode);
  /**
   * What the children draw besides and may lack: all come together, so that nothing late pushes the rest away, but the
   * others wait for it no longer than 5 s.
   */
  also?: Part[];
  /** For a section or a sheet: a ring in the place of the skeleton, one line for a failure. */
  isSmall?: boolean;
  /** In the place of the skeleton. */
  waiting?: ReactNode;
  /** When the server has no such record. */
  empty?: ReactNode;
  /** In the place of the server's reason. */
  failureText?: string;
}

/** Draws a record once it is there; until then a skeleton, or the failure with another try. */
export function RecordView<T>({
  record,
  children,
  also = [],
  isSmall = false,
  waiting,
  empty,
  failureText,
}: RecordViewProps<T>) {
  const { data, hasLoaded, loading, failure, reload } = record;
  const isReady = useSoonSettled(...also);
  if (isReady && typeof children !== 'function' && hasLoaded) return children;
  if (isReady && typeof children === 'function' && data !== undefined) return children(data);
  if (loading || !isReady) return waiting === undefined ? isSmall ? <SmallWait /> : <Skeleton /> : waiting;
  if (failure)
    return (
      <LoadFailure
        isSmall={isSmall}
        isRefused={Boolean(failure.text)}
        text={failureText || failure.text || undefined}
        onRetry={reload}
      />
    );
  return empty === undefined ? <EmptyUi3 msg="暂无数据" top={isSmall ? 24 : undefined} /> : empty;
}
