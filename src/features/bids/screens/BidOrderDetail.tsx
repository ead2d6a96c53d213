/*
 * Shows a seller's own order with its status, bids and goods, and lets the bidding be ended or
 * cancelled while it is open. Both actions take the same path: a question to the user, one guarded
 * send, then a reload, so the view follows the server's status instead of a guess made here. The
 * countdown reloads the order too when it runs out. BidsCard shows the first bids and opens a
 * sheet with a merchant's contact details.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { VxFeedbackModal } from '@/ui/dialog/VxFeedbackModal';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { cancelBidOrder, completeBidOrder, getBidOrderDetail } from '../api';
import { bidStatus } from '../codes';
import { AiComponents } from '../order/AiComponents';
import { BidRankList } from '../order/BidRankList';
import { Countdown } from '../order/Countdown';
import { GoodsCard } from '../order/orderCards';
import { ORDER_STATUS, STATUS_D } from '../order/rules';
import type { BidOrder, BidRecord } from '../types';

/** The bids on the user's item: the seller ends or cancels the bidding, and contacts the best three. */
export default function BidOrderDetail({ route }: ScreenProps<'BidOrderDetail'>) {
  // A missing order_no becomes '', which is falsy, so the record below asks for nothing.
  const { order_no = '', callback } = route.params ?? {};
  const [showsFeedback, setShowsFeedback] = useState(false);
  const order = useRecord({ ask: order_no ? () => getBidOrderDetail({ order_no }) : undefined, of: [order_no] });

  const send = useSendOnce(order_no);
  // Serves cancelling and completing alike. The type is borrowed from cancelBidOrder, so any
  // endpoint passed in has to accept the same arguments.
  const end = (endpoint: typeof cancelBidOrder) =>
    send({
      call: () => endpoint({ order_no, loading: true }),
      isHarmless: true,
      // The opener hears of the change first, then this page loads the order again. Once the
      // status is no longer open, the countdown and the bottom bar disappear with it.
      onDone() {
        // The callback is optional, and many ways into this page may pass none.
        if (typeof callback === 'function') callback();
        order.reload();
      },
      // Its time may have run out meanwhile.
      onRefused: () => order.reload(),
    });
  // Nothing is sent until the user confirms: the endpoint is only carried along in handleConfirm.
  const confirm = (content: string, endpoint: typeof cancelBidOrder) =>
    askUser({ title: '提示', content, confirmText: '确定', handleConfirm: () => end(endpoint) });

  // Everything that depends on the bidding being open is tested against the loaded status, not
  // against local state. An unknown status gives an empty title and no explanation, since both
  // text tables return undefined for it. The AI card appears only for orders that carry ai_data.
  // The feedback dialog sits outside RecordView, so customer service can be reached even when the
  // order fails to load.
  return (
    <PageFrame title="竞价详情" rightTitle="客服" rightAction={() => setShowsFeedback(true)}>
      <RecordView record={order}>
        {(data) => (
          <>
            <ScrollView
              contentContainerStyle={layout.page}
              refreshControl={<PullDown refreshing={order.pulling} onRefresh={order.pull} />}
            >
              <View style={layout.card}>
                <SectionTitle title={STATUS_D[data.status] ?? ''}>
                  {data.status === bidStatus.open && <Countdown endTime={data.end_time} onTimeEnd={order.reload} />}
                </SectionTitle>
                <Text style={textStyles.label}>{ORDER_STATUS[data.status]}</Text>
                <View style={layout.row}>
                  <Tag tone="member" text="必读" />
                  <Text style={[textStyles.caption, layout.fill]}>出价依据图片给出，成交价以实物评估为准</Text>
                </View>
              </View>
              <BidsCard order={data} />
              <GoodsCard order={data} />
              {data.ai_data && <AiComponents style={data.ai_data} degree={data.degree} />}
            </ScrollView>
            {data.status === bidStatus.open && (
              <BottomBar style={layout.row}>
                <MainButton
                  kind="outlined"
                  title="取消竞价"
                  style={layout.fill}
                  onPress={() => confirm('取消后订单关闭，无法继续竞价，是否确认取消？', cancelBidOrder)}
                />
                <MainButton
                  title="结束竞价"
                  style={layout.fill}
                  onPress={() => confirm('结束后订单将无法继续竞价，是否确认结束？', completeBidOrder)}
                />
              </BottomBar>
            )}
          </>
        )}
      </RecordView>
      <VxFeedbackModal visible={showsFeedback} handleCancel={() => setShowsFeedback(false)} />
    </PageFrame>
  );
}

/**
 * Lists at most five bids and leaves the rest to the AllBids page. It is a component of its own so
 * that opening the contact sheet redraws just this card.
 */
function BidsCard({ order: { status, bidding_records } }: { order: BidOrder }) {
  const page = usePage();
  // Holds the chosen bid and also says whether the sheet is open: undefined means closed, so there
  // is no second flag to keep in step.
  const [contact, setContact] = useState<BidRecord>();
  const bidList = bidding_records ?? [];
  // The note about waiting for merchants appears only while the order is open; afterwards an empty
  // list gets the warning further down instead.
  const title =
    bidList.length > 0
      ? `本次出价商家：${bidList.length}家`
      : `出价商家：0家${status === bidStatus.open ? '（等待商家出价）' : ''}`;
  // An empty or missing value shows '-' and gets no press handler, so the dash can't be copied.
  const copyRow = (label: string, value?: string) => (
    <FactRow
      label={label}
      value={value || '-'}
      icon="copy"
      onPress={value ? () => copyText(value, '已复制到剪贴板') : undefined}
    />
  );
  // With exactly five bids the link is absent, as all of them are shown; with six it appears and
  // passes on the full list, not the slice. Contacting is offered only for a completed order, so a
  // cancelled one still shows its prices but gives no way to a merchant. A tapped bid goes through
  // setContact, which opens the sheet.
  return (
    <View style={layout.card}>
      <SectionTitle
        title={title}
        more="全部报价"
        onMore={bidList.length > 5 ? () => skipPage(page, 'AllBids', { bidList }) : undefined}
      />
      <BidRankList bidList={bidList.slice(0, 5)} showConcat={status === bidStatus.completed} contactShop={setContact} />
      {bidList.length === 0 && status !== bidStatus.open && (
        <Text style={layout.warning}>无商家出价，可尝试重新提交</Text>
      )}
      <CustomModal
        visible={contact !== undefined}
        title={contact?.shop_name}
        onRequestClose={() => setContact(undefined)}
      >
        <View style={layout.sheet}>
          {copyRow('联系电话', contact?.shop_phone)}
          {copyRow('微信号', contact?.shop_wechat_code)}
          <FactRow label="商家留言" value={contact?.remark || '-'} />
        </View>
      </CustomModal>
    </View>
  );
}
