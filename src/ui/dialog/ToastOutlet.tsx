import { useEffect, useState, useSyncExternalStore } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW, setSpText } from '@/core/screen';
import { makeSubscribers } from '@/core/subscribers';
import { type Toast, ToastBox } from '@/core/toast';
import { glide, useMotion } from '../motion';
import { colors } from '../theme';
import { useToastPlace } from './toastRoom';

/** The app and each open window have an outlet; the one mounted last lies above the others and draws. */
const outlets: object[] = [];
const { redraw, subscribe } = makeSubscribers();

export function ToastOutlet() {
  const [self] = useState({});
  useEffect(() => {
    outlets.push(self);
    redraw();
    return () => {
      outlets.splice(outlets.indexOf(self), 1);
      redraw();
    };
  }, [self]);
  const isTopmost = useSyncExternalStore(subscribe, () => outlets.at(-1) === self);
  const toast = useSyncExternalStore(ToastBox.subscribe, () => ToastBox.toast);
  const place = useToastPlace(toast);
  return isTopmost && toast && place ? <Message key={toast.text} toast={{ ...toast, place }} /> : null;
}

function Message({ toast }: { toast: Toast }) {
  const opacity = useMotion(0);
  useEffect(() => {
    const fade = glide(opacity, 1, 150);
    fade.start();
    return fade.stop;
  }, [opacity]);

  const place = {
    centre: styles.centre,
    top: { paddingTop: scaleSizeW(toast.offset ?? 0) },
    bottom: styles.bottom,
  }[toast.place];
  return (
    <View style={[styles.layer, place]}>
      <Animated.View style={[styles.box, { opacity }]}>
        <Pressable accessibilityRole="alert" onPress={ToastBox.hide}>
          <Text style={toast.place === 'centre' ? styles.text : styles.largeText}>{toast.text}</Text>
        </Pressable>
      </Animated.View>
    </View>
  );
}

const text = { color: colors.inverse, textAlign: 'center' } as const;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 999999, alignItems: 'center', pointerEvents: 'box-none' },
  centre: { justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end', paddingBottom: 200 },
  box: {
    maxWidth: scaleSizeW(600),
    paddingHorizontal: scaleSizeW(20),
    paddingVertical: scaleSizeW(16),
    borderRadius: scaleSizeW(12),
    backgroundColor: 'rgba(0,0,0,0.8)',
    boxShadow: '0 2px 8px rgba(0,0,0,0.25)',
  },
  text: {
    ...text,
    marginHorizontal: 10,
    marginVertical: 4,
    fontSize: setSpText(24),
    lineHeight: setSpText(36),
    fontWeight: '600',
  },
  largeText: { ...text, marginHorizontal: 10, marginVertical: 4, fontSize: setSpText(28), lineHeight: setSpText(40) },
});
