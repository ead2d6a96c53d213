import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { dealPreUrl } from '@/core/format/text';
import { useSignal } from '@/core/useSignal';
import { RemoteImage, type RemoteImageProps } from './RemoteImage';

interface ImagePreProps extends Pick<RemoteImageProps, 'resizeMode' | 'label'> {
  url?: string | null;
  style?: StyleProp<ViewStyle>;
}

/** Asks the image service for a variant; when that fails, for the picture as it was uploaded. */
function VariantImage({ url, variant, style, ...props }: ImagePreProps & { variant: string }) {
  const [failedUrl, setFailedUrl] = useState<string>();
  const isMissing = useRef(false);
  if (failedUrl && failedUrl !== url) setFailedUrl(undefined);
  // Both have failed, so it was the line: the lighter variant gets its turn again.
  useSignal('lineBack', () => {
    if (isMissing.current) setFailedUrl(undefined);
    isMissing.current = false;
  });
  if (!url) return <View style={style} />;
  const full = dealPreUrl(url);
  return (
    <RemoteImage
      {...props}
      style={style}
      url={failedUrl === url ? full : full + variant}
      onError={() => {
        isMissing.current = failedUrl === url;
        setFailedUrl(url);
      }}
    />
  );
}

/**
 * A picture in a list or a grid, in the size for lists. It keeps its last picture when its `url` becomes empty, so
 * give it a `key` in rows that a list reuses.
 */
export function ImagePre({ url, params, style, ...props }: ImagePreProps & { params?: string }) {
  const [shownUrl, setShownUrl] = useState(url);
  if (url && url !== shownUrl) setShownUrl(url);
  return (
    <VariantImage
      {...props}
      // A photo has its place before it comes; a logo stands on the ground of its tile.
      style={[props.resizeMode !== 'contain' && styles.photo, style]}
      url={shownUrl}
      variant={params || '?x-oss-process=style/list-img'}
    />
  );
}

/** A picture that is shown large. */
export const ImagePre2 = (props: ImagePreProps) => (
  <VariantImage resizeMode="contain" {...props} variant="?x-oss-process=style/preview-img" />
);

const styles = StyleSheet.create({ photo: { backgroundColor: '#F0F2F6' } });
