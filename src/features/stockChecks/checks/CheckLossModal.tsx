import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { InputArea } from '@/erp/common/form/InputArea';
import { Dialog } from '@/ui/dialog/Dialog';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Stepper } from '@/ui/form/Stepper';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { checkStockGoodsLoss } from '../api';
import type { Count } from '../types';

interface CheckLossModalProps {
  /** "edit" corrects a row that has been counted. */
  type: 'not_exist' | 'edit';
  data: { id: number; stock_num: number } & Partial<Count>;
  handleCancel: () => void;
  handleConfirm: (result: Count) => void;
}

const reasons = ['未找到', '已售未开单', '借出未还'];

/** Records how many pieces of a row are missing; it is open as long as it is drawn. */
export function CheckLossModal({ type, data, handleCancel, handleConfirm }: CheckLossModalProps) {
  const isEdit = type === 'edit';
  const [missing, setMissing] = useState(isEdit ? (data.not_exist_num ?? 0) : 1);
  const [remark, setRemark] = useState(data.remark ?? '');
  const total = data.stock_num;
  const least = isEdit ? 0 : 1;

  /** A reason takes the place of another one, and follows what was typed. */
  const addReason = (reason: string) => {
    if (reasons.includes(remark) || !remark.trim()) setRemark(reason);
    else if (!remark.endsWith(reason)) setRemark(`${remark.trim()}，${reason}`);
  };

  const send = useSendOnce(data.id);
  const confirm = () => {
    const form = { exist_num: total - missing, not_exist_num: missing, remark: remark.trim() };
    return send({
      call: () => checkStockGoodsLoss({ warehouse_check_detail_id: data.id, ...form, loading: true }),
      lookIn: '盘点商品列表',
      isEdit: true,
      form,
      onDone() {
        handleCancel();
        handleConfirm(form);
      },
    });
  };

  return (
    <Dialog
      visible
      title={isEdit ? '修改盘点结果' : '商品盘亏'}
      cancelText="取消"
      confirmText="确定"
      confirmStyle={{ color: colors.accent }}
      onCancel={handleCancel}
      onConfirm={confirm}
    >
      <View style={styles.fields}>
        <View style={styles.row}>
          <Text style={textStyles.label}>盘平数量</Text>
          <Stepper
            label="盘平数量"
            value={total - missing}
            min={0}
            max={total - least}
            onChange={(found) => setMissing(total - found)}
          />
        </View>
        <View style={styles.row}>
          <Text style={textStyles.label}>盘亏数量</Text>
          <Stepper label="盘亏数量" value={missing} min={least} max={total} onChange={setMissing} />
        </View>
        <InputArea
          placeholder="请输入盘亏原因"
          maxLength={100}
          value={remark}
          viewStyle={styles.remark}
          onChangeText={setRemark}
        />
        <View style={chipRow}>
          {reasons.map((reason) => (
            <Chip key={reason} text={reason} isChosen={remark.endsWith(reason)} onPress={() => addReason(reason)} />
          ))}
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  fields: { alignSelf: 'stretch', gap: scaleSizeW(24) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  remark: { padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
});
