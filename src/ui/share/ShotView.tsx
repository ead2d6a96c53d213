import { withTimeout } from 'es-toolkit/promise/withTimeout';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { dealPreUrl } from '@/core/format/text';
import { Copied } from '../image/copied';
import { fetchPicture } from '../image/RemoteImage';

/** A view that `capture` can copy, alone or with the whole screen. */
export const ShotView = (props: ComponentProps<typeof View>) => (
  <Copied value>
    <View collapsable={false} {...props} />
  </Copied>
);

/** Ends when each picture that a copy shows in the size for lists has come or failed, or after so many milliseconds. */
export const fetchShown = (urls: (string | null | undefined)[], patience: number) =>
  withTimeout(
    () =>
      Promise.allSettled(
        urls.flatMap((url) => (url ? fetchPicture(`${dealPreUrl(url)}?x-oss-process=style/list-img`) : [])),
      ),
    patience,
  ).catch(() => undefined);
