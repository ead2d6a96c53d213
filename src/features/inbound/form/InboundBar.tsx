import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goodsTypes, type ShelfStatus, shelfStatus } from '@/core/codes/goods';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { MainButton } from '@/ui/MainButton';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type GoodsForm, useFormValue } from '../shared/useGoodsForm';
import { useShopSwitch } from './useShopSwitch';

interface InboundBarProps {
  form: GoodsForm;
  /** Books the goods item in, on or off the shelf. */
  handleInbound: (action: ShelfStatus, sync: boolean) => unknown;
}

/** The ways to book a new goods item in; a pledge isn't for sale. */
export function InboundBar({ form, handleInbound }: InboundBarProps) {
  const canSell = useFormValue(form, ({ goods_type }) => goods_type !== goodsTypes.pledged);
  const isUsual = useShopSwitch('is_in_sync_trade');
  const [chosen, setChosen] = useState<boolean>();
  const sync = chosen ?? isUsual;
  return (
    <BottomBar style={canSell && styles.withRow}>
      {canSell && (
        <Touch accessibilityRole="checkbox" aria-checked={sync} style={styles.sync} onPress={() => setChosen(!sync)}>
          <CheckMark isChecked={sync} size={36} />
          <Text style={textStyles.value}>同步至贸易售卖</Text>
          <Text style={textStyles.caption}>同行价会显示在贸易</Text>
        </Touch>
      )}
      <View style={styles.buttons}>
        <Touch
          style={[styles.only, !canSell && styles.alone]}
          onPress={() => void handleInbound(shelfStatus.off, sync)}
        >
          <Text style={[styles.onlyTitle, !canSell && styles.onBlue]}>仅入库</Text>
          <Text style={[styles.onlyNote, !canSell && styles.onBlue]}>商品入库不上架</Text>
        </Touch>
        {canSell && (
          <MainButton title="入库并上架" style={styles.shelve} onPress={() => handleInbound(shelfStatus.on, sync)} />
        )}
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  withRow: { paddingTop: 0 },
  sync: { height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(14) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(20) },
  only: {
    flex: 1,
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.accent,
    borderRadius: scaleSizeW(16),
  },
  onlyTitle: { color: colors.accent, fontSize: scaleSizeW(30), lineHeight: scaleSizeW(38), fontWeight: '600' },
  onlyNote: { color: colors.caption, fontSize: scaleSizeW(22), lineHeight: scaleSizeW(26) },
  alone: { backgroundColor: colors.accent },
  onBlue: { color: colors.inverse },
  shelve: { flex: 1.4 },
});
