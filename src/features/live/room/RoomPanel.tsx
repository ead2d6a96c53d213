import { createContext, type ReactNode, use, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { dark, darkText } from './dark';

/** Hears of each thing that holds the viewer in the room (1), and of its end (-1). */
export const HoldWatch = createContext<(change: 1 | -1) => void>(() => undefined);

/** While it is drawn, the pager can't be swiped to another room. */
export function RoomHold() {
  const tell = use(HoldWatch);
  useEffect(() => {
    tell(1);
    return () => tell(-1);
  }, [tell]);
  return null;
}

interface RoomPanelProps {
  title?: string;
  /** In design units. */
  height: number;
  /** The host judges the picture beside it, which therefore isn't dimmed. */
  isDark?: boolean;
  /** The picture over the upper edge; null stands for a person without one. */
  avatar?: string | null;
  onClose: () => void;
  children: ReactNode;
}

/** A panel at the bottom of the room; it lies in the page, so screens open above it. */
export function RoomPanel({ title, height, isDark, avatar, onClose, children }: RoomPanelProps) {
  const { bottom } = useInsets();
  const look = {
    height: scaleSizeW(height) + bottom,
    paddingBottom: bottom,
    backgroundColor: isDark ? dark.ground : colors.page,
  };
  return (
    <Overlay style={[styles.layer, isDark && styles.clear]} onClose={onClose}>
      <RoomHold />
      <View style={[styles.panel, look]}>
        {avatar !== undefined && (
          <View style={styles.ring}>
            <Avatar url={avatar} size={158} />
          </View>
        )}
        {title && <Text style={[styles.title, isDark && darkText.title]}>{title}</Text>}
        {children}
        <Touch label="关闭" style={styles.close} onPress={onClose}>
          <Icon name="x" color={colors.caption} />
        </Touch>
      </View>
    </Overlay>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end' },
  clear: { backgroundColor: 'transparent' },
  panel: { maxHeight: '88%', borderTopLeftRadius: scaleSizeW(40), borderTopRightRadius: scaleSizeW(40) },
  ring: {
    alignSelf: 'center',
    marginTop: scaleSizeW(-83),
    padding: scaleSizeW(4),
    borderRadius: scaleSizeW(83),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.title, paddingVertical: scaleSizeW(30), textAlign: 'center' },
  close: {
    ...centred,
    position: 'absolute',
    top: scaleSizeW(12),
    right: scaleSizeW(12),
    width: scaleSizeW(80),
    height: scaleSizeW(80),
  },
});
