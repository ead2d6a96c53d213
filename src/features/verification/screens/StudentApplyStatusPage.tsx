import { Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { Section } from '../form/layout';
import { look } from '../form/styles';
import { Verdict } from '../form/Verdict';

/** Says that the application as a student is on its way, or that another account of the user is one already. */
export default function StudentApplyStatusPage({ route }: ScreenProps<'StudentApplyStatusPage'>) {
  const { status, phoneArray } = route.params ?? {};
  const isSent = Number(status || 0) === 0;
  const phones = Array.isArray(phoneArray) ? phoneArray.join(',') : '';
  return (
    <Verdict title="学员认证" outcome={isSent ? 'success' : 'failed'} line={isSent ? '申请成功' : '无法认证'}>
      <Section>
        <Text style={look.text}>
          {isSent
            ? '申请已提交，我们将会尽快为您完成认证，您也可以关注消息中心以第一时间获取审核结果。'
            : `您已有一个账号进行过学员认证，本次认证无法通过。已通过学员认证的账号为：${phones}`}
        </Text>
      </Section>
    </Verdict>
  );
}
