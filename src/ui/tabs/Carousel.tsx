/*
 * Lays notices end to end in a `Marquee` that moves even when they would fit, at one speed
 * whatever their length: the pass time follows from the measured length, so 1200 points at 60 a
 * second take 20,000 ms.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Marquee } from './Marquee';

interface CarouselProps {
  textList: { label: string; value: string }[];
  textStyle?: StyleProp<TextStyle>;
}

const width = scaleSizeW(678);
const pointsPerSecond = 60;

/** Short notices that run across a strip, one after the other. */
export const Carousel = ({ textList, textStyle }: CarouselProps) => (
  <Marquee always width={width} duration={(length) => (length / pointsPerSecond) * 1000} style={styles.strip}>
    {textList.map(({ label, value }) => (
      <Text key={label} numberOfLines={1} style={[styles.text, textStyle]}>
        {value}
      </Text>
    ))}
  </Marquee>
);

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  text: { minWidth: width, paddingRight: 40, color: '#2B66CA', fontSize: 12, lineHeight: 18 },
});
