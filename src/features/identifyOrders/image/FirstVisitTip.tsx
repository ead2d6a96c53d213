import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { StorageUtil } from '@/core/storage';
import { card } from '@/ui/styles';
import { TextLink } from '@/ui/text/TextLink';
import { textStyles } from '@/ui/theme';
import { orderLayout } from '../shared/OrderParts';

const storageKey = 'newIdentifyDetailTipShow';

const readSeen = async () => ((await StorageUtil.get(storageKey)) ?? {}) as Record<string, 1>;

/** Says once to each user where the opinion letter is. */
export function FirstVisitTip() {
  const [phone, setPhone] = useState<string>();
  useEffect(() => {
    Promise.all([SessionStore.getUserPhone(), readSeen()]).then(([own, seen]) => own && !seen[own] && setPhone(own));
  }, []);
  if (!phone) return null;

  const confirm = async () => {
    setPhone(undefined);
    await StorageUtil.save(storageKey, { ...(await readSeen()), [phone]: 1 });
  };
  return (
    <View style={[card, orderLayout.buttons]}>
      <Text style={[textStyles.caption, orderLayout.wide]}>鉴定意见书可以保存到相册，方便发给客户查看。</Text>
      <TextLink text="我知道了" onPress={confirm} />
    </View>
  );
}
