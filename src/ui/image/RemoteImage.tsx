import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { useSignal } from '@/core/useSignal';

export interface RemoteImageProps {
  url: string;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  /** What the picture says; without it the picture is an ornament. */
  label?: string;
  onError?: () => void;
  /** Loaded or failed. */
  onLoadEnd?: () => void;
}

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** A picture from the network, as the phone or the browser draws it best. */
export function RemoteImage({ url, style, resizeMode = 'cover', label, onError, onLoadEnd }: RemoteImageProps) {
  const failedUrl = useRef<string>(undefined);
  const [attempt, setAttempt] = useState(0);
  useSignal('lineBack', () => {
    if (failedUrl.current === url) setAttempt((last) => last + 1);
    failedUrl.current = undefined;
  });
  return (
    <Image
      key={attempt}
      source={url}
      style={style as StyleProp<ImageStyle>}
      contentFit={fits[resizeMode]}
      recyclingKey={url}
      accessible={Boolean(label)}
      accessibilityLabel={label}
      onError={() => {
        failedUrl.current = url;
        onError?.();
      }}
      onLoadEnd={onLoadEnd}
    />
  );
}

/** Settles when a picture is in the cache that `RemoteImage` draws from, or can't be had. */
export const fetchPicture = (url: string): Promise<unknown> => Image.prefetch(url);
