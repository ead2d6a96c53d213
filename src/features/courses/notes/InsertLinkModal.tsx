/*
 * Keeps the dialog's visibility and both input texts as its own state. The parent opens it through
 * the handle, and confirming checks the address, hides the dialog and then hands the link over. An
 * address that fails the check brings up a toast and leaves the dialog open with the input intact.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { CustomInput } from '@/ui/form/CustomInput';
import { colors, textStyles } from '@/ui/theme';
import { isNoteAddress } from './html';

export interface InsertLinkHandle {
  setModalVisible: (visible: boolean) => void;
}

interface InsertLinkModalProps {
  /**
   * An ordinary prop that carries the ref, passed by hand to useImperativeHandle.
   */
  forwardRef: Ref<InsertLinkHandle>;
  onDone: (link: { title: string; url: string }) => void;
}

/** Asks for a link's name and address; only an address on the web passes. */
export function InsertLinkModal({ forwardRef, onDone }: InsertLinkModalProps) {
  const [visible, setModalVisible] = useState(false);
  const [title, setTitle] = useState('');
  const [url, setUrl] = useState('');
  // A state setter keeps its identity, so the handle can be built once with an empty dependency
  // list.
  useImperativeHandle(forwardRef, () => ({ setModalVisible }), []);
  const hide = () => setModalVisible(false);

  function confirm() {
    // Trimmed here as in the result, so what is checked is exactly what is handed over. The title
    // is not checked, so onDone must cope with an empty one.
    if (!isNoteAddress(url.trim())) return ToastBox.show('请输入以 http(s):// 开头的链接');
    hide();
    onDone({ title: title.trim(), url: url.trim() });
  }

  return (
    <Dialog
      visible={visible}
      title="插入超链接"
      cancelText="取消"
      confirmText="确定"
      confirmStyle={styles.confirm}
      onCancel={hide}
      onTapOutside={hide}
      onConfirm={confirm}
    >
      <View style={styles.fields}>
        <CustomInput placeholder="链接名称" style={styles.field} value={title} onChangeText={setTitle} />
        <CustomInput
          placeholder="http(s)://"
          autoCapitalize="none"
          keyboardType="url"
          style={styles.field}
          value={url}
          onChangeText={setUrl}
        />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  confirm: { color: colors.accent },
  fields: { width: scaleSizeW(540), gap: scaleSizeW(16) },
  field: {
    ...textStyles.value,
    height: scaleSizeW(80),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
