/*
 * Keeps the typed line in local state and, on finishing, gives it to the page that opened this one
 * through the callBack route parameter.
 */
import { useState } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { PageFrame } from '@/ui/page/PageFrame';
import { InputClearUi } from '../form/InputClearUi';
import { Body, Section } from '../form/layout';

/** Takes one short line of text for the student form. */
export default function StudentEditTextPage({ route }: ScreenProps<'StudentEditTextPage'>) {
  const callBack = route.params?.callBack;
  const [value, setValue] = useState('');
  const handBack = useHandBack(callBack);

  const finish = () => {
    // Trimming is for the check alone: two spaces are refused, but ' a ' is handed back with its
    // spaces.
    if (!value.trim()) ToastBox.show('请输入内容！');
    else if (typeof callBack === 'function') handBack(value);
  };

  return (
    <PageFrame isForm title="编辑" isEditShop isCanFinish={value} onTapFinish={finish}>
      <Body>
        <Section>{InputClearUi('请输入', value, setValue, undefined, 20)}</Section>
      </Body>
    </PageFrame>
  );
}
