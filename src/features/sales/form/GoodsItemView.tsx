import { StyleSheet, Text, View } from 'react-native';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { GoodsBlock, Line, Note, OrderCard, WarehouseNote } from '@/erp/common/order/OrderBlocks';
import { GoodsTypeView } from '@/erp/common/pick/GoodsTags';
import { Input } from '@/ui/form/Input';
import { Stepper } from '@/ui/form/Stepper';

import { Icon } from '@/ui/Icon';
import { disabledLook } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type MoneyField, mostPieces, type SaleFormGoodsRow } from './rows';

interface GoodsItemViewProps {
  item: SaleFormGoodsRow;
  /** The row is that of an order or a lock: it stays, and so does its quantity. */
  is_edit: boolean;
  is_pre: boolean;
  is_show_cost: boolean;
  onStep: (step: 1 | -1) => void;
  onTapDel: () => void;
  onChangeMoney: (field: MoneyField, text: string) => void;
  onBlur: (field: MoneyField) => void;
}

/** A goods line of the sale form; the form changes it. */
export function GoodsItemView({ item, is_edit, is_pre, is_show_cost, onStep, ...on }: GoodsItemViewProps) {
  const box = (field: MoneyField, label: string, disabled = false) => (
    <InputBox
      label={label}
      value={item[field] ?? ''}
      disabled={disabled}
      onChangeText={(text) => on.onChangeMoney(field, text)}
      onBlur={() => on.onBlur(field)}
    />
  );
  const prices = is_pre ? { 定金: item.before_money } : { 同行价: item.peer_price, 零售价: item.retail_price };
  return (
    <OrderCard>
      <GoodsBlock
        goods={{ ...item, goods_stock_code: item.stock_code }}
        count={is_edit ? item.goods_num : undefined}
        aside={<GoodsTypeView goods_type={item.goods_type} />}
      >
        <Note
          text={Object.entries(prices)
            .map(([name, fen]) => `${name} ¥${formatPrice(fenToYuan(fen))}`)
            .join('   ')}
        />
      </GoodsBlock>
      <Line>
        <WarehouseNote
          text={`${item.goods_warehouse_stocks[0]?.warehouse_name ?? ''}${is_edit ? '' : `（可售${mostPieces(item)}）`}`}
        />
        {!is_edit && (
          <Line style={styles.controls}>
            <Stepper
              value={item.goods_num}
              max={mostPieces(item)}
              onChange={(next) => onStep(next > item.goods_num ? 1 : -1)}
              onLimit={(bound) => onStep(bound === 'max' ? 1 : -1)}
            />
            <Touch label="删除商品" hitSlop={scaleSizeW(22)} onPress={on.onTapDel}>
              <Icon name="trash" size={36} color={colors.caption} />
            </Touch>
          </Line>
        )}
      </Line>
      <Line>
        {box('order_reality_price', '成交价', is_pre || item.cant_update)}
        {is_pre && box('after_money', '尾款')}
        {is_show_cost && box('cost_price', '单件成本价')}
      </Line>
      {Boolean(item.error) && <Text style={styles.error}>{item.error}</Text>}
    </OrderCard>
  );
}

interface InputBoxProps {
  label: string;
  value: string;
  disabled: boolean;
  onChangeText: (text: string) => void;
  onBlur: () => void;
}

const InputBox = ({ label, disabled, ...field }: InputBoxProps) => (
  <View style={styles.column}>
    <View style={[styles.box, disabled && disabledLook]}>
      <Text style={styles.sign}>¥</Text>
      <Input
        {...field}
        accessibilityLabel={label}
        placeholder="请输入"
        keyboardType="decimal-pad"
        maxLength={10}
        readOnly={disabled}
        style={[styles.input, !field.value && textStyles.hint]}
      />
    </View>
    <Text style={styles.label}>{label}</Text>
  </View>
);

const styles = StyleSheet.create({
  controls: { gap: scaleSizeW(40) },
  error: { ...textStyles.caption, color: colors.danger },
  column: { flex: 1, gap: scaleSizeW(6) },
  box: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
  sign: {
    ...textStyles.caption,
    paddingHorizontal: scaleSizeW(14),
    borderRightWidth: 1,
    borderRightColor: colors.line,
  },
  input: {
    ...textStyles.value,
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    fontWeight: '600',
    textAlign: 'center',
  },
  label: { ...textStyles.caption, textAlign: 'center' },
});
