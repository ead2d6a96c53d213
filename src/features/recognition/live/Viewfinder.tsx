import { maxBy } from 'es-toolkit/array/maxBy';
import { useEffect } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';
import { type Cycle, guidanceTexts } from './cycle';
import { frame } from './useCycle';

/** Darkens the picture around the frame, marks what the detector sees and says what to do; `hint` while all is well. */
export function Viewfinder({ cycle, hint }: { cycle: Cycle; hint: string }) {
  const box = maxBy(cycle.metaData, ({ confidence }) => confidence)?.drawBox;
  const text = cycle.guidance ? guidanceTexts[cycle.guidance] : cycle.phase !== 'held' && hint;
  return (
    <View style={styles.layer}>
      <View style={styles.shade} />
      <View style={[styles.frame, cycle.guidance === 'noObject' && styles.empty]}>
        {corners.map((corner) => (
          <View key={Object.keys(corner).join()} style={[styles.corner, corner]} />
        ))}
        {cycle.phase === 'scanning' && <ScanLine />}
      </View>
      {box && <View style={[styles.box, { left: box.x, top: box.y, width: box.width, height: box.height }]} />}
      {text ? (
        <Text accessibilityLiveRegion="polite" style={styles.guidance}>
          {text}
        </Text>
      ) : null}
    </View>
  );
}

function ScanLine() {
  const offset = useMotion(0);
  useEffect(() => {
    const sweep = glide(offset, frame.height, 2000);
    sweep.start();
    return sweep.stop;
  }, [offset]);
  return <Animated.View style={[styles.line, { transform: [{ translateY: offset }] }]} />;
}

const edge = scaleSizeW(6);
const corners = [
  { top: -edge, left: -edge, borderTopWidth: edge, borderLeftWidth: edge },
  { top: -edge, right: -edge, borderTopWidth: edge, borderRightWidth: edge },
  { bottom: -edge, left: -edge, borderBottomWidth: edge, borderLeftWidth: edge },
  { bottom: -edge, right: -edge, borderBottomWidth: edge, borderRightWidth: edge },
];

/** The shade reaches beyond every screen. */
const reach = scaleSizeW(1200);

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, overflow: 'hidden', alignItems: 'center', pointerEvents: 'none' },
  shade: {
    position: 'absolute',
    left: frame.x - reach,
    top: frame.y - reach,
    width: frame.width + 2 * reach,
    height: frame.height + 2 * reach,
    borderWidth: reach,
    borderColor: 'rgba(0,0,0,0.73)',
  },
  frame: { position: 'absolute', left: frame.x, top: frame.y, width: frame.width, height: frame.height },
  empty: {
    outlineWidth: scaleSizeW(4),
    outlineStyle: 'solid',
    outlineColor: colors.danger,
    outlineOffset: -scaleSizeW(24),
  },
  corner: { position: 'absolute', width: scaleSizeW(64), height: scaleSizeW(64), borderColor: colors.inverse },
  line: {
    height: scaleSizeW(4),
    backgroundColor: colors.accent,
    boxShadow: `0 0 ${scaleSizeW(24)}px ${colors.accent}`,
  },
  box: { position: 'absolute', borderWidth: scaleSizeW(4), borderColor: '#00D80E' },
  // Below the frame a small phone has room for the shutter only.
  guidance: {
    marginTop: frame.y - scaleSizeW(76),
    paddingVertical: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(24),
    overflow: 'hidden',
    borderRadius: scaleSizeW(30),
    backgroundColor: 'rgba(255,255,255,0.16)',
    color: colors.inverse,
    fontSize: scaleSizeW(24),
  },
});
