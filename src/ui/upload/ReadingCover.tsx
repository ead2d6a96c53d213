import { useState, useSyncExternalStore } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { freeForms, isReading, subscribeReading } from '@/core/media/reading';
import { scaleSizeW } from '@/core/screen';
import { Load } from '../page/Load';
import { Touch } from '../Touch';
import { colors } from '../theme';

/**
 * Takes the taps on a page or a window while chosen photos are read for it, but not on a question that opens meanwhile.
 * Photos from the cloud may take minutes, and an iPhone that couldn't open its album never tells: the user may go on.
 */
export function ReadingCover() {
  const isOn = useSyncExternalStore(subscribeReading, isReading, isReading);
  const [isOlder, setIsOlder] = useState(isOn);
  if (isOlder && !isOn) setIsOlder(false);
  if (!isOn || isOlder) return null;
  return (
    <View style={styles.cover}>
      <Load />
      {Platform.OS !== 'web' && (
        <Touch style={styles.button} onPress={freeForms}>
          <Text style={styles.text}>不再等待</Text>
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // With an order of its own, the spinner stays below a question that an iPhone draws in the same window.
  cover: { ...StyleSheet.absoluteFill, zIndex: 0, pointerEvents: 'box-none' },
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
