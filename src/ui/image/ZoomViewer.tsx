import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import {
  GestureDetector,
  GestureHandlerRootView,
  useCompetingGestures,
  useExclusiveGestures,
  useLongPressGesture,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Icon } from '../Icon';
import { Spinner } from '../Spinner';
import { colors } from '../theme';
import { RemoteImage } from './RemoteImage';

export interface ZoomViewerProps {
  pictures: { url: string }[];
  start: number;
  onTap: () => void;
  onLongPress?: (url: string) => void;
}

const maxScale = 4;
const doubleTapScale = 2.5;
const quick = { duration: 200 };

const within = (value: number, limit: number) => {
  'worklet';
  return Math.min(limit, Math.max(-limit, value));
};

/** Pictures side by side: a swipe turns to the next, two fingers or a double tap enlarge. */
export default function ZoomViewer({ pictures, start, onTap, onLongPress }: ZoomViewerProps) {
  const { width, height } = useWindowDimensions();
  const last = Math.max(0, pictures.length - 1);
  const [index, setIndex] = useState(Math.min(start, last));
  const strip = useSharedValue(-index * width);
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);

  const stand = useEffectEvent(() => {
    strip.set(-index * width);
    scale.set(1);
    x.set(0);
    y.set(0);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a turned phone has pages of another width.
  useLayoutEffect(() => stand(), [width]);

  const zoom = (next: number, focalX: number, focalY: number) => {
    'worklet';
    const change = next / scale.get();
    const fromCentreX = focalX - width / 2;
    const fromCentreY = focalY - height / 2;
    scale.set(next);
    x.set(within(fromCentreX - (fromCentreX - x.get()) * change, (width * (next - 1)) / 2));
    y.set(within(fromCentreY - (fromCentreY - y.get()) * change, (height * (next - 1)) / 2));
  };

  const turnTo = (next: number) => {
    'worklet';
    strip.set(withTiming(-next * width, quick));
    if (next !== index) {
      scale.set(1);
      x.set(0);
      y.set(0);
      scheduleOnRN(setIndex, next);
    }
  };

  const pan = usePanGesture({
    maxPointers: 1,
    onUpdate: ({ changeX, changeY }) => {
      if (scale.get() === 1) {
        const isBeyondEnd = strip.get() > 0 || strip.get() < -last * width;
        strip.set(strip.get() + (isBeyondEnd ? changeX / 3 : changeX));
        return;
      }
      x.set(within(x.get() + changeX, (width * (scale.get() - 1)) / 2));
      y.set(within(y.get() + changeY, (height * (scale.get() - 1)) / 2));
    },
    onDeactivate: ({ velocityX }) => {
      if (scale.get() > 1) return;
      const moved = -strip.get() / width - index;
      const step = Math.abs(velocityX) > 500 ? -Math.sign(velocityX) : Math.round(moved);
      turnTo(Math.min(last, Math.max(0, index + Math.sign(step))));
    },
  });
  const pinch = usePinchGesture({
    onUpdate: ({ scaleChange, focalX, focalY }) =>
      zoom(Math.min(maxScale, Math.max(1, scale.get() * scaleChange)), focalX, focalY),
  });
  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    maxDelay: 250,
    onActivate: (event) => zoom(scale.get() > 1 ? 1 : doubleTapScale, event.x, event.y),
  });
  const tap = useTapGesture({ runOnJS: true, onActivate: onTap });
  const longPress = useLongPressGesture({
    runOnJS: true,
    onActivate: () => {
      const url = pictures[index]?.url;
      if (url) onLongPress?.(url);
    },
  });
  const gesture = useCompetingGestures(
    useSimultaneousGestures(pan, pinch),
    longPress,
    useExclusiveGestures(doubleTap, tap),
  );

  const stripStyle = useAnimatedStyle(() => ({ transform: [{ translateX: strip.get() }] }));
  const zoomStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));

  return (
    <GestureHandlerRootView style={styles.viewer}>
      <GestureDetector gesture={gesture}>
        {/* A long press may open something. In a browser the finger that ends it would also click that. */}
        <View style={styles.fill} onTouchEnd={(event) => event.cancelable && event.preventDefault()}>
          <Animated.View style={[styles.fill, stripStyle]}>
            {pictures.map(({ url }, place) => (
              <Animated.View
                key={place}
                style={[styles.page, { left: place * width, width, height }, place === index && zoomStyle]}
              >
                {Math.abs(place - index) <= 1 && (
                  <Photo
                    url={url}
                    label={`第${place + 1}张，共${pictures.length}张`}
                    scale={place === index ? scale : undefined}
                  />
                )}
              </Animated.View>
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
      {last > 0 && (
        <Text style={styles.count}>
          {index + 1}/{pictures.length}
        </Text>
      )}
    </GestureHandlerRootView>
  );
}

interface PhotoProps {
  url: string;
  label: string;
  /** Of the photo that is shown. */
  scale?: SharedValue<number>;
}

/** Phones keep no more pixels of a picture than its box has, so that of an enlarged one is larger than it looks. */
function Photo({ url, label, scale }: PhotoProps) {
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const [wasEnlarged, setWasEnlarged] = useState(false);
  useAnimatedReaction(
    () => scale !== undefined && scale.get() > 1,
    (isEnlarged, before) => {
      if (isEnlarged && !before) scheduleOnRN(setWasEnlarged, true);
    },
  );
  if (hasFailed) {
    return (
      <View accessible accessibilityLabel={`${label}，加载失败`} style={[StyleSheet.absoluteFill, styles.centre]}>
        <Icon name="image-off" size={120} color={colors.caption} />
      </View>
    );
  }
  return (
    <>
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.centre]}>
          <Spinner size={80} />
        </View>
      )}
      {/* An iPhone would count the pixels of a picture that is itself made smaller as it looks. */}
      <View collapsable={false} style={scale && wasEnlarged ? styles.sharp : StyleSheet.absoluteFill}>
        <RemoteImage
          url={url}
          label={label}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoadEnd={() => setIsLoading(false)}
          // Once it is there, a failure to get it sharper takes nothing away.
          onError={() => isLoading && setHasFailed(true)}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  viewer: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  fill: { flex: 1 },
  page: { position: 'absolute', top: 0 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  sharp: {
    position: 'absolute',
    top: `${50 - 50 * doubleTapScale}%`,
    left: `${50 - 50 * doubleTapScale}%`,
    width: `${100 * doubleTapScale}%`,
    height: `${100 * doubleTapScale}%`,
    transform: [{ scale: 1 / doubleTapScale }],
  },
  count: {
    position: 'absolute',
    bottom: 40,
    alignSelf: 'center',
    color: colors.inverse,
    fontSize: 14,
    pointerEvents: 'none',
  },
});
