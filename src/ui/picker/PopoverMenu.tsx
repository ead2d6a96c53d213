import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '../dialog/Window';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface PopoverMenuProps {
  /** The text of the button. */
  title: string;
  /** In the place of the text, which then names the button. */
  icon?: ReactNode;
  entries: { title: string; onPress: () => void }[];
  /** In design units. */
  width?: number;
}

/** A button, mostly in a page header, with a small menu below it: `rightView={<PopoverMenu title="操作" … />}`. */
export function PopoverMenu({ title, icon, entries, width = 225 }: PopoverMenuProps) {
  const button = useRef<ComponentRef<typeof View>>(null);
  const screen = useWindowDimensions();
  const [isOpen, setIsOpen] = useState(false);
  const [corner, setCorner] = useState({ top: 0, right: 0 });

  const open = () => {
    setIsOpen(true);
    button.current?.measureInWindow((x, y, buttonWidth, height) =>
      setCorner({ top: y + height, right: Math.max(scaleSizeW(16), screen.width - x - buttonWidth) }),
    );
  };
  const choose = (onPress: () => void) => {
    setIsOpen(false);
    onPress();
  };
  return (
    <>
      <View ref={button} collapsable={false}>
        <Touch label={icon ? title : undefined} aria-expanded={isOpen} style={styles.button} onPress={open}>
          {icon ?? <Text style={styles.title}>{title}</Text>}
        </Touch>
      </View>
      <Window visible={isOpen} onRequestClose={() => setIsOpen(false)}>
        <Pressable testID="mask" focusable={false} style={StyleSheet.absoluteFill} onPress={() => setIsOpen(false)} />
        <View accessibilityRole="menu" style={[styles.menu, corner, { width: scaleSizeW(width) }]}>
          <View style={styles.tip} />
          {entries.map((entry, index) => (
            <Touch
              key={entry.title}
              accessibilityRole="menuitem"
              style={[styles.entry, index > 0 && styles.line]}
              onPress={() => choose(entry.onPress)}
            >
              <Text numberOfLines={1} style={styles.text}>
                {entry.title}
              </Text>
            </Touch>
          ))}
        </View>
      </Window>
    </>
  );
}

const styles = StyleSheet.create({
  button: { justifyContent: 'center', minHeight: scaleSizeW(80), paddingLeft: scaleSizeW(20) },
  title: { color: '#333333', fontSize: scaleSizeW(28) },
  menu: {
    position: 'absolute',
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.card,
    boxShadow: `0 ${scaleSizeW(8)}px ${scaleSizeW(40)}px rgba(17, 26, 52, 0.18)`,
  },
  tip: {
    position: 'absolute',
    top: -scaleSizeW(8),
    right: scaleSizeW(28),
    width: scaleSizeW(20),
    height: scaleSizeW(20),
    backgroundColor: colors.card,
    transform: [{ rotate: '45deg' }],
  },
  entry: { height: scaleSizeW(80), alignItems: 'center', justifyContent: 'center', paddingHorizontal: scaleSizeW(16) },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  text: textStyles.value,
});
