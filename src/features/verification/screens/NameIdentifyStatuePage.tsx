/*
 * Reads the user's record anew and turns is_real_people into a verdict, with the name, phone and
 * document number below it. For users who came from the order confirmation, success is announced
 * and the page closes by itself.
 */
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useRecord } from '@/ui/page/useRecord';
import { getIdentifyBasicUser } from '../api';
import { Section } from '../form/layout';
import { LabelValueUi } from '../form/rows';
import { NoVerdict, Verdict, verdictOf } from '../form/Verdict';

const title = '实名认证进度';

/** Says whether the server knows the user's real name. */
export default function NameIdentifyStatuePage({ route }: ScreenProps<'NameIdentifyStatuePage'>) {
  const { fromPage, callBack } = route.params ?? {};
  const page = usePage();
  const record = useRecord({ ask: () => getIdentifyBasicUser({}) });
  const user = record.data;
  const isSuccess = user?.is_real_people === 1;

  // An effect event sees the current page without being a dependency, so a new render doesn't
  // restart the countdown.
  const leave = useEffectEvent(() => closePage(page));
  useEffect(() => {
    if (!isSuccess || fromPage !== 'XetOrderConfirmPage') return;
    ToastBox.show('实名认证成功');
    const timer = setTimeout(() => leave(), 1000);
    // Leaving within the second cancels the timer, so closePage isn't called for a page already
    // gone.
    return () => clearTimeout(timer);
  }, [isSuccess, fromPage]);

  if (!user) return <NoVerdict title={title} record={record} />;
  // Anything but 1 in is_real_people is passed on as status 2, so there is no third state here.
  return (
    <Verdict
      title={title}
      {...verdictOf('实名认证', { status: isSuccess ? 1 : 2 })}
      form="NameIdentifyPage"
      onClose={typeof callBack === 'function' ? callBack : undefined}
    >
      <Section>
        <View>
          {LabelValueUi('真实姓名', user.real_name)}
          {LabelValueUi('手机号', user.phone)}
          {LabelValueUi('证件号码', user.id_card)}
        </View>
      </Section>
    </Verdict>
  );
}
