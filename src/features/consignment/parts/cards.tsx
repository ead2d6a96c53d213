/*
 * Draws the cards, stamps, price lines and tags of the consignment lists. ConsignedCard and
 * OrderCard build their content first and then pick the frame: one that opens on a tap when
 * `onPress` is given, a plain view otherwise. Nothing here holds state, so what is chosen or typed
 * lives with the caller. PriceField spreads the caller's props after its placeholder and length
 * limit but before its styles, so the first two can be replaced and the styles can't.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type Amount, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Caption, cardStyles, GoodsBlock, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { CheckMark } from '@/ui/form/CheckMark';
import { CustomInput } from '@/ui/form/CustomInput';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag, type Tone } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { returnTabs } from '../rules';
import { consignedStatus, returnStatus } from '../types';

/**
 * The order counts: Stamp reads the text first and the color second, and as both are strings the
 * type check doesn't notice a swap.
 */
export type StampLook = [text: string, color: string];

/** The stamps of consigned goods, by state. */
export const goodsStatusIcon: Record<number, StampLook> = {
  [consignedStatus.locked]: ['锁单中', colors.warning],
  [consignedStatus.sold]: ['已售出', colors.danger],
  [consignedStatus.settled]: ['已结款', colors.success],
  [consignedStatus.returned]: ['已退回', colors.caption],
};

/**
 * One color serves both the ring and the text. The ring is a circle because its radius, 54, is
 * half of its side, 108.
 */
export const Stamp = ({ look: [text, color] }: { look: StampLook }) => (
  <View style={[styles.stamp, { borderColor: color }]}>
    <Text style={[styles.stampText, { color }]}>{text}</Text>
  </View>
);

interface ConsignedCardProps {
  /** Left out: the card has no line for a code. */
  label?: string;
  /**
   * Shown only together with `label`: without a label the code, its toast and `end` are all left
   * out.
   */
  code?: string;
  /** Said when the code has been copied. */
  successToast?: string;
  /** At the end of the code's line. */
  end?: ReactNode;
  /**
   * A missing record or an empty title is shown as '-'.
   */
  goods?: { front_pic?: string; goods_title?: string };
  stamp?: StampLook;
  /** Given while rows are being chosen. */
  isChosen?: boolean;
  /** Under the title. */
  children: ReactNode;
  onPress?: () => void;
}

/** A goods item of an order, a return or a transfer. */
export function ConsignedCard({
  label,
  code,
  successToast,
  end,
  goods,
  stamp,
  isChosen,
  children,
  onPress,
}: ConsignedCardProps) {
  // `isChosen` is compared with undefined and not tested for truth: false must still draw an empty
  // check mark, and only leaving it out hides the mark.
  const content = (
    <View style={layout.row}>
      {isChosen !== undefined && <CheckMark isChecked={isChosen} />}
      <View style={styles.body}>
        {label !== undefined && (
          <NumberLine label={label} number={code} successToast={successToast}>
            {end}
          </NumberLine>
        )}
        <View style={layout.row}>
          <View style={styles.body}>
            <GoodsBlock pictures={goods?.front_pic} title={goods?.goods_title || '-'}>
              {children}
            </GoodsBlock>
          </View>
          {stamp && <Stamp look={stamp} />}
        </View>
      </View>
    </View>
  );
  return onPress ? (
    <OpeningCard onPress={onPress}>{content}</OpeningCard>
  ) : (
    <View style={cardStyles.card}>{content}</View>
  );
}

interface PriceLineProps {
  label?: string;
  /**
   * In fen; null or undefined is drawn as 0.
   */
  fen: Amount;
  /** Without thousands separators. */
  isPlain?: boolean;
  sign?: '¥' | '￥';
  /** At the right. */
  note?: string;
}

/**
 * `isPlain` swaps the formatter for String, which adds no separators to the value it is given. The
 * row may wrap, so beside a long price the note moves to the next line.
 */
