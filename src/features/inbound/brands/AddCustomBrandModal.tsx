/*
 * Keeps the typed name in local state and sends it as a new brand of the shop when the user
 * confirms. A name that is empty or only spaces ends in a toast before any request is made. On
 * success the dialog resets itself first and then passes the brand on to its owner, which decides
 * through `visible` whether the dialog shows.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { brandName } from '@/core/api';
import { withoutBreaks } from '@/core/format/input';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { erpBrandAllList } from '@/erp/common/api';
import { InputArea } from '@/erp/common/form/InputArea';
import { Dialog } from '@/ui/dialog/Dialog';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { addCustomShopBrand, type CustomShopBrand } from '../api';

interface AddCustomBrandModalProps {
  visible: boolean;
  /** The owner hides the dialog. */
  onCancel: () => void;
  onConfirm: (brand?: CustomShopBrand) => void;
}

/** Adds a brand of the shop's own; a name that the server hasn't taken stays in the field. */
export function AddCustomBrandModal({ visible, onCancel, onConfirm }: AddCustomBrandModalProps) {
  const [chinese_brand_name, setName] = useState('');
  // Clears the name as well, since this state outlives a dialog that is merely hidden and the old
  // text would show at the next opening.
  const close = () => {
    setName('');
    onCancel();
  };
  const send = useSendOnce<CustomShopBrand>();
  const add = () => {
    const name = chinese_brand_name.trim();
    if (!name) return ToastBox.showTop('品牌名称不能为空');
    return send({
      call: () => addCustomShopBrand({ english_brand_name: '', chinese_brand_name, weighted_value: 0, loading: true }),
      isHarmless: true,
      form: name,
      // An entry without `erp_brand_id` doesn't count, even if its name matches. Both names are
      // compared trimmed because the request carries the text as typed.
      find: async () =>
        (await dataOf(erpBrandAllList({ search: name })))?.find(
          (brand) => brand.erp_brand_id && brandName(brand).trim() === name,
        ),
      successToast: '添加成功',
      // `close` calls `onCancel` too, so the owner gets both callbacks here, `onCancel` first.
      onDone(brand) {
        close();
        onConfirm(brand);
      },
    });
  };
  return (
    <Dialog
      visible={visible}
      title="添加品牌"
      cancelText="取消"
      confirmText="确认"
      confirmStyle={styles.confirm}
      onCancel={close}
      onConfirm={add}
    >
      <InputArea
        value={chinese_brand_name}
        placeholder="请输入品牌名称，最多15字"
        returnKeyType="done"
        maxLength={15}
        viewStyle={styles.field}
        inputStyle={styles.input}
        clean={withoutBreaks}
        onChangeText={setName}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  field: { alignSelf: 'stretch', padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  confirm: { color: colors.accent },
  input: { minHeight: scaleSizeW(80) },
});
