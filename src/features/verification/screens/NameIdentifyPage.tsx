/*
 * Collects a name and an identity number and carries them through a chain: device information, a
 * certify_id from the server, the face check, and last the server's result. Two busy flags cover
 * the two stretches of waiting, before and after the face check. The page then gives way to the
 * result page, which asks for the user's record itself.
 */
import { delay } from 'es-toolkit/promise/delay';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useBusy } from '@/core/lock';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { getFaceId, getIdentifyBasicUser, getResultFace } from '../api';
import { checkFace, readMetaInfo } from '../face';
import { BottomButton } from '../form/BottomButton';
import { InputClearUi } from '../form/InputClearUi';
import { Body, Section } from '../form/layout';
import { LabelValueUi, Required } from '../form/rows';
import { look } from '../form/styles';

/** Takes name and identity number, and proves them with a face check. */
export default function NameIdentifyPage({ route }: ScreenProps<'NameIdentifyPage'>) {
  const page = usePage();
  // Shown for information alone; it isn't sent with the name and number, and the form works while
  // it is still missing.
  const phone = useRecord({ ask: () => getIdentifyBasicUser({}), isQuiet: true }).data?.phone;
  const [name, setName] = useState('');
  const [idCard, setIdCard] = useState('');
  const [isSending, submit] = useBusy();
  const [isAwaiting, awaitResult] = useBusy();

  // Whatever the answer: the result page judges by the user's record.
  const selectresult = (certify_id: string, wait: number) =>
    awaitResult(async () => {
      // The face check decides how long to wait before the result is asked for, and passes that
      // time to its callback.
      await delay(wait);
      await succeed(getResultFace({ certify_id }));
      // The origin is handed on because the result page closes by itself after success when
      // fromPage is 'XetOrderConfirmPage'.
      swapPage(page, 'NameIdentifyStatuePage', { fromPage: route.params?.fromPage });
    });

  const onTapNext = () => {
    if (!name) return ToastBox.show('请输入姓名！');
    if (!idCard) return ToastBox.show('请输入身份证号！');
    // Stops a new check from starting while the result of the last one is still being fetched.
    if (isAwaiting) return;
    return submit(async () => {
      const meta_info = await readMetaInfo();
      // Without device information no certify_id can be requested, so the attempt ends here with
      // the typed values kept.
      if (meta_info === undefined) return;
      const id = (await succeed(getFaceId({ meta_info, cert_name: name, cert_no: idCard })))?.data?.certify_id;
      // The check isn't awaited, so submit ends once it is started; awaitResult raises its own
      // flag when the callback comes.
      if (id) checkFace(id, (wait) => selectresult(id, wait));
    });
  };

  return (
    <PageFrame isForm title="实名认证">
      <Body>
        <Text style={look.text}>
          为了保障您的账号安全，请完成身份三要素认证（姓名、身份证、手机号），我们会对信息进行严格保密。
        </Text>
        <Section>
          <Required label="姓名" />
          {InputClearUi('请输入姓名', name, setName)}
          <Required label="身份证号" />
          {InputClearUi('请输入身份证号', idCard, setIdCard)}
          {LabelValueUi('手机号', phone)}
        </Section>
        <Touch style={styles.abroad} onPress={() => skipPage(page, 'ServicePage')}>
          <Text style={styles.link}>海外用户认证</Text>
        </Touch>
      </Body>
      <BottomButton title="下一步" onPress={onTapNext} />
      {(isSending || isAwaiting) && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  abroad: { alignSelf: 'center', padding: scaleSizeW(20) },
  link: { ...look.link, textDecorationLine: 'underline' },
});
