/*
 * Lets the user pick the price basis of a temporary warehouse and saves it. The marked chip is the
 * one tapped during this visit, or else the stored basis if the user has a chip for it. Confirming
 * closes the sheet first and then sends, and the parent hears of the new basis once the save is
 * done.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { usePriceBases } from '@/erp/common/usePriceBases';
import { Chip, chipRow } from '@/ui/form/Chip';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { saveTemporaryStock, temporaryStockDetail } from '../api';

interface SettlePriceSheetProps {
  /**
   * Also decides whether the stored basis is asked for, not just whether the sheet shows.
   */
  visible: boolean;
  temporary_warehouse_id: number;
  /**
   * Called on confirming as well as on dismissing, before the save has been answered.
   */
  onClose: () => void;
  onPriceChange: (settlement_field: SettlePriceField) => void;
}

/** Sets which price of its goods a temporary warehouse settles at. */
export function SettlePriceSheet({
  visible,
  temporary_warehouse_id: id,
  onClose,
  onPriceChange,
}: SettlePriceSheetProps) {
  const stored = useRecord({
    // Colleagues change it too: each opening asks anew, and marks nothing until the answer is there.
    ask: id && visible ? () => temporaryStockDetail({ id }) : undefined,
    of: [id],
    isQuiet: true,
  });
  const { bases } = usePriceBases();
  // Undefined until a chip is tapped in this visit. A tap outranks the stored basis, so an answer
  // that comes in late doesn't undo it.
  const [tapped, setTapped] = useState<SettlePriceField>();
  // A price that the user may not see has no card, and nobody confirms what isn't marked.
  const settlement_field = tapped ?? bases.find((basis) => basis.id === stored.data?.settlement_field)?.id;

  // Without the reset, the next opening would mark the old tap instead of what is stored by then.
  const close = () => {
    setTapped(undefined);
    onClose();
  };
  const send = useSendOnce(id);
  const save = () => {
    if (!settlement_field) return ToastBox.showTop('请选择结算价');
    // Clearing `tapped` here doesn't affect the request: `settlement_field` is a constant of this
    // render, and both `call` and `onDone` keep its value.
    close();
    send({
      call: () => saveTemporaryStock({ id, settlement_field, loading: true }),
      lookIn: '临时仓商品列表',
      isEdit: true,
      form: settlement_field,
      successToast: '修改成功',
      onDone: () => onPriceChange(settlement_field),
    });
  };

  return (
    <CustomModal noAnimation visible={visible} title="结算价设置" onRequestClose={close}>
      <View style={styles.content}>
        <Text style={textStyles.title}>结算价默认为</Text>
        <View style={chipRow}>
          {bases.map(({ id: field, name }) => (
            <Chip
              key={field}
              role="radio"
              text={name}
              isChosen={field === settlement_field}
              style={styles.basis}
              onPress={() => setTapped(field)}
            />
          ))}
        </View>
        <MainButton title="确认" onPress={save} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(28), padding: scaleSizeW(32) },
  basis: { width: scaleSizeW(334), height: scaleSizeW(96) },
});
