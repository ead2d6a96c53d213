import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { requestGetSpuFeedback, requestSpuFeedback } from '@/core/api';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { Input } from '@/ui/form/Input';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/** Lets the user tell the platform what is wrong in the catalogue's data of a style. */
export function StyleFeedback({ spu_id }: { spu_id: number }) {
  const [isOpen, setIsOpen] = useState(false);
  const state = useRecord({ ask: () => requestGetSpuFeedback({ spu_id }), of: [spu_id], isQuiet: true });
  const send = async (text: string) => {
    const content = text.trim();
    if (!content) return ToastBox.show('请输入反馈内容');
    setIsOpen(false);
    if (!(await succeed(requestSpuFeedback({ spu_id, content, loading: true })))) return;
    ToastBox.show('反馈成功');
    state.reload();
  };
  return (
    <>
      <Touch hitSlop={scaleSizeW(24)} onPress={() => setIsOpen(true)}>
        <Text style={textStyles.caption}>{state.data?.result ? '已反馈' : '信息有误？'}</Text>
      </Touch>
      <ErrorFeedback visible={isOpen} handleCancel={() => setIsOpen(false)} handleConfirm={send} />
    </>
  );
}

interface ErrorFeedbackProps {
  visible: boolean;
  handleCancel: () => void;
  handleConfirm: (text: string) => unknown;
}

/** Keeps its text, so that a feedback that failed can be sent again. */
function ErrorFeedback({ visible, handleCancel, handleConfirm }: ErrorFeedbackProps) {
  const [text, setText] = useState('');
  return (
    <Dialog
      visible={visible}
      title="错误反馈"
      cancelText="取消"
      confirmText="确定"
      confirmStyle={styles.confirm}
      onCancel={handleCancel}
      onConfirm={() => handleConfirm(text)}
    >
      <Input multiline value={text} maxLength={200} placeholder="请输入" style={styles.input} onChangeText={setText} />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  confirm: { color: colors.accent },
  input: {
    marginHorizontal: scaleSizeW(16),
    ...textStyles.value,
    alignSelf: 'stretch',
    height: scaleSizeW(220),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlignVertical: 'top',
  },
});
