/*
 * Joins the customer service thread with the order the user came from. The thread is loaded first,
 * then the server is told that the user entered, and the order card is offered until it is sent or
 * closed.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { enterService } from '../api';
import { OrderFacts } from '../talk/cards';
import { ThreadView } from '../talk/ThreadView';
import { useThread } from '../talk/useThread';
import { type ServiceOrderCard, type ServiceParams, serviceName } from '../types';

/** The chat with customer service, with an order card that can be sent or put away. */
export default function CustomerServiceView({ staffId, userInfo, orderInfo }: ServiceParams) {
  const thread = useThread(serviceName);
  const [showSend, setShowSend] = useState(true);

  useEffect(() => {
    eventWithUserId('QiyuServiceEnter');
  }, []);
  const { hasLoaded } = thread.history;
  // Waits for the history, so entering isn't announced before the thread has loaded. It is
  // announced again if staffId or userInfo changes; without them 0 and an empty text are sent.
  useEffect(() => {
    if (hasLoaded) dataOf(enterService({ staff_id: staffId || 0, user_info: userInfo || '' }));
  }, [hasLoaded, staffId, userInfo]);

  // The card goes away at once, without waiting for the outcome of the sending, so a second tap
  // can't send the order twice.
  const sendGoods = (order: ServiceOrderCard) => {
    thread.send({ type: 'order', order });
    setShowSend(false);
  };

  const offer = showSend && orderInfo && (
    <>
      <OrderFacts order={orderInfo} />
      <View style={styles.buttons}>
        <MainButton isSmall kind="outlined" title="关闭" onPress={() => setShowSend(false)} />
        <MainButton isSmall title="发送订单" onPress={() => sendGoods(orderInfo)} />
      </View>
    </>
  );
  return <ThreadView thread={thread} offer={offer} />;
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(20), marginTop: scaleSizeW(20) },
});
