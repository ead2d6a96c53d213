/*
 * Shows one order with its ranked bids and, while bidding is open, a form to send or change the
 * merchant's own price. Typed text is filtered at each change, turned into a bid by `readBid` on
 * submit and sent; success and refusal both reload the order, so the ranking and the form follow
 * the platform's state. A successful bid also reports to the page that opened this one, through
 * `callback`. Beside that, the first photo can be used to search for similar styles, and the one
 * picked changes only what is displayed, not the bid.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { useLockFn } from '@/core/lock';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getAiImgV2 } from '@/features/recognition/api';
import { Input } from '@/ui/form/Input';
import { NoteField, SubmitBar } from '@/ui/form/orderParts';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { bidPrice, getBidPriceDetail } from '../api';
import { bidStatus } from '../codes';
import { AiComponents } from '../order/AiComponents';
import { AiSameMask } from '../order/AiSameMask';
import { BidRankList } from '../order/BidRankList';
import { Countdown } from '../order/Countdown';
import { GoodsCard } from '../order/orderCards';
import { bannersOf, bidInputText, readBid, STATUS } from '../order/rules';

/**
 * The start of both the form and its last submitted state. They are compared by value, so text
 * that is typed and deleted again counts as no change.
 */
const empty = { low: '', high: '', remark: '' };

/** A merchant looks at an item and at the other bids, and names a price or a range. */
export default function MerchantBidQuote({ route }: ScreenProps<'MerchantBidQuote'>) {
  const { order_no = '', callback } = route.params ?? {};
  const [fields, set] = useSetState(empty);
  // What was last sent successfully; the form is compared with it to tell whether input would be
  // lost on leaving.
  const [submitted, setSubmitted] = useState(empty);
  const { low, high, remark } = fields;
  const [similar, setSimilar] = useState<PlatformItem[]>([]);
  const [isComparing, setIsComparing] = useState(false);
  const [picked, setPicked] = useState<PlatformItem>();
  // Without an order number no request function is handed over at all.
  const order = useRecord({ ask: order_no ? () => getBidPriceDetail({ order_no }) : undefined, of: [order_no] });
  const isOpen = order.data?.status === bidStatus.open;
  // Once bidding is over the form is gone from the page, so leaving raises no question even if
  // something had been typed.
  const goBack = useLeaveQuestion(isOpen && !isEqual(fields, submitted));
  const bids = order.data?.bidding_records ?? [];
  // Counts from 1, with 0 for no bid: an own bid at index 2 gives place 3, while a search without
  // result gives -1 and so 0. The title and the submit button both test it as a yes or no.
  const place = bids.findLastIndex((bid) => bid.is_current_user) + 1;
  const photo = order.data && bannersOf(order.data)[0];
  // A style picked from the search results takes precedence over the one that came with the order.
  const style = picked ?? order.data?.ai_data;

  const page = usePage();
  const send = useSendOnce(order_no);
  const submit = () => {
    // `readBid` answers with a text when the input makes no valid bid; that text is shown and
    // nothing is sent.
    const bid = readBid(low, high);
    if (typeof bid === 'string') return ToastBox.show(bid);
    return send({
      call: () => bidPrice({ order_no, ...bid, remark, loading: true }),
      lookIn: '“我的出价”',
      isEdit: true,
      form: [bid, remark],
      // `fields` is the form as it was when submit was pressed, so anything typed while the bid
      // was on its way still counts as unsent. The caller gets the order as loaded before this
      // bid, which is enough for the merchant list: it needs just `id` and `order_no` and fetches
      // the rest itself.
      onDone() {
        setSubmitted(fields);
        if (order.data && typeof callback === 'function') callback(order.data, true);
        order.reload();
      },
      // The seller may have ended the bidding meanwhile.
      onRefused: () => order.reload(),
    });
  };

  // Each step can end the search: a failed request stops it without opening the comparison, and a
  // reply without items shows a toast. The results are stored before the comparison opens on them.
  const searchStyles = useLockFn(async () => {
    // The query asks Aliyun OSS for the photo processed by its `img-search` style. `photo` is set
    // whenever this runs, because the search is offered only if there is one.
    const image_src = `${photo}?x-oss-process=style/img-search`;
    const reply = await succeed(
      getAiImgV2({ image_src, category_id: order.data?.category_id, is_error_not_show: 1, loading: true }),
      page,
    );
    if (!reply) return;
    if (!reply.data?.items?.length) return ToastBox.show('暂未识别出商品');
    setSimilar(reply.data.items);
    setIsComparing(true);
  });

  return (
    <PageFrame isForm title="商家出价" goBack={goBack}>
      <RecordView record={order}>
        {(data) => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
              <GoodsCard isCounted order={data} />
              <View style={layout.card}>
                <SectionTitle title="我的出价" note={place ? `当前第 ${place} 名` : '尚未出价'}>
                  {isOpen ? (
                    <Countdown endTime={data.end_time} onTimeEnd={order.reload} />
                  ) : (
                    <Tag tone="grey" text={STATUS[data.status]} />
                  )}
                </SectionTitle>
                {isOpen && (
                  <>
                    <View style={layout.row}>
                      <BidInput placeholder="最低价" value={low} onChangeText={(text) => set({ low: text })} />
                      <Text style={textStyles.caption}>~</Text>
                      <BidInput placeholder="最高价" value={high} onChangeText={(text) => set({ high: text })} />
                    </View>
                    <Text style={textStyles.caption}>只填一项即为一口价；最高价不超过最低价的 1.5 倍</Text>
                    <NoteField
                      value={remark}
                      placeholder="给卖家留言（选填）"
                      onChangeText={(text) => set({ remark: text })}
                    />
                  </>
                )}
                <BidRankList bidList={bids} />
              </View>
              <AiComponents style={style} degree={data.degree} onSearch={photo ? searchStyles : undefined} />
            </ScrollView>
            {isOpen && <SubmitBar title={place ? '修改出价' : '提交出价'} onPress={submit} />}
          </>
        )}
      </RecordView>
      <AiSameMask
        visible={isComparing}
        list={similar}
        url={photo}
        spu_id={style?.id}
        onSelected={(one) => {
          // Changes `style`, and with it both the style card and the `spu_id` of the comparison.
          setPicked(one);
          setIsComparing(false);
        }}
        handleClose={() => setIsComparing(false)}
      />
    </PageFrame>
  );
}

/**
 * One end of the price range. Text passes through `bidInputText` before it reaches the parent, so
 * the state behind `value` holds filtered input only. The other props are spread first, which
 * keeps a caller from replacing the keyboard, the length limit or the style.
 */
const BidInput = ({
  onChangeText,
  ...field
}: {
  value: string;
  placeholder: string;
  onChangeText: (text: string) => void;
}) => (
  <View style={styles.frame}>
    <Text style={textStyles.title}>¥</Text>
    <Input
      {...field}
      keyboardType="number-pad"
      maxLength={7}
      style={[styles.input, !field.value && textStyles.hint]}
      onChangeText={(text) => onChangeText(bidInputText(text))}
    />
  </View>
);

/**
 * `flex: 1` on the frame lets the two price fields share the row equally on both sides of the "~".
 */
const styles = StyleSheet.create({
  frame: {
    ...layout.row,
    flex: 1,
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  input: { ...textStyles.title, flex: 1, minWidth: 0, height: scaleSizeW(88) },
});
