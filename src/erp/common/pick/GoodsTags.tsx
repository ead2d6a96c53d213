import { StyleSheet, Text, View } from 'react-native';
import { goodsTypes, shelfStatus, stockStatus } from '@/core/codes/goods';
import { scaleSizeW } from '@/core/screen';
import { Path, Svg } from '@/ui/image/svg';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { goodsTypeArr } from '../goodsDetail/tables';

/** Whether a goods item was bought in or is on consignment; a pledge has no tag here. */
export function GoodsTypeView({ goods_type = goodsTypes.notSet }: { goods_type?: number }) {
  const type = goodsTypeArr[goods_type];
  return type ? <Tag text={type.name} tone={{ color: type.tx_color, ground: type.bg_color }} /> : null;
}

const states: Record<number, string> = {
  [stockStatus.locked]: '锁定',
  [stockStatus.soldOut]: '售罄',
  [stockStatus.sellableAndLocked]: '可售+锁定',
};

/** Says of a goods item that it is on the shelf, else what is wrong with its stock. */
export function GoodsStatusView({
  goods_status = 0,
  goods_status_v2,
}: Record<'goods_status' | 'goods_status_v2', number | undefined>) {
  const text = goods_status_v2 === shelfStatus.on ? '已上架' : states[goods_status];
  return text ? <Text style={[styles.state, text === '售罄' && styles.grey]}>{text}</Text> : null;
}

/** The app's own icon, on goods that the trade market offers too. */
export const TradeMark = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="已同步到贸易市场" style={styles.mark}>
    <Svg viewBox="192 207 640 640" width="100%" height="100%">
      <Path d="M232 270h142l138 358v136h-84z" fill={colors.inverse} />
      <Path d="M792 270H650L512 628v136h84z" fill={colors.accent} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  mark: {
    width: scaleSizeW(40),
    height: scaleSizeW(40),
    padding: scaleSizeW(4),
    borderRadius: scaleSizeW(10),
    backgroundColor: colors.text,
  },
  state: { color: colors.warning, fontSize: scaleSizeW(26) },
  grey: { color: colors.caption },
});
