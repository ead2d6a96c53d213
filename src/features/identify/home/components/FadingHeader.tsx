import { Animated, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageTop } from '@/ui/PageTop';
import { Touch } from '@/ui/Touch';

interface FadingHeaderProps {
  /** How far the page has scrolled, in points. */
  offset: Animated.Value;
  isScrolled: boolean;
  title: string;
  onShare: () => void;
}

const looks = [
  { color: '#ffffff', bgColor: 'transparent', opacity: [1, 0] },
  { color: '#333333', bgColor: '#ffffff', opacity: [0, 1] },
];

/** White on the page's picture, and an ordinary header as soon as the page scrolls. */
export const FadingHeader = ({ offset, isScrolled, title, onShare }: FadingHeaderProps) =>
  looks.map(({ color, bgColor, opacity }, index) => {
    const isShown = isScrolled === (index === 1);
    return (
      <Animated.View
        key={color}
        aria-hidden={!isShown}
        style={[
          styles.header,
          { pointerEvents: isShown ? 'auto' : 'none' },
          { opacity: offset.interpolate({ inputRange: [0, 30], outputRange: opacity, extrapolate: 'clamp' }) },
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
    );
  });

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, right: 0, left: 0 },
  share: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'flex-end', justifyContent: 'center' },
});
