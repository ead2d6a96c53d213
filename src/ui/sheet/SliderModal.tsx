import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SlidingPanel } from './SlidingPanel';

interface SliderModalProps {
  visible: boolean;
  /** Called at the end of every close, also when the owner closes it. */
  onRequestClose: () => void;
  /** Called by a tap beside the drawer, which then doesn't close it. */
  onMaskPress?: () => void;
  maskStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The drawer that slides in from the right edge. */
export const SliderModal = ({ contentStyle, ...props }: SliderModalProps) => (
  <SlidingPanel {...props} from="right" duration={300} style={[styles.drawer, contentStyle]} />
);

const styles = StyleSheet.create({ drawer: { width: scaleSizeW(672) } });
