import type { StyleProp, ViewStyle } from 'react-native';
import { Icon, type IconName, isIcon } from '../Icon';
import { ImageCustom } from './ImageCustom';

export type PictureName = IconName | (string & {});

interface PictureProps {
  name: PictureName;
  /** The side of an icon, in design units; a picture by its address takes its size from `style`. */
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** One of the app's icons by its name, or any picture by its address. */
export const Picture = ({ name, size, color, style }: PictureProps) =>
  isIcon(name) ? <Icon name={name} size={size} color={color} /> : <ImageCustom url={name} style={style} />;
