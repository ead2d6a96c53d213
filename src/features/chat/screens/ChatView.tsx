/*
 * Shows a chat with one other user and connects it to the rest of the app. useThread holds the
 * messages and sends; this screen hands it to ThreadView and adds the callbacks for shops, cards
 * and SMS reminders. Goods can reach the thread in two ways: isProduct is sent by a timer, while
 * goodsInfo waits as an offer until the user sends it or begins to type.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { getShopInfoByHXID } from '../api';
import { ReportDialog } from '../shared/ReportDialog';
import { GoodsFacts } from '../talk/cards';
import { PeerBar } from '../talk/PeerBar';
import { useSMSTip } from '../talk/SMSTipView';
import { ThreadView } from '../talk/ThreadView';
import { useThread } from '../talk/useThread';
import type { ChatMessage, GoodsCard, IMGoodsCard, ProductCard } from '../types';

/** The user chats with another one, and may send the goods that the chat was opened from. */
export default function ChatView({ route }: ScreenProps<'ChatView'>) {
  const page = usePage();
  const { convId = '', isProduct, cantChat } = route.params ?? {};
  const thread = useThread(convId, cantChat);
  const shop = useRecord({ ask: () => getShopInfoByHXID({ username: convId }), of: [convId], isQuiet: true }).data;
  // The route gives just the first value. Null withdraws the offer, and later renders don't bring
  // it back from the parameters.
  const [goodsInfo, setGoodsInfo] = useState(route.params?.goodsInfo as GoodsCard | null | undefined);
  const [isReporting, setIsReporting] = useState(false);
  const sms = useSMSTip();

  // An effect event, so that the timer sees the values of the moment it fires, not those of the
  // first render, when the history may not be loaded. While it is still missing, is_read_only
  // counts as unset and the card is sent.
  const sendProduct = useEffectEvent(() => {
    if (isProduct && !cantChat && !thread.history.data?.is_read_only)
      thread.send({ type: 'card', card: isProduct as ProductCard });
  });
  useEffect(() => {
    eventWithUserId('IM.EnterIMPage');
    // Runs once per mount; leaving within the second clears the timer, and the card isn't sent.
    const timer = setTimeout(sendProduct, 1000);
    return () => clearTimeout(timer);
  }, []);

  const sendGoods = (card: GoodsCard) => {
    thread.send({ type: 'card', card });
    setGoodsInfo(null);
  };

  const customMessageClicked = (card: IMGoodsCard) => {
    if (card.cmd === 'Trade') skipPage(page, 'OrderDetailInsidePage', { order_no: card.order_no });
    else skipPage(page, 'MyGoodsDetailView', { stock_code: card.stockCode ?? '' });
  };

  // Asks anew instead of using shop, because an avatar may belong to someone other than convId.
  // When dataOf yields nothing, neither branch runs; the toast is for a user found without a
  // shop_id.
  const goShop = useLockFn(async (username: string) => {
    const found = await dataOf(getShopInfoByHXID({ username }));
    if (found?.shop_id) openPage(page, 'ShopDetailPage', { shopId: found.shop_id });
    else if (found) ToastBox.show('该用户无店铺信息');
  });

  const remind = ({ id, from, to, body }: ChatMessage) => {
    // A Trade card carries an order number and no stockCode, so its reminder goes without one,
    // like that of a text.
    const stockCode = body.type === 'card' && body.card.cmd !== 'Trade' ? body.card.stockCode : undefined;
    sms.requestSMSTip({ messageId: id, sender: from.username, to, stockCode });
  };

  return (
    <PageFrame
      hasKeyboard
      title={thread.history.data?.peer.nickname}
      rightIcon="ellipsis"
      rightAction={() => setIsReporting(true)}
    >
      {shop && <PeerBar shop={shop} onShop={() => goShop(convId)} />}
      <ThreadView
        thread={thread}
        cantChat={cantChat}
        onAvatar={goShop}
        onCard={customMessageClicked}
        onRemind={remind}
        onBeginEditing={() => setGoodsInfo(null)}
        offer={
          goodsInfo && (
            <View style={layout.row}>
              <View style={styles.goods}>
                <GoodsFacts card={goodsInfo} />
              </View>
              <MainButton isSmall title="发送商品" style={styles.send} onPress={() => sendGoods(goodsInfo)} />
            </View>
          )
        }
      />
      <ReportDialog visible={isReporting} onClose={() => setIsReporting(false)} />
      {sms.overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  goods: { flex: 1 },
  send: { minWidth: 0 },
});
