import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getSize } from '@/core/media/size';
import { RemoteImage } from './RemoteImage';

interface CustomImageProps {
  src: string;
  label?: string;
  /** Asks the image service for a variant in the place of the original. */
  params?: string;
}

const ratios = new Map<string, number>();

/** Width by height. A picture whose ratio has been asked comes in its full height, and pushes nothing away. */
export async function ratioOf(src: string) {
  const { width, height } = await getSize(`${src}?x-oss-process=style/list-img`);
  ratios.set(src, width / height);
  return width / height;
}

/** A long picture as wide as its place, in its own proportions; a lighter variant stands in until it has come. */
export function CustomImage({ src, label, params = '' }: CustomImageProps) {
  const [aspectRatio, setAspectRatio] = useState(() => ratios.get(src));
  const [hasLoaded, setHasLoaded] = useState(false);
  useEffect(() => {
    ratioOf(src).then(setAspectRatio, () => undefined);
  }, [src]);
  if (!aspectRatio) return null;
  return (
    <View style={{ aspectRatio }}>
      <RemoteImage
        isLong
        url={src + params}
        label={label}
        style={StyleSheet.absoluteFill}
        onLoadEnd={() => setHasLoaded(true)}
      />
      {!hasLoaded && <RemoteImage url={`${src}?x-oss-process=style/list-img-1000`} style={StyleSheet.absoluteFill} />}
    </View>
  );
}
