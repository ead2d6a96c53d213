import { type StyleProp, View, type ViewStyle } from 'react-native';
import { RemoteImage, type RemoteImageProps } from './RemoteImage';

interface ImageCustomProps extends Pick<RemoteImageProps, 'resizeMode' | 'label'> {
  url?: string | null;
  style?: StyleProp<ViewStyle>;
  /** In degrees. */
  rotation?: number;
  /** Fits the picture whole, whatever `resizeMode` says. */
  isQuor?: boolean;
}

/** A picture by its address; an empty box of the same style while there is none. */
export function ImageCustom({ url, style, resizeMode, rotation = 0, isQuor = false, label }: ImageCustomProps) {
  if (!url) return <View style={style} />;
  return (
    <RemoteImage
      url={url}
      style={rotation ? [style, { transform: [{ rotate: `${rotation}deg` }] }] : style}
      resizeMode={isQuor ? 'contain' : resizeMode}
      label={label}
    />
  );
}
