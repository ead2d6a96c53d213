import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { CustomInput } from '@/ui/form/CustomInput';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { useSave } from '@/ui/form/useSave';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';
import { editNickNameAction } from '../api';

const modes: Record<number, { title: string; field: string }> = {
  1: { title: '修改昵称', field: 'nickname' },
  2: { title: '修改简介', field: 'introduction' },
};

/** Changes the user's nickname or introduction. */
export default function MineNickNameView({ route }: ScreenProps<'MineNickNameView'>) {
  const { type = 0, nickname, inc } = route.params ?? {};
  const mode = modes[type];
  const stored = (type === 1 ? nickname : inc) ?? '';
  const [text, setText] = useState(stored);
  const save = useSave({ lookIn: '设置', id: type, successToast: '修改成功' });
  const handleSet = () => mode && save(editNickNameAction, { [mode.field]: text, loading: true });

  return (
    <PageFrame isForm set title={mode?.title} handleSet={handleSet}>
      {type === 1 && (
        <View style={styles.name}>
          <FormCard>
            <TextRow
              clearable
              label="昵称"
              placeholder="昵称最多输入10位"
              maxLength={10}
              value={text}
              onChangeText={setText}
            />
          </FormCard>
        </View>
      )}
      {type === 2 && (
        <View style={card}>
          <CustomInput
            count
            multiline
            placeholder="请填写个人信息，让同行更了解您"
            maxLength={80}
            value={text}
            style={styles.lines}
            onChangeText={setText}
          />
        </View>
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  name: { paddingTop: scaleSizeW(24) },
  lines: { ...textStyles.value, height: scaleSizeW(280), textAlignVertical: 'top' },
});
