import { View } from 'react-native';

/** A browser knows no `hitSlop`: an unseen child that juts out takes the taps around its parent. */
export function HitSlop({ by }: { by: number }) {
  // An absolute position is measured from within the parent's border, which is 1 wide at most.
  const edge = -by - 1;
  return <View style={{ position: 'absolute', top: edge, right: edge, bottom: edge, left: edge }} />;
}
