import { Image } from 'expo-image';
import { use, useRef, useState } from 'react';
import { type ImageStyle, Image as PlainImage, type StyleProp, type ViewStyle } from 'react-native';
import { useSignal } from '@/core/useSignal';
import { isANDROID } from '@/host/platform';
import { Copied } from './copied';

export interface RemoteImageProps {
  url: string;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  /** What the picture says; without it the picture is an ornament. */
  label?: string;
  /** It may be several screens high. */
  isLong?: boolean;
  onError?: () => void;
  /** Loaded or failed. */
  onLoadEnd?: () => void;
}

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** A picture from the network, as the phone or the browser draws it best. */
export function RemoteImage({ url, style, resizeMode = 'cover', label, isLong, onError, onLoadEnd }: RemoteImageProps) {
  const failedUrl = useRef<string>(undefined);
  const [attempt, setAttempt] = useState(0);
  useSignal('lineBack', () => {
    if (failedUrl.current === url) setAttempt((last) => last + 1);
    failedUrl.current = undefined;
  });
  const common = { style: style as StyleProp<ImageStyle>, accessible: Boolean(label), accessibilityLabel: label };
  const fail = () => {
    failedUrl.current = url;
    onError?.();
  };
  // Android keeps the pictures of `expo-image` in the graphics memory, and a view that shows one can't be copied.
  if (use(Copied) && isANDROID()) {
    return (
      <PlainImage
        key={attempt}
        {...common}
        source={{ uri: url }}
        resizeMode={resizeMode}
        // Any other way leaves a picture 2048 pixels on its longer side, and the text of a long one can't be read.
        resizeMethod={isLong ? 'none' : 'resize'}
        fadeDuration={0}
        onLoad={onLoadEnd}
        onError={() => {
          fail();
          onLoadEnd?.();
        }}
      />
    );
  }
  return (
    <Image
      key={attempt}
      {...common}
      source={url}
      contentFit={fits[resizeMode]}
      recyclingKey={url}
      onError={fail}
      onLoadEnd={onLoadEnd}
    />
  );
}

/** Settles when a picture is in the cache that a copied `RemoteImage` draws from, or can't be had. */
export const fetchPicture = (url: string): Promise<unknown> => (isANDROID() ? PlainImage : Image).prefetch(url);
