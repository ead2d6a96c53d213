import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from './theme';

interface ReadMoreProps {
  /** The text. */
  children: string;
  numberOfLines: number;
  /** In points. */
  width?: number;
  textStyle?: StyleProp<TextStyle>;
}

/** Tells whether a text is longer than it may be, from the heights of a cut copy and of a whole one that is hidden. */
export function useOverflow() {
  const [cut, setCut] = useState(0);
  const [whole, setWhole] = useState(0);
  const read = (set: (height: number) => void) => (event: LayoutChangeEvent) => set(event.nativeEvent.layout.height);
  return { isLong: cut > 0 && whole > cut + 1, measureCut: read(setCut), measureWhole: read(setWhole) };
}

/** A text cut to a few lines, with a way to read the rest. */
export const ReadMore = (props: ReadMoreProps) => <CutText key={props.children} {...props} />;
export { ReadMore as CollapsibleText };

function CutText({ children, numberOfLines, width, textStyle }: ReadMoreProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { isLong, measureCut, measureWhole } = useOverflow();
  const style = [styles.text, textStyle];
  return (
    <View style={{ width }}>
      <Text style={style} numberOfLines={isOpen ? undefined : numberOfLines} onLayout={isOpen ? undefined : measureCut}>
        {children}
      </Text>
      <Text aria-hidden style={[style, styles.hidden]} onLayout={measureWhole}>
        {children}
      </Text>
      {isLong && (
        <Text accessibilityRole="button" style={[style, styles.link]} onPress={() => setIsOpen(!isOpen)}>
          {isOpen ? '收起' : '展开'}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { ...textStyles.value, lineHeight: scaleSizeW(40) },
  hidden: { position: 'absolute', right: 0, left: 0, opacity: 0, pointerEvents: 'none' },
  link: { alignSelf: 'flex-start', paddingRight: scaleSizeW(40), color: colors.accent },
});
