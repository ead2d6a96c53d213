import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { endSession } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { getMyShopDetail, getUserCertification, mineInfoAction } from '@/core/api';
import { isDebug } from '@/core/config';
import { offerVerification, ownerOnly } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { requestShopDetailNew } from '@/features/shopSettings/api';
import { askForRealName } from '@/features/verification/shared/realName';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { FormCard } from '@/ui/form/FormCard';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { LinkRow } from '../settings/LinkRow';
import { hasGaps } from '../settings/rules';
import { PushSwitch, SmsSwitch } from '../settings/switches';

const staffText = '员工账号不可修改店铺信息，请使用主账号操作';

const askToLogOut = () =>
  askUser({
    content: '退出后，本机未提交的草稿将被清除。确定退出当前账号吗？',
    confirmText: '退出',
    handleConfirm: () => endSession('settings'),
  });

/** The account's name, receiving account and switches, and the way out of it. */
export default function Setting() {
  const page = usePage();
  const [isOpening, setIsOpening] = useState(false);
  const mine = useRecord({ ask: () => mineInfoAction(), focus: true });
  const { nickname, introduction, shop, staff_info } = mine.data ?? {};
  const shop_id = staff_info ? undefined : shop?.id;
  const isIncomplete = useRecord({
    ask: shop_id ? () => requestShopDetailNew({ shop_id }) : undefined,
    read: hasGaps,
    focus: true,
    isQuiet: true,
  }).data;

  async function openAccount() {
    const named = await succeed(getUserCertification(), page);
    if (!named) return;
    if (named.data?.is_real_people !== 1) return askForRealName();
    // Who has no shop gets one with the account.
    if (mine.data && !shop_id) return openPage(page, 'BindAccount');
    const own = await succeed(getMyShopDetail());
    if (own) openPage(page, own.data?.is_open_account === 1 ? 'MyBank' : 'BindAccount');
  }
  const jumpCardManage = useLockFn(async () => {
    if (!(await ownerOnly(staffText))) return;
    setIsOpening(true);
    await openAccount();
    setIsOpening(false);
  });

  return (
    <PageFrame title="设置">
      <ScrollView contentContainerStyle={styles.cards}>
        <FormCard>
          <RecordView isSmall record={mine} empty={null}>
            <LinkRow
              title="昵称"
              value={nickname}
              onPress={() => skipPage(page, 'MineNickNameView', { type: 1, nickname })}
            />
            <LinkRow
              title="个人简介"
              value={introduction || '未填写'}
              onPress={() => skipPage(page, 'MineNickNameView', { type: 2, inc: introduction })}
            />
            {shop_id !== undefined && (
              <LinkRow
                isUrgent
                title="店铺资料"
                value={isIncomplete ? '待完善' : ''}
                onPress={() => skipPage(page, 'ShopEditPage')}
              />
            )}
            {!staff_info && (
              <LinkRow
                title="用户认证"
                onPress={() =>
                  SessionStore.getIdentifyStatus().then((verification) => offerVerification(verification, 'certify'))
                }
              />
            )}
          </RecordView>
        </FormCard>
        <Below parts={[mine]}>
          <FormCard>
            <LinkRow title="收款账户" onPress={jumpCardManage} />
            <LinkRow title="地址管理" onPress={() => skipPage(page, 'AddressListView')} />
          </FormCard>
          <FormCard>
            <PushSwitch />
            {shop_id !== undefined && <SmsSwitch />}
          </FormCard>
          <FormCard>
            <LinkRow title="关于" onPress={() => skipPage(page, 'AboutPage')} />
            {isDebug && <LinkRow title="开发者页面" onPress={() => skipPage(page, 'TestPage')} />}
          </FormCard>
        </Below>
      </ScrollView>
      <BottomBar>
        <MainButton kind="outlined" title="退出登录" onPress={askToLogOut} />
      </BottomBar>
      {isOpening && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  cards: { paddingTop: scaleSizeW(24) },
});
