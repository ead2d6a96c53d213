import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { getBaseMsg } from '@/core/api';
import { buildSettings } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { CreditSummary } from '../credit/cards';
import { look } from '../form/styles';

/** Finds a user by WeChat account and shows who vouches for them. */
export default function CreditSearch() {
  const page = usePage();
  const [value, setValue] = useState('');
  const [wechat_account, setAccount] = useState('');
  const found = useRecord({
    ask: wechat_account ? () => getBaseMsg({ wechat_account }) : undefined,
    of: [wechat_account],
    // Asked without an id, the trust list would be the viewer's own.
    read: (user) => (user.id ? user : undefined),
  });

  const search = () => {
    Keyboard.dismiss();
    const account = value.trim();
    if (!account) ToastBox.show('请输入微信号');
    else if (account === wechat_account) found.search();
    else setAccount(account);
  };

  const nothing = <EmptyUi3 msg="未查询到该微信号的信用信息" />;
  return (
    <PageFrame title="信用查询" rightTitle="我的名片" rightAction={() => skipPage(page, 'CreditCard')}>
      <View style={styles.bar}>
        <View style={look.wide}>
          <InputSearchUi
            icon="search"
            placeholder="请输入对方的微信号"
            autoCapitalize="none"
            autoCorrect={false}
            value={value}
            onChangeText={setValue}
            onTapSearch={search}
            clearInput={() => setValue('')}
          />
        </View>
        <TextLink isLarge text="查询" onPress={search} />
      </View>
      {wechat_account === '' ? (
        <View style={styles.intro}>
          <Icon name="shield-check" size={140} color={colors.accent} strokeWidth={1.2} />
          <Text style={textStyles.title}>交易之前，先查信用</Text>
          <Text style={textStyles.caption}>输入微信号，查看对方的认证与同行授信</Text>
          <TextLink
            isLarge
            text="如何查询？"
            onPress={() => skipPage(page, 'WebView', { url: buildSettings.creditHelpPage })}
          />
        </View>
      ) : found.failure?.text ? (
        nothing
      ) : (
        <RecordView record={found} empty={nothing}>
          {(user) => <CreditSummary user={user} />}
        </RecordView>
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: { ...layout.row, gap: scaleSizeW(24), padding: scaleSizeW(24), backgroundColor: colors.card },
  intro: { alignItems: 'center', gap: scaleSizeW(24), paddingTop: scaleSizeW(200) },
});