export const PriceLine = ({ label = '结算价：', fen, isPlain, sign, note = '数量：1' }: PriceLineProps) => (
  <View style={styles.spread}>
    <Text style={textStyles.caption}>
      {label}
      <Price fen={fen ?? 0} size={28} sign={sign} format={isPlain ? String : formatPrice} />
    </Text>
    <Text style={textStyles.caption}>{note}</Text>
  </View>
);

/** A settlement price to type, in yuan. */
export const PriceField = (field: ComponentProps<typeof CustomInput>) => (
  <View style={cardStyles.line}>
    <Text style={textStyles.caption}>结算价：</Text>
    <View style={styles.field}>
      <Text style={styles.sign}>¥</Text>
      <CustomInput
        placeholder="输入结算价"
        maxLength={8}
        {...field}
        containerStyle={styles.grow}
        style={[styles.input, !field.value && textStyles.hint]}
      />
    </View>
  </View>
);

export const RemoveLink = ({ onPress }: { onPress: () => void }) => (
  <Touch hitSlop={scaleSizeW(24)} onPress={onPress}>
    <Text style={styles.remove}>移除</Text>
  </Touch>
);

/**
 * The status is the index: 0 accent, 1 warning, 2 success, 3 grey. A tone put in between shifts
 * the states after it.
 */
const orderTones: Tone[] = ['accent', 'warning', 'success', 'grey'];
/**
 * A status outside the list, such as 4 or -1, finds undefined and falls back to grey.
 */
export const orderTone = (status: number) => orderTones[status] ?? 'grey';

/**
 * Finds the name by position and not by the tab's `status`. This works because each entry of
 * `returnTabs` stands at the index equal to its status: 1 gives 待发货. Reordering those tabs would
 * mislabel the tags.
 */
export const ReturnTag = ({ status }: { status: number }) => (
  <Tag text={returnTabs[status]?.name} tone={status === returnStatus.shipped ? 'grey' : 'accent'} />
);

interface OrderCardProps {
  title?: string;
  state: ReactNode;
  figures: ComponentProps<typeof FigureRow>['figures'];
  /** At the left of the last line, which is left out with it. */
  note?: string;
  /** At the right of that line. */
  children?: ReactNode;
  onPress?: () => void;
}

/** An order or a return: its state, its figures, and what can be done with it. */
export function OrderCard({ title, state, figures, note, children, onPress }: OrderCardProps) {
  // An empty note still keeps the last line; only undefined drops it, and the children go with it.
  // Buttons passed without a note are therefore not drawn.
  const content = (
    <>
      <View style={cardStyles.line}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {state}
      </View>
      <FigureRow figures={figures} />
      {note !== undefined && (
        <View style={cardStyles.line}>
          <Caption>{note}</Caption>
          <View style={cardStyles.end}>{children}</View>
        </View>
      )}
    </>
  );
  return onPress ? (
    <OpeningCard onPress={onPress}>{content}</OpeningCard>
  ) : (
    <View style={cardStyles.card}>{content}</View>
  );
}

const styles = StyleSheet.create({
  spread: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'space-between' },
  body: { flex: 1, gap: scaleSizeW(20) },
  grow: { flex: 1 },
  title: { ...textStyles.value, flex: 1, fontWeight: 'bold' },
  stamp: {
    width: scaleSizeW(108),
    height: scaleSizeW(108),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scaleSizeW(3),
    borderRadius: scaleSizeW(54),
    transform: [{ rotate: '-18deg' }],
  },
  stampText: { fontSize: scaleSizeW(24), fontWeight: 'bold', textAlign: 'center' },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(16),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  sign: { ...textStyles.caption, color: colors.price },
  input: { ...textStyles.value, height: scaleSizeW(64), color: colors.price, fontWeight: 'bold' },
  remove: { ...textStyles.caption, color: colors.danger },
});
