import { useState } from 'react';
import { Animated, type EasingFunction, Platform } from 'react-native';

export const useMotion = (start: number) => useState(() => new Animated.Value(start))[0];

/** Brings `value` to `toValue`, on the phone's drawing thread; a browser has none of that kind. */
export const glide = (value: Animated.Value, toValue: number, duration: number, easing?: EasingFunction) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: Platform.OS !== 'web' });
