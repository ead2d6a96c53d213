import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { asRefusal, dataOf, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Window } from '@/ui/dialog/Window';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { checkIfCanSendSMS, querySMSCount, sendSMSTip } from '../api';
import type { SMSTipEvent } from '../types';

const fieldsOf = ({ messageId, sender, to, stockCode }: SMSTipEvent) => ({
  message_id: messageId,
  username: sender,
  shop_username: to,
  stock_code: stockCode,
});

/** Turns a refusal by `result` into a failure: the endpoints of the reminders refuse with `code` 0 too. */
async function granted(call: Promise<Reply<{ result?: boolean }>>) {
  const reply = await call;
  return isOk(reply) && !reply.data?.result ? asRefusal(reply) : reply;
}

/** Reminds the other side of a message by SMS, of which the user has only so many. */
export function useSMSTip() {
  const [pending, setPending] = useState<{ event: SMSTipEvent; count: number }>();
  const page = usePage();
  const close = () => setPending(undefined);

  const requestSMSTip = useLockFn(async (event: SMSTipEvent) => {
    if (!(await succeed(granted(checkIfCanSendSMS(fieldsOf(event)))))) return;
    const left = await succeed(querySMSCount(), page);
    if (left) setPending({ event, count: left.data?.remain_num ?? 0 });
  });
  const sendOnce = useSendOnce(pending?.event.messageId);
  async function remind(event: SMSTipEvent) {
    const call = granted(sendSMSTip(fieldsOf(event)));
    // After a failure the sheet stays open; its count, read anew, shows whether the reminder went out.
    if (!isOk(await call.catch(() => undefined))) {
      dataOf(querySMSCount()).then((left) =>
        setPending((now) => now && { ...now, count: left?.remain_num ?? now.count }),
      );
    }
    return call;
  }
  const send = () =>
    pending &&
    sendOnce({
      call: () => remind(pending.event),
      lookIn: '短信提醒的剩余次数处',
      successToast: '发送成功',
      onDone: close,
    });

  return {
    requestSMSTip,
    overlay: (
      <Window visible={Boolean(pending)} onRequestClose={close}>
        <SMSTipView count={pending?.count ?? 0} sendAction={send} cancelAction={close} />
      </Window>
    ),
  };
}

function SMSTipView({
  count,
  sendAction,
  cancelAction,
}: {
  count: number;
  sendAction: () => void;
  cancelAction: () => void;
}) {
  const paddingBottom = useBottomGap();
  return (
    <View style={styles.mask}>
      <View style={[styles.panel, { paddingBottom }]}>
        <Text style={styles.band}>消息转短信，消息必达</Text>
        <Touch onPress={() => void sendAction()}>
          <Text style={[styles.button, styles.send]}>短信提醒（剩余{count}次)</Text>
        </Touch>
        <Touch style={styles.cancel} onPress={cancelAction}>
          <Text style={styles.button}>取消</Text>
        </Touch>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  mask: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.mask },
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  band: { ...textStyles.caption, backgroundColor: colors.field, lineHeight: scaleSizeW(80), textAlign: 'center' },
  button: { ...textStyles.title, lineHeight: scaleSizeW(120), textAlign: 'center' },
  send: { color: colors.accent },
  cancel: { borderTopWidth: 1, borderTopColor: colors.line },
});
