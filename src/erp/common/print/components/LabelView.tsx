import JsBarcode from 'jsbarcode';
import { StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { scaleSizeW } from '@/core/screen';
import type { Label, LabelElement } from '@/host/printer';
import { QrCode } from '@/ui/image/QrCode';
import { colors } from '@/ui/theme';

/** Points for a dot of the printer: 8 dots are a millimetre, and 160 points an inch. A card of a small phone has less. */
const dot = Math.min(160 / 25.4 / 8, scaleSizeW(606) / 400);

/** The print begins this far from the edge of the paper, in dots. */
const margin = 12;

/** How high the printer draws the characters of its fonts, in dots. */
const fontHeights: Record<number, number> = { 55: 24, 4: 20, 2: 20 };

function Barcode({ text, barWidth, height }: Extract<LabelElement, { type: '2' }>) {
  const drawing: { encodings?: { data: string }[] } = {};
  JsBarcode(drawing, text, { format: 'CODE128' });
  const bars = drawing.encodings?.map(({ data }) => data).join('') ?? '';
  const path = [...bars.matchAll(/1+/g)].map(({ 0: bar, index }) => `M${index} 0h${bar.length}v1h-${bar.length}z`);
  return (
    <Svg
      width={bars.length * barWidth * dot}
      height={height * dot}
      viewBox={`0 0 ${bars.length} 1`}
      preserveAspectRatio="none"
    >
      <Path d={path.join('')} />
    </Svg>
  );
}

function Element({ element }: { element: LabelElement }) {
  if (element.type === '1') return <QrCode value={element.text} unit={element.unitWidth * dot} />;
  if (element.type === '2') return <Barcode {...element} />;
  const height = fontHeights[element.font] ?? 24;
  const lineHeight = (height + element.lineSpacing) * dot;
  // Only whole lines are printed, and the last one with the tails of its letters.
  const lines = Math.floor((element.maxHeight + element.lineSpacing) / (height + element.lineSpacing));
  const maxHeight = lineHeight * lines + 2 * dot;
  return (
    <View style={[styles.box, { width: element.maxWidth * dot, maxHeight }]}>
      <Text allowFontScaling={false} style={[styles.text, { fontSize: height * dot, lineHeight }]}>
        {element.text}
      </Text>
    </View>
  );
}

/** A label as it comes out of the printer, in its real size where the phone has room for that. */
export const LabelView = ({ elements, page }: Label) => (
  <View style={[styles.paper, { width: page.width * dot, height: page.height * dot }]}>
    {elements.map((element, index) => (
      <View key={index} style={[styles.place, { left: (element.x + margin) * dot, top: element.y * dot }]}>
        <Element element={element} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  paper: { overflow: 'hidden', borderRadius: 6, backgroundColor: colors.card },
  place: { position: 'absolute' },
  box: { overflow: 'hidden' },
  text: { color: '#000000' },
});
