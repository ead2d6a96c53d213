import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { ImageCustom } from '../image/ImageCustom';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { frameOf } from './source';

/** A video in a list. The list names the one that plays, so no two play at once. */
export interface VideoCellProps {
  data: { id: number; material_url: string };
  /** The id of the video that may play; -1: none. */
  videoIndex: number;
  muted: boolean;
  onChangeMuted: (muted: boolean) => void;
  /** Asks the list to let this video play. */
  onChangeVideoIndex?: (id: number) => void;
  autoPlay?: boolean;
  /** Taps belong to the list alone. */
  disabledPlay?: boolean;
  onPressVideo?: () => void;
}

/** What stands in a cell while its video isn't loaded. */
export const Poster = ({ url }: { url?: string }) => <ImageCustom url={url && frameOf(url)} style={styles.poster} />;

export const PlayButton = ({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) => (
  <Touch label="播放视频" onPress={onPress} style={[styles.play, style]}>
    <Icon name="play" size={40} color={colors.inverse} fill={colors.inverse} />
  </Touch>
);

const side = scaleSizeW(88);

const styles = StyleSheet.create({
  poster: { width: '100%', height: scaleSizeW(372), backgroundColor: '#000000' },
  play: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    zIndex: 99,
    width: side,
    height: side,
    marginTop: -side / 2,
    marginLeft: -side / 2,
    borderRadius: side / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
});
