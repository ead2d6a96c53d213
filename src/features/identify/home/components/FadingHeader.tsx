import { Animated, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageTop } from '@/ui/page/PageTop';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** After so many points the header is an ordinary one. */
const distance = 30;

/** How far the page has come from its top. */
export type Place = 'top' | 'near' | 'far';
export const placeOf = (y: number): Place => (y <= 0 ? 'top' : y < distance ? 'near' : 'far');

interface FadingHeaderProps {
  /** How far the page has scrolled, in points. */
  offset: Animated.Value;
  place: Place;
  title: string;
  onShare: () => void;
}

const looks = [
  { color: colors.inverse, bgColor: 'transparent', opacity: [1, 0], gone: 'far' },
  { color: '#333333', bgColor: colors.card, opacity: [0, 1], gone: 'top' },
];

/** White on the picture at the top of a page, and an ordinary header as soon as the page scrolls. */
export const FadingHeader = ({ offset, place, title, onShare }: FadingHeaderProps) =>
  looks
    .filter(({ gone }) => gone !== place)
    .map(({ color, bgColor, opacity }) => (
      <Animated.View
        key={color}
        style={[
          styles.header,
          { opacity: offset.interpolate({ inputRange: [0, distance], outputRange: opacity, extrapolate: 'clamp' }) },
        ]}
      >
        <PageTop
          title={title}
          titleStyle={{ color }}
          bgColor={bgColor}
          rightView={
            <Touch label="分享" style={styles.share} onPress={onShare}>
              <Icon name="share-2" color={color} />
            </Touch>
          }
        />
      </Animated.View>
    ));

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, right: 0, left: 0 },
  share: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'flex-end', justifyContent: 'center' },
});
