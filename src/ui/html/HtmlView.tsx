import { Fragment, type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { withoutInvitation } from '@/core/links/addresses';
import { openLink } from '@/core/links/openLink';
import { getSize } from '@/core/media/size';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { RemoteImage } from '../image/RemoteImage';
import { colors } from '../theme';
import { type Block, blockTags, type Run, readHtml } from './readHtml';

type Stylesheet = Record<string, StyleProp<TextStyle>>;

interface HtmlViewProps {
  value: string;
  /** Text styles by the names of tags. */
  stylesheet?: Stylesheet;
  /** Its `numberOfLines` limits each paragraph by itself. */
  nodeComponentProps?: { numberOfLines?: number };
  textComponentProps?: { style?: StyleProp<TextStyle> };
}

/**
 * A picture in the text. It keeps a square free until its size is known, as most pictures of goods are square, and
 * takes no room when it can't be loaded.
 */
function HtmlPicture({ src, width }: { src: string; width: `${number}%` }) {
  const [ratio, setRatio] = useState<number | null>();
  useEffect(() => {
    getSize(src).then(
      (size) => setRatio(size.width / size.height),
      () => setRatio(null),
    );
  }, [src]);
  if (ratio === null) return null;
  const style = [styles.picture, { width, aspectRatio: ratio ?? 1 }];
  return ratio ? <RemoteImage url={src} style={style} /> : <View style={style} />;
}

/** Draws HTML as texts and pictures of the phone. Nothing in it can run, and its links open web pages only. */
export function HtmlView({ value, stylesheet = {}, nodeComponentProps, textComponentProps }: HtmlViewProps) {
  const page = usePage();
  const stylesOf = (tags: string[]) => tags.flatMap((tag) => [usual[tag], stylesheet[tag]]);

  const drawRun = ({ text, tags, href }: Run, index: number) => (
    <Text
      key={index}
      style={stylesOf(tags.filter((tag) => !blockTags.has(tag)))}
      {...(href && { accessibilityRole: 'link', onPress: () => openLink(page, withoutInvitation(href)) })}
    >
      {text}
    </Text>
  );

  const drawText = ({ runs, tags, marker, depth }: Extract<Block, { kind: 'text' }>) => {
    const own = StyleSheet.flatten<StyleProp<TextStyle>>([
      styles.text,
      textComponentProps?.style,
      stylesOf(tags),
    ]) as TextStyle;
    const style = [{ lineHeight: Number(own.fontSize) * 1.6 }, own];
    if (runs.length === 0) return <Text style={[style, stylesheet.br]}> </Text>;
    const text = (
      <Text {...nodeComponentProps} style={[style, depth > 0 && styles.item]}>
        {runs.map(drawRun)}
      </Text>
    );
    if (depth === 0) return text;
    return (
      <View style={[styles.row, { paddingLeft: (depth - 1) * indent }]}>
        <Text style={[style, styles.marker]}>{marker}</Text>
        {text}
      </View>
    );
  };

  const draw = (block: Block): ReactNode => {
    if (block.kind === 'text') return drawText(block);
    if (block.kind === 'picture') return <HtmlPicture {...block} />;
    return (
      <View style={styles.row}>
        {block.blocks.map((part, index) => (
          <View key={index} style={{ flexShrink: 1, flexBasis: part.kind === 'picture' ? part.width : '100%' }}>
            {draw(part.kind === 'picture' ? { ...part, width: '100%' } : part)}
          </View>
        ))}
      </View>
    );
  };

  return (
    <View>
      {readHtml(value).map((block, index) => (
        <Fragment key={index}>{draw(block)}</Fragment>
      ))}
    </View>
  );
}

const indent = scaleSizeW(40);
const title = (size: number): TextStyle => ({
  marginBottom: scaleSizeW(16),
  fontSize: scaleSizeW(size),
  fontWeight: 'bold',
});

/** The look of tags that a stylesheet leaves open. */
const usual: Stylesheet = {
  p: { marginBottom: scaleSizeW(16) },
  h1: title(40),
  h2: title(36),
  h3: title(32),
  h4: title(28),
  h5: title(28),
  h6: title(28),
  th: { fontWeight: 'bold' },
  b: { fontWeight: 'bold' },
  strong: { fontWeight: 'bold' },
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  ins: { textDecorationLine: 'underline' },
  s: { textDecorationLine: 'line-through' },
  del: { textDecorationLine: 'line-through' },
  strike: { textDecorationLine: 'line-through' },
  a: { color: colors.accent },
};

const styles = StyleSheet.create({
  text: { fontSize: scaleSizeW(28), color: '#333333' },
  picture: { marginBottom: scaleSizeW(16) },
  row: { flexDirection: 'row' },
  marker: { width: indent },
  item: { flex: 1 },
});
