import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { CustomInput } from '@/ui/form/CustomInput';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { Load } from '@/ui/page/Load';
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
  const page = usePage();
  const { type = 0, nickname, inc } = route.params ?? {};
  const mode = modes[type];
  const [text, setText] = useState((type === 1 ? nickname : inc) ?? '');
  const [showLoad, setShowLoad] = useState(false);

  const handleSet = useLockFn(async () => {
    if (!mode) return;
    setShowLoad(true);
    if (!(await succeed(editNickNameAction({ [mode.field]: text })))) return setShowLoad(false);
    ToastBox.show('修改成功');
    closePage(page);
  });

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
      {showLoad && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  name: { paddingTop: scaleSizeW(24) },
  lines: { ...textStyles.value, height: scaleSizeW(280), textAlignVertical: 'top' },
});
