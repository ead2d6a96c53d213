/*
 * The two switches here treat the server differently. The SMS switch shows a server record,
 * changes it before the reply and puts it back if the request fails. The push switch shows a flag
 * kept in SessionStore and moves only after turnOff or turnOn reports success. Those two also keep
 * the native push module and the server in step, undoing the native side when the server's part
 * fails.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { getMyShopDetail, pushRIDLogout, uploadPushRID } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { isIOS, scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { askUser } from '@/ui/dialog/askUser';
import { SwitchRow } from '@/ui/form/FormRow';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { textStyles } from '@/ui/theme';
import { setShopSms } from '../api';

const captions = {
  on: '关闭后，用户咨询商品未读时，买家不可发送短信提醒卖家',
  off: '开启后，用户咨询商品未读时，买家可以发送短信提醒卖家',
};

/** Whether buyers may remind the shop by SMS. */
export function SmsSwitch() {
  const shop = useRecord({ ask: () => getMyShopDetail() });
  // False while the record has no data, so the hidden rows that hold the room are laid out with
  // the "off" caption.
  const isOn = shop.data?.is_open_sms === 1;
  const send = useLockFn(async (is_open_sms: 0 | 1) => {
    // Changed ahead of the request so that the switch moves at once, since isOn is read from this
    // record.
    shop.change({ is_open_sms });
    // A failed request puts the opposite value back: after sending 1 it becomes 0, after sending 0
    // it becomes 1.
    if (!(await succeed(setShopSms({ is_open_sms })))) shop.change({ is_open_sms: 1 - is_open_sms });
  });
  const askToEnd = () => askUser({ title: '关闭短信提醒', content: captions.on, handleConfirm: () => send(0) });
  const rows = (
    <>
      <SwitchRow label="短信提醒" value={isOn} onValueChange={() => (isOn ? askToEnd() : send(1))} />
      <Text style={styles.caption}>{isOn ? captions.on : captions.off}</Text>
    </>
  );
  // Their room from the start, so that what lies below doesn't move.
  const room = (
    <View aria-hidden style={styles.room}>
      {rows}
    </View>
  );
  return (
    <RecordView isSmall record={shop} empty={null} waiting={room}>
      {rows}
    </RecordView>
  );
}

const push = () => hostModule('RNJPushManager');
const signOn = async () => push().setAlias?.(await SessionStore.getUserPhone());

/** The push service and the server must agree: when the server refuses, the service is put back. */
async function turnOff() {
  push().logout?.();
  const reply = await succeed(pushRIDLogout({ user_id: await SessionStore.getJPushKey() }));
  if (!reply) await signOn();
  return Boolean(reply);
}

async function turnOn() {
  await signOn();
  const rid = await new Promise<string>((resolve) => {
    const service = push();
    // A module without this method must still settle the promise, or turnOn would wait forever and
    // never undo the alias.
    if (service.getRegistrationID) service.getRegistrationID(resolve);
    else resolve('');
  });
  if (!rid) ToastBox.show('当前设备暂不支持消息通知');
  // Without an id nothing is uploaded and reply stays falsy, so the next line logs the service out
  // just as after a failed upload.
  const reply = rid && (await succeed(uploadPushRID({ rid, equipment_type: isIOS() ? 1 : 2 })));
  if (!reply) push().logout?.();
  return Boolean(reply);
}

/** Whether this phone gets the account's notices. */
export function PushSwitch() {
  const [isOn, setIsOn] = useState(true);
  useEffect(() => {
    // Only a stored false switches it off; an account with nothing stored counts as on.
    SessionStore.getPushStatue().then((stored) => setIsOn(stored !== false));
  }, []);
  const change = useLockFn(async () => {
    if (!(await (isOn ? turnOff() : turnOn()))) return;
    // isOn keeps the value of this render after the setter, so the lines below still see the old
    // state: from true they store false and report the closing.
    setIsOn(!isOn);
    SessionStore.savePushStatue(!isOn);
    ToastBox.show(isOn ? '关闭成功！' : '打开成功！');
  });
  const content = isOn ? '关闭后将收不到订单和消息通知，确定关闭吗？' : '确定打开消息通知吗？';
  return <SwitchRow label="消息通知" value={isOn} onValueChange={() => askUser({ content, handleConfirm: change })} />;
}

const styles = StyleSheet.create({
  caption: { ...textStyles.caption, paddingBottom: scaleSizeW(24) },
  room: { opacity: 0, pointerEvents: 'none' },
});
