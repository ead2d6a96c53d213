import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { FieldParams } from '../routes';
import { shopNameFault } from '../rules';

interface InputClearUiProps extends ComponentProps<typeof CustomInput> {
  value: string;
  onChangeText: (text: string) => void;
}

const InputClearUi = (field: InputClearUiProps) => (
  <View style={styles.card}>
    <CustomInput
      autoFocus
      placeholder="请输入"
      {...field}
      containerStyle={styles.field}
      style={[styles.text, field.multiline && styles.lines]}
    />
    {Boolean(field.value) && (
      <Touch label="清空" style={styles.clear} onPress={() => field.onChangeText('')}>
        <Icon name="circle-x" size={34} color={colors.inverse} fill={colors.hint} />
      </Touch>
    )}
  </View>
);

interface FieldEditorProps extends Pick<InputClearUiProps, 'multiline' | 'keyboardType' | 'clean' | 'maxLength'> {
  title: string;
  params?: FieldParams;
  /** In the place of handing the text back. */
  onFinish?: (text: string) => unknown;
}

/** A screen for one text, which its finish button checks and hands back. */
export function FieldEditor({ title, params: { value, type, callBack } = {}, onFinish, ...field }: FieldEditorProps) {
  const [text, setText] = useState(value ?? '');
  const handBack = useHandBack(callBack);
  const isName = type === 1;

  const finish = () => {
    const fault = text.trim() ? isName && shopNameFault(text) : '请输入内容！';
    if (fault) ToastBox.show(fault);
    else if (onFinish) onFinish(text);
    else if (callBack) handBack(text);
  };

  return (
    <PageFrame isForm isEditShop title={title} isCanFinish={text} onTapFinish={finish}>
      <InputClearUi maxLength={isName ? 40 : 1000} {...field} value={text} onChangeText={setText} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, flexDirection: 'row', padding: 0, paddingLeft: scaleSizeW(28), paddingRight: scaleSizeW(12) },
  field: { flex: 1 },
  text: { ...textStyles.value, height: scaleSizeW(84) },
  lines: {
    height: scaleSizeW(292),
    marginVertical: scaleSizeW(22),
    lineHeight: scaleSizeW(40),
    textAlignVertical: 'top',
  },
  clear: { width: scaleSizeW(80), height: scaleSizeW(84), alignItems: 'center', justifyContent: 'center' },
});
