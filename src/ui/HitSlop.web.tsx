import { View } from 'react-native';

/** A browser knows no `hitSlop`: an unseen child that juts out takes the taps around its parent. */
export function HitSlop({ by }: { by: number }) {
  // Measured from within the parent's border.
  const edge = -by - 1;
  return <View style={{ position: 'absolute', top: edge, right: edge, bottom: edge, left: edge }} />;
}
