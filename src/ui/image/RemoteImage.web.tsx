import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSignal } from '@/core/useSignal';
import type { RemoteImageProps } from './RemoteImage';

export type { RemoteImageProps } from './RemoteImage';

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** The browser's own image element: it loads what comes near the window, and costs the start of the app nothing. */
export function RemoteImage({ url, style, resizeMode = 'cover', label = '', ...on }: RemoteImageProps) {
  const [failedUrl, setFailedUrl] = useState<string>();
  useSignal('lineBack', () => setFailedUrl(undefined));
  const fail = () => {
    setFailedUrl(url);
    on.onError?.();
    on.onLoadEnd?.();
  };
  return (
    <View style={[styles.box, style]}>
      {url !== failedUrl && (
        <img
          key={url}
          src={url}
          alt={label}
          loading="lazy"
          decoding="async"
          draggable={false}
          style={{ width: '100%', height: '100%', objectFit: fits[resizeMode] }}
          onLoad={on.onLoadEnd}
          onError={fail}
        />
      )}
    </View>
  );
}

export const fetchPicture = (url: string): Promise<unknown> =>
  Object.assign(new globalThis.Image(), { src: url }).decode();

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
