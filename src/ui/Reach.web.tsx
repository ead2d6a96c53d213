import { View } from 'react-native';

/** A browser knows no `hitSlop`: an unseen child that juts out takes the taps around its parent. */
export const Reach = ({ by }: { by: number }) => (
  <View style={{ position: 'absolute', top: -by, right: -by, bottom: -by, left: -by }} />
);
