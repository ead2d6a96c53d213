/*
 * Shows how far a peer application has come. The user record is loaded, `stateOf` turns it into an
 * outcome with its texts, and `Verdict` draws them. Until there is a record, `NoVerdict` takes the
 * whole page.
 */
import { Text } from 'react-native';
import { useRecord } from '@/ui/page/useRecord';
import { getIdentifyBasicUser } from '../api';
import { reviewStatus } from '../codes';
import { Section } from '../form/layout';
import { ServiceCode } from '../form/ServiceCode';
import { look } from '../form/styles';
import { NoVerdict, Verdict } from '../form/Verdict';
import type { IdentifyBasicUser } from '../types';

const title = '同行认证';

const passedNotes = [
  '1.请确保Velquor注册手机号与您微信绑定的手机号保持一致，以及此手机号可以添加到您的微信，审核人员稍后将添加您为好友，否则审核不通过。',
  '2.客服审核人员添加您为好友后，需核实您朋友圈近期贸易信息，请确保朋友圈访问权限开放，否则审核不通过。',
].join('\n\n');

/**
 * Checks the outcomes in order: passed, then failed, and whatever is left counts as waiting, a
 * user without an application included. With `is_merchant` 1 and a failed application the result
 * is still 'success'.
 */
function stateOf({ is_merchant, peerCertification, phone = '' }: IdentifyBasicUser) {
  // An invitation may have made the user a peer after a refusal.
  const status = is_merchant === 1 ? reviewStatus.passed : peerCertification?.status;
  if (status === reviewStatus.passed) {
    return { outcome: 'success', line: '认证成功', heading: '选择“是”注意事项：', notes: passedNotes } as const;
  }
  if (status === reviewStatus.failed) {
    // `||` also replaces an empty remark, which `??` would let through.
    const notes = peerCertification?.remark || '暂无';
    return { outcome: 'failed', line: '认证失败', heading: '认证失败原因：', notes } as const;
  }
  return {
    outcome: 'waiting',
    line: '您的申请已提交，请等待客服添加您，并完成',
    heading: '',
    notes: `申请已提交，微信号「${phone}」请注意通过Velquor客服好友申请完成认证`,
  } as const;
}

/** Where a peer application stands that the staff check by phone number. */
export default function TradeIdentifyStatuePage() {
  const record = useRecord({ ask: () => getIdentifyBasicUser({}) });
  const user = record.data;
  if (!user) return <NoVerdict title={title} record={record} />;
  const { heading, notes, ...verdict } = stateOf(user);
  // A merchant sees the number just with `type` 1; anyone who is not a merchant sees it whatever
  // the type.
  const showsPhone = user.is_merchant !== 1 || user.type === 1;
  return (
    <Verdict
      title={title}
      {...verdict}
      reason={showsPhone ? `微信号手机号：${user.phone ?? ''}` : ''}
      form="TradeIdentityPage"
      again="重新认证"
    >
      <Section title={heading}>
        <Text style={look.text}>{notes}</Text>
      </Section>
      <Section>
        <ServiceCode label="您也可以主动添加客服，我们将更快为您审核：" />
      </Section>
    </Verdict>
  );
}
