import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getSize } from '@/core/media/size';
import { RemoteImage } from './RemoteImage';

interface CustomImageProps {
  src: string;
  label?: string;
  /** Asks the image service for a variant in the place of the original. */
  params?: string;
  /** Width by height, where `ratioOf` has told it before: the picture comes in its full height and pushes nothing away. */
  ratio?: number;
}

export async function ratioOf(src: string) {
  const { width, height } = await getSize(`${src}?x-oss-process=style/list-img`);
  return width / height;
}

/** A long picture as wide as its place, in its own proportions; a lighter variant stands in until it has come. */
export function CustomImage({ src, label, params = '', ratio }: CustomImageProps) {
  const [measured, setMeasured] = useState<number>();
  const [hasLoaded, setHasLoaded] = useState(false);
  useEffect(() => {
    if (!ratio) ratioOf(src).then(setMeasured, () => undefined);
  }, [src, ratio]);
  const aspectRatio = ratio ?? measured;
  if (!aspectRatio) return null;
  return (
    <View style={{ aspectRatio }}>
      <RemoteImage
        url={src + params}
        label={label}
        style={StyleSheet.absoluteFill}
        onLoadEnd={() => setHasLoaded(true)}
      />
      {!hasLoaded && <RemoteImage url={`${src}?x-oss-process=style/list-img-1000`} style={StyleSheet.absoluteFill} />}
    </View>
  );
}
