/*
 * Asks for a name in a dialog and creates a record from it through the `save` that the caller
 * hands in. Confirming trims the text, stops with a message if nothing is left, and otherwise
 * sends through `useSendOnce`. On success the dialog closes before the caller gets the record.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { withoutBreaks } from '@/core/format/input';
import type { Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { Input } from '@/ui/form/Input';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';

interface NameDialogProps<T> {
  title: string;
  /** Said when there is no name. */
  emptyText: string;
  /** The list that the record joins. */
  lookIn: string;
  save: (params: { name: string; loading: true }) => Promise<Reply<T>>;
  onSaved: (record: T) => void;
  onClose: () => void;
}

/** Creates a record that has only a name, of at most ten characters. It is drawn while it is open. */
export function NameDialog<T>({ title, emptyText, lookIn, save, onSaved, onClose }: NameDialogProps<T>) {
  // Lives as long as the dialog is mounted, so the parent has to remove it on `onClose` for the
  // next opening to start empty.
  const [text, setText] = useState('');
  const send = useSendOnce<T>();
  const confirm = () => {
    // Three spaces count as no name: they trim to an empty string, and nothing is sent.
    const name = text.trim();
    if (!name) return ToastBox.showTop(emptyText);
    return send({
      call: () => save({ name, loading: true }),
      lookIn,
      // The reply may come without a record; the dialog still closes and reports success, but
      // `onSaved` isn't called.
      onDone(record) {
        onClose();
        if (record) onSaved(record);
        ToastBox.show('添加成功');
      },
    });
  };
  return (
    <Dialog
      visible
      title={title}
      cancelText="取消"
      confirmText="确定"
      confirmStyle={styles.confirm}
      onCancel={onClose}
      onConfirm={confirm}
    >
      <Input
        autoFocus
        value={text}
        placeholder="最多输入10个字"
        accessibilityLabel={title}
        maxLength={10}
        clean={withoutBreaks}
        style={styles.field}
        onChangeText={setText}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  confirm: { color: colors.accent },
  field: {
    marginHorizontal: scaleSizeW(16),
    ...textStyles.value,
    alignSelf: 'stretch',
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
