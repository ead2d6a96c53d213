import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { isIOS, scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { RemoteImage } from '../image/RemoteImage';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { Window } from './Window';

export interface GuideStep {
  /** The picture that fills the screen. */
  url: string;
  /** Where its buttons stand, in design units from the upper right corner. */
  top: number;
  right: number;
}

interface GuideProps {
  /** By number, from 1 on. */
  guideList: Record<number, GuideStep>;
  /** Remembers that the user has seen it. */
  guideKey: string;
  /** In a window of its own; else a layer over the screen. */
  isModal?: boolean;
  onEnd?: () => void;
}

/** Explains a screen in a few pictures when it is first used. */
export function Guide({ guideList, guideKey, isModal = false, onEnd }: GuideProps) {
  const [visible, setVisible] = useState(false);
  const [current, setCurrent] = useState(1);
  const [loaded, setLoaded] = useState(false);
  const count = Object.keys(guideList).length;
  const isLast = current === count;
  const step = guideList[current];

  useAsyncEffect(async () => setVisible(!(await StorageUtil.get(guideKey))), []);

  const dismiss = () => {
    StorageUtil.save(guideKey, true);
    setVisible(false);
    onEnd?.();
  };
  const advance = () => {
    if (isLast) return dismiss();
    setLoaded(false);
    setCurrent(current + 1);
  };

  if (!step) return null;
  const content = (
    <Pressable accessible={false} focusable={false} style={styles.step} onPress={advance}>
      <RemoteImage
        key={step.url}
        url={step.url}
        label={`引导第${current}步`}
        style={StyleSheet.absoluteFill}
        onLoadEnd={() => setLoaded(true)}
      />
      {loaded && (
        <View
          style={[styles.buttons, { top: scaleSizeW(step.top + (isIOS() ? 76 : 22)), right: scaleSizeW(step.right) }]}
        >
          {!isLast && (
            <Touch style={styles.button} onPress={dismiss}>
              <Text style={styles.skip}>跳过引导</Text>
            </Touch>
          )}
          <Touch style={[styles.button, styles.next]} onPress={advance}>
            <Text style={styles.nextText}>{isLast ? '开始体验' : `下一步(${current}/${count})`}</Text>
          </Touch>
        </View>
      )}
    </Pressable>
  );
  if (isModal) return <Window visible={visible}>{content}</Window>;
  return visible && <View style={styles.layer}>{content}</View>;
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 1000 },
  step: { flex: 1 },
  buttons: { position: 'absolute', flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(32) },
  button: { height: scaleSizeW(80), justifyContent: 'center' },
  skip: { color: colors.inverse, fontSize: scaleSizeW(28), textDecorationLine: 'underline' },
  next: { paddingHorizontal: scaleSizeW(36), borderRadius: scaleSizeW(40), backgroundColor: colors.card },
  nextText: { color: colors.accent, fontSize: scaleSizeW(28), fontWeight: '600' },
});
