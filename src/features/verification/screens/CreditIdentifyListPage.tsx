import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { useLockFn } from '@/core/lock';
import { goPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { getAccountInfo } from '@/features/merchant/api';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Tag, type Tone } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getIdentifyBasicUser, wxIdentifySelect } from '../api';
import { studentStatus } from '../codes';
import { Body, Section } from '../form/layout';
import { look } from '../form/styles';
import { hubStates, IdentifyStatue, type IdentifyType, identifyTypes } from '../hub';
import { applyAsStudent } from '../shared/applyAsStudent';
import { mayVerify } from '../shared/realName';
import { studentStatuses } from '../student/courses';
import type { IdentifyBasicUser } from '../types';

const { unknown, needsName, open, failed, passed, underReview, student, locked } = IdentifyStatue;

const kinds: { type: IdentifyType; icon: IconName; title: string; note: string }[] = [
  { type: identifyTypes.realName, icon: 'id-card', title: '实名认证（请优先认证）', note: '有效保障您的合法权益' },
  { type: identifyTypes.student, icon: 'graduation-cap', title: '学员认证', note: '仅限Plessa学员申请' },
  { type: identifyTypes.peer, icon: 'store', title: '同行认证', note: '仅限同行商家申请' },
  { type: identifyTypes.wechat, icon: 'message-circle', title: '微信认证', note: '绑定微信，让同行更容易找到您' },
  { type: identifyTypes.franchisee, icon: 'handshake', title: '加盟商入驻', note: '仅限已合作的加盟商申请' },
];

const marks: Record<number, { text: string; tone: Tone }> = {
  [needsName]: { text: '需先实名', tone: 'grey' },
  [open]: { text: '去认证', tone: 'accent' },
  [failed]: { text: '未通过', tone: 'danger' },
  [passed]: { text: '已认证', tone: 'success' },
  [underReview]: { text: '审核中', tone: 'warning' },
  [locked]: { text: '未解锁', tone: 'grey' },
};

const opensCourses = (course: number) => studentStatuses[course] !== undefined && course !== studentStatus.left;

function getItemStatue(state: number) {
  const mark = marks[state] ?? studentStatuses[state - student];
  return mark && <Tag text={mark.text} tone={mark.tone} />;
}

/** All verifications with their states; a tap opens the form or the result of one. */
export default function CreditIdentifyListPage({ route }: ScreenProps<'CreditIdentifyListPage'>) {
  const page = usePage();
  const user = useRecord({
    ask: () => getIdentifyBasicUser({}),
    focus: true,
    onLoaded: (record) => SessionStore.saveIdentifyStatus(record),
  });
  const wechat = useRecord({ ask: () => wxIdentifySelect(), blank: {}, focus: true });
  useFocus(() => {
    eventWithUserId('Authentification.Home');
  });
  const onClosed = useEffectEvent(() => {
    if (typeof route.params?.callBackFromLive === 'function') route.params.callBackFromLive();
  });
  useEffect(() => () => onClosed(), []);

  const states = user.data && hubStates(user.data, wechat.data ?? undefined);

  const actions: Record<IdentifyType, (state: number) => unknown> = {
    [identifyTypes.realName]: (state) =>
      skipPage(page, state === passed ? 'NameIdentifyStatuePage' : 'NameIdentifyPage'),
    [identifyTypes.student](state) {
      eventWithUserId('Authentification.StudentAuthen');
      if (state === needsName) return ToastBox.show('请先实名认证');
      if (state === open) return applyAsStudent(page);
      if (opensCourses(state - student)) skipPage(page, 'StudentLessonListPage');
    },
    [identifyTypes.peer](state) {
      const { type, code } = user.data?.peerCertification ?? {};
      if (state === open) skipPage(page, 'TradeIdentityPage');
      else if (state === unknown) return;
      else if (state === passed ? code : type === 2) skipPage(page, 'TradeWxIdentityPage', { code });
      // The check by phone has no code.
      else if (type === 1) skipPage(page, 'TradeIdentifyStatuePage');
      else if (state === passed) ToastBox.show('认证数据异常！');
    },
    [identifyTypes.wechat](state) {
      if (state === unknown) return wechat.reload();
      if (state === locked) return ToastBox.show('请先学员认证或同行认证！');
      skipPage(page, state === failed || state === passed ? 'WxIdentifyStatuePage' : 'WxIdentityPage');
    },
    [identifyTypes.franchisee]() {
      if (states?.[identifyTypes.peer] === passed || states?.[identifyTypes.wechat] === passed)
        skipPage(page, 'FranchiseeIdentityPage');
      else ToastBox.show('请先完成学员或同行认证！');
    },
  };
  const onTapItemOperate = useLockFn(async (type: IdentifyType) => {
    if (states && (await mayVerify())) await actions[type](states[type]);
  });

  return (
    <PageFrame title="Quor认证">
      <RecordView record={user}>
        {(data) => (
          <Body>
            <Section>
              {kinds.map(({ type, ...kind }) => (
                <Touch key={type} onPress={() => onTapItemOperate(type)}>
                  <Row {...kind}>
                    {getItemStatue(states?.[type] ?? unknown)}
                    <Icon name="chevron-right" size={32} color={colors.hint} />
                  </Row>
                </Touch>
              ))}
            </Section>
            <OnlineTrade user={data} />
            <MainButton kind="white" title="海外用户认证" onPress={() => goPage('ServicePage')} />
          </Body>
        )}
      </RecordView>
    </PageFrame>
  );
}

/** Shows to those accounts only that the login allowed to see it. */
function OnlineTrade({ user }: { user: IdentifyBasicUser }) {
  const [isAllowed, setIsAllowed] = useState(false);
  useAsyncEffect(async () => setIsAllowed(Boolean(await SessionStore.getIdentLook())), []);
  const account = useRecord({
    ask: isAllowed ? () => getAccountInfo() : undefined,
    blank: {},
    focus: true,
    isQuiet: true,
  }).data;
  if (!isAllowed || !account) return null;
  return (
    <Section>
      <Row icon="store" title="线上贸易" note="支持线上付款，交易资金有保障">
        {account.is_join ? <Tag text="已开通" tone="success" /> : <JoinButton user={user} />}
      </Row>
    </Section>
  );
}

function JoinButton({ user }: { user: IdentifyBasicUser }) {
  const page = usePage();
  if (!user.is_student && !user.is_merchant) {
    const missing = user.is_real_people ? '请先完成学员认证或同行认证！' : '请先完成实名认证！';
    return <MainButton isSmall title="申请入驻" style={look.grey} onPress={() => ToastBox.show(missing)} />;
  }
  const goAccount = () => {
    eventWithUserId('Shop.RequestIn');
    skipPage(page, 'SettleIn');
  };
  return <MainButton isSmall title="去开通" onPress={goAccount} />;
}

const Row = ({ icon, title, note, children }: { icon: IconName; title: string; note: string; children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.icon}>
      <Icon name={icon} size={44} color={colors.accent} />
    </View>
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      <Text style={textStyles.caption}>{note}</Text>
    </View>
    <View style={styles.end}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { ...layout.row, paddingVertical: scaleSizeW(12) },
  icon: {
    width: scaleSizeW(84),
    height: scaleSizeW(84),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.accentSoft,
  },
  texts: { flex: 1, gap: scaleSizeW(6) },
  title: { ...textStyles.value, fontSize: scaleSizeW(30), fontWeight: '600' },
  end: { flexDirection: 'row', alignItems: 'center' },
});
