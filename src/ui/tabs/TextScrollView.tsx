import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Marquee } from './Marquee';

interface TextScrollViewProps {
  text: string;
  /** Its `width` is the visible width. */
  style: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A text that slides when it is too long for its box. */
export const TextScrollView = ({ text, style, textStyle }: TextScrollViewProps) => (
  <Marquee
    key={text}
    width={Number(StyleSheet.flatten(style)?.width)}
    duration={() => 5000}
    pause={500}
    style={[styles.box, style]}
  >
    <Text numberOfLines={1} style={textStyle}>
      {text}
    </Text>
  </Marquee>
);

export default TextScrollView;

const styles = StyleSheet.create({ box: { flexGrow: 0 } });
