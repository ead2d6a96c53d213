import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useOverflow } from '@/ui/ReadMore';
import { colors, textStyles } from '@/ui/theme';

interface ExpandLineTextProps {
  /** The text. */
  children?: string | null;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
  /** The style of the links. */
  expandTextStyle?: StyleProp<TextStyle>;
}

/** A text cut to a few lines, with a link at its end that unfolds it. */
export const ExpandLineText = (props: ExpandLineTextProps) => <CutText key={props.children} {...props} />;

function CutText({ children, numberOfLines = 1, style, expandTextStyle }: ExpandLineTextProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { isLong, measureCut, measureWhole } = useOverflow();
  const text = children?.trim();
  const link = (title: string) => (
    <Text accessibilityRole="button" style={[styles.link, expandTextStyle]} onPress={() => setIsOpen(!isOpen)}>
      {title}
    </Text>
  );
  return (
    <View style={styles.row}>
      <Text
        style={[styles.text, style]}
        numberOfLines={isOpen ? undefined : numberOfLines}
        onLayout={isOpen ? undefined : measureCut}
      >
        {text}
        {isLong && isOpen && link(' 收起')}
      </Text>
      {isLong && !isOpen && link('展开')}
      <Text aria-hidden style={[styles.text, style, styles.hidden]} onLayout={measureWhole}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  text: { ...textStyles.value, flexShrink: 1, lineHeight: scaleSizeW(34) },
  hidden: { position: 'absolute', top: 0, right: 0, left: 0, opacity: 0, pointerEvents: 'none' },
  link: { flexShrink: 0, color: colors.accent, fontSize: scaleSizeW(28), lineHeight: scaleSizeW(34) },
});
