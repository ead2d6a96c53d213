import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { freeForms, isReading, subscribeReading } from '@/core/media/reading';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { holdTaps } from '@/host/holdTaps';
import { useTurnedOn } from '../dialog/useTurnedOn';
import { Load } from '../page/Load';
import { Touch } from '../Touch';
import { colors } from '../theme';

/**
 * Photos from the cloud may take minutes, and an iPhone that couldn't open its album never tells: who taps meanwhile may
 * go on without them.
 */
function Wait() {
  const [isImpatient, setIsImpatient] = useState(false);
  const goOn = () => {
    holdTaps();
    freeForms();
  };
  return (
    <Pressable accessible={false} style={styles.cover} onPress={() => OnceTap(() => setIsImpatient(true))}>
      <Load />
      {isImpatient && (
        <Touch style={styles.button} onPress={() => OnceTap(goOn)}>
          <Text style={styles.text}>不再等待</Text>
        </Touch>
      )}
    </Pressable>
  );
}

/** Takes the taps on a page or a window while chosen photos are read for it, but not on a question that opens meanwhile. */
export const ReadingCover = () => useTurnedOn(subscribeReading, isReading) && <Wait />;

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    // An iPhone's swipe back begins at the side.
    right: scaleSizeW(20),
    left: scaleSizeW(20),
    // With an order of its own, the spinner stays below a question that an iPhone draws in the same window.
    zIndex: 0,
  },
  button: {
    position: 'absolute',
    top: '50%',
    zIndex: 999999,
    alignSelf: 'center',
    height: scaleSizeW(80),
    justifyContent: 'center',
    marginTop: scaleSizeW(109),
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(14),
    backgroundColor: colors.text,
  },
  text: { color: colors.inverse, fontSize: scaleSizeW(28) },
});
