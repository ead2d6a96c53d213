import type { ComponentRef, ReactNode, Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { FormBar } from '@/erp/common/form/FormParts';
import { Caption, cardStyles, GoodsBlock, Sum } from '@/erp/common/list/cardParts';
import { Input } from '@/ui/form/Input';
import { Stepper } from '@/ui/form/Stepper';

import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { TypeTag } from './cards';
import type { PickedRow } from './stock';

interface InputBoxProps {
  label: string;
  /** Tells it from the boxes of other rows. */
  name?: string;
  value: string;
  /** Whole yuan, seven digits at most. */
  isWhole?: boolean;
  onChangeText: (text: string) => void;
  onBlur?: () => void;
}

/** A field for an amount on a goods row; its form decides what of the typed text stays. */
export const InputBox = ({ label, name = '', isWhole, ...field }: InputBoxProps) => (
  <View style={cardStyles.line}>
    <Text style={textStyles.label}>{label} ¥</Text>
    <Input
      {...field}
      accessibilityLabel={`${name}${label}`}
      placeholder="请输入"
      keyboardType={isWhole ? 'number-pad' : 'decimal-pad'}
      maxLength={isWhole ? 7 : 10}
      style={styles.amount}
    />
  </View>
);

export const RowError = ({ text }: { text?: string }) =>
  text ? (
    <Text numberOfLines={2} style={styles.error}>
      {text}
    </Text>
  ) : null;

interface FormRowProps {
  ref?: Ref<ComponentRef<typeof View>>;
  goods: ErpGoodsRecord & { error?: string };
  /** The line about its warehouse. */
  place: string;
  /** At the end of the first line. */
  note?: string;
  onTapDel?: () => void;
  children?: ReactNode;
}

/** A goods item on a form; its fields are the children. */
export const FormGoodsRow = ({ ref, goods, place, note, onTapDel, children }: FormRowProps) => (
  <View ref={ref} style={styles.row}>
    <View style={cardStyles.foot}>
      <Caption>编码：{goods.stock_code}</Caption>
      <View style={cardStyles.end}>
        {note && <Caption>{note}</Caption>}
        {onTapDel && (
          <Touch label={`移除${goods.stock_code}`} hitSlop={scaleSizeW(22)} onPress={onTapDel}>
            <Icon name="circle-x" size={36} color={colors.caption} />
          </Touch>
        )}
      </View>
    </View>
    <GoodsBlock pictures={goods.front_pic} title={goods.goods_title}>
      <View style={cardStyles.line}>
        <TypeTag type={goods.goods_type} />
        <Caption>{place}</Caption>
      </View>
    </GoodsBlock>
    {children}
    <RowError text={goods.error} />
  </View>
);

interface AmountRowProps extends Pick<FormRowProps, 'ref' | 'onTapDel'> {
  item: PickedRow;
  /** Left out, with `onTapDel`: the quantity is fixed. */
  onStep?: (step: number) => void;
  /** Beside the quantity. */
  price?: ReactNode;
  /** Its `InputBox`es. */
  children?: ReactNode;
}

/** A goods item from one warehouse with its quantity and amounts: the row of the lock form and the return form. */
export function AmountRow({ item, onStep, price, children, ...row }: AmountRowProps) {
  const [stock] = item.goods_warehouse_stocks;
  const place = onStep ? `${stock.warehouse_name ?? ''} · 可售 ${stock.available_stock_num}` : stock.warehouse_name;
  return (
    <FormGoodsRow goods={item} place={place} {...row}>
      <View style={cardStyles.line}>
        {price}
        <View style={cardStyles.end}>
          {onStep ? (
            <Stepper
              label="数量"
              value={item.goods_num}
              max={stock.available_stock_num}
              onChange={(next) => onStep(next - item.goods_num)}
              onLimit={(bound) => onStep(bound === 'min' ? -1 : 1)}
            />
          ) : (
            <Caption>数量：{item.goods_num}</Caption>
          )}
        </View>
      </View>
      {children && <View style={styles.amounts}>{children}</View>}
    </FormGoodsRow>
  );
}

interface GoodsSectionProps {
  title: string;
  hint: string;
  rows: ReactNode[];
  /** Left out: no goods can be added. */
  onAdd?: () => void;
}

/** The card of a form that holds its goods. */
export const GoodsSection = ({ title, hint, rows, onAdd }: GoodsSectionProps) => (
  <View style={cardStyles.card}>
    <View style={styles.heading}>
      <SectionTitle title={title} />
      <Text style={textStyles.caption}>{hint}</Text>
    </View>
    {rows.length > 0 ? rows : <EmptyUi3 msg="暂无商品信息" top={8} />}
    {onAdd && <MainButton kind="outlined" title="添加商品" onPress={onAdd} />}
  </View>
);

/** The end of a form: how many pieces, what they come to in fen, and "确定提交". */
export const TotalsBar = ({
  count,
  sums,
  onSubmit,
}: {
  count: number;
  sums: [label: string, fen: number][];
  onSubmit: () => unknown;
}) => (
  <FormBar>
    <View style={cardStyles.line}>
      <Text style={textStyles.value}>共{count}件</Text>
      <View style={styles.sums}>
        {sums.map(([label, fen]) => (
          <Caption key={label}>
            {label} <Sum fen={fen} sign="¥" size={28} />
          </Caption>
        ))}
      </View>
      <MainButton title="确定提交" style={styles.submit} onPress={onSubmit} />
    </View>
  </FormBar>
);

const styles = StyleSheet.create({
  amount: {
    ...textStyles.value,
    width: scaleSizeW(200),
    height: scaleSizeW(72),
    padding: 0,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlign: 'center',
  },
  error: { ...textStyles.caption, color: colors.danger, textAlign: 'right' },
  row: { gap: scaleSizeW(20) },
  amounts: { alignItems: 'flex-end', gap: scaleSizeW(16) },
  heading: { gap: scaleSizeW(6) },
  sums: { flex: 1, alignItems: 'flex-end' },
  submit: { width: scaleSizeW(240) },
});
