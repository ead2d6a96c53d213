import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type Amount, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { copyText } from '@/ui/share/link';
import { card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { ErpUtil } from '../codes/ErpUtil';
import { GoodsNumView } from './GoodsNumView';

/** The pieces that the cards of the workbench's lists are stacked from. */

interface CopyMarkProps {
  text?: string;
  label?: string;
  successToast?: string;
  /** "imagebutton" in a card that is a button itself, which can't hold another. */
  accessibilityRole?: 'imagebutton';
}

export const CopyMark = ({ text, label = `复制${text}`, successToast = '复制成功', ...role }: CopyMarkProps) =>
  text ? (
    <Touch {...role} label={label} hitSlop={scaleSizeW(26)} onPress={() => copyText(text, successToast)}>
      <Icon name="copy" size={28} color={colors.caption} />
    </Touch>
  ) : null;

/** A card that opens something and has buttons of its own, which a button can't hold. */
export const OpeningCard = (props: { onPress: () => void; children: ReactNode }) => (
  <Touch {...props} accessible={false} accessibilityRole="none" style={cardStyles.card} />
);

interface NumberLineProps {
  label: string;
  number?: string;
  successToast?: string;
  /** At the right end. */
  children?: ReactNode;
}

/** A code or the number of a note, to copy. It stays whole: what has no room beside it goes below. */
export const NumberLine = ({ label, number, successToast, children }: NumberLineProps) => (
  <View style={[cardStyles.line, styles.wraps]}>
    <Text numberOfLines={1} style={cardStyles.caption}>
      {label}
      <Text style={styles.number}>{number}</Text>
    </Text>
    <CopyMark text={number} successToast={successToast} />
    <View style={[cardStyles.end, styles.fits]}>{children}</View>
  </View>
);

interface GoodsBlockProps {
  /** Addresses joined by commas; the first is shown. */
  pictures?: string;
  title?: string;
  num?: number;
  /** The side of the picture, in design units. */
  side?: number;
  /** Over the picture. */
  badge?: ReactNode;
  /** Lines under the title. */
  children?: ReactNode;
}

export function GoodsBlock({ pictures, title, num, side = 148, badge, children }: GoodsBlockProps) {
  const url = ErpUtil.getFontImage({ front_pic: pictures });
  return (
    <View style={styles.goods}>
      <View style={[styles.picture, { width: scaleSizeW(side), height: scaleSizeW(side) }]}>
        <ImagePre key={url} url={url} style={StyleSheet.absoluteFill} />
        {badge}
      </View>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          {num !== undefined && <GoodsNumView num={num} />}
        </View>
        {children}
      </View>
    </View>
  );
}

/** One grey line, cut when it is too long. */
export const Caption = ({ children }: { children: ReactNode }) => (
  <Text numberOfLines={1} style={cardStyles.caption}>
    {children}
  </Text>
);

interface SumProps {
  fen: Amount;
  sign?: '¥' | '￥';
  size?: number;
  kind?: 'plain';
}

/** An amount without trailing zeros; a missing one is 0. */
export const Sum = ({ fen, sign = '￥', ...look }: SumProps) => (
  <Price {...look} fen={fen ?? 0} sign={sign} format={formatPrice} />
);

export const cardStyles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  line: { ...row, gap: scaleSizeW(12) },
  end: { ...row, gap: scaleSizeW(12), marginLeft: 'auto' },
  /** A last line, under a rule. */
  foot: {
    ...row,
    gap: scaleSizeW(16),
    paddingTop: scaleSizeW(20),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  caption: { ...textStyles.caption, flexShrink: 1 },
  total: { color: colors.text, fontSize: scaleSizeW(26), fontWeight: '600', textAlign: 'right' },
  /** The content of a scrolling page of cards. */
  page: { paddingBottom: scaleSizeW(48) },
});

const styles = StyleSheet.create({
  wraps: { flexWrap: 'wrap' },
  fits: { flexShrink: 1 },
  number: { color: colors.text },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { overflow: 'hidden', borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(8) },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: scaleSizeW(12) },
  title: { ...textStyles.value, flex: 1, fontWeight: '500' },
});
