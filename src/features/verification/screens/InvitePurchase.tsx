/*
 * Leads the user through two steps on one page: real name first, then a colleague's invitation
 * code. The first step is drawn from the user's record and hands over to the real-name flow when
 * it is still open. The second is kept in local state and sent by submit, which refreshes the
 * stored identity and closes the page once the server accepts the code.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { setUsersIdentity } from '@/core/account/identity';
import { inviteCertification } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { CustomInput } from '@/ui/form/CustomInput';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';
import { getIdentifyBasicUser } from '../api';
import { BottomButton } from '../form/BottomButton';
import { creditPicture } from '../form/creditPicture';
import { Body, Section } from '../form/layout';
import { LabelValueUi } from '../form/rows';
import { look } from '../form/styles';
import { openRealName } from '../shared/realName';

/** Verifies the user by real name and the invitation code of a peer. */
export default function InvitePurchase() {
  const page = usePage();
  // The load is quiet and the page doesn't wait for it. Until the record is there, neither the
  // button for is_real_people 0 nor the details for 1 are drawn, so nobody is sent to verify a
  // name that may be known already.
  const user = useRecord({ ask: () => getIdentifyBasicUser(), isQuiet: true }).data;
  const [invite_code, setCode] = useState('');

  const submit = useLockFn(async () => {
    // The grey button can still be pressed; this check is what keeps an empty code from being sent
    // and tells the user why.
    if (!invite_code) return ToastBox.show('请填写同行邀请码');
    const reply = await succeed(inviteCertification({ invite_code }));
    if (!reply) return;
    // A request can succeed and the code still be refused: then data.result is falsy, the server's
    // own message is shown, and the page stays open with the code kept for correction.
    if (!reply.data?.result) return ToastBox.show(reply.message);
    setUsersIdentity();
    ToastBox.show('认证成功！');
    closePage(page);
  });

  return (
    <PageFrame isForm title="实名认证">
      <Body>
        <Section>
          <View style={layout.row}>
            <Text style={[textStyles.title, look.wide]}>第一步：实名认证</Text>
            {user?.is_real_people === 0 && <MainButton isSmall title="去实名认证" onPress={() => openRealName(page)} />}
          </View>
          {user?.is_real_people === 1 && (
            <View>
              {LabelValueUi('姓名', user.real_name)}
              {LabelValueUi('身份证号码', user.id_card)}
              {LabelValueUi('手机号', user.phone)}
            </View>
          )}
        </Section>
        <Section title="第二步：填写邀请码">
          <CustomInput
            placeholder="请输入同行邀请码"
            maxLength={10}
            value={invite_code}
            style={styles.field}
            onChangeText={setCode}
          />
        </Section>
        <Section>
          <ImageCustom url={creditPicture('invitation')} style={{ aspectRatio: 646 / 526 }} />
          <ImageCustom url={creditPicture('invited')} style={{ aspectRatio: 646 / 662 }} />
        </Section>
      </Body>
      <BottomButton title="提交认证" isGrey={!invite_code} onPress={submit} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  field: {
    ...textStyles.value,
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
