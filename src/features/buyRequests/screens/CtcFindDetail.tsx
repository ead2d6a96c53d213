/*
 * Loads one request by the id in the route and shows it above a paged list of its quotes. The
 * request sits in a record and the quotes in a pager, two separate stores that the inner component
 * has to keep in step: closing the request reloads both, while a phone lookup patches both in
 * place without asking the server again. A rating touches the quote row alone. The request card is
 * drawn as the list's header, so it scrolls with the quotes, and the bar that ends the request
 * stays below the list while the status is open.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { askUser } from '@/ui/dialog/askUser';
import { Chip } from '@/ui/form/Chip';
import { SubmitBar } from '@/ui/form/orderParts';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { useRecord } from '@/ui/page/useRecord';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { closeFind, getFindDetail, getFindDetailList, type Order } from '../api';
import { requestStatus } from '../codes';
import { RequestCard, StateTag } from '../request/cards';
import { QuoteRow } from '../request/QuoteRow';
import { endText, isOpen } from '../request/rules';
import type { BuyRequest, BuyRequestQuote } from '../types';

/** One of the user's requests with the quotes on it. */
export default function CtcFindDetail({ route }: ScreenProps<'CtcFindDetail'>) {
  const w_t_b_id = route.params?.w_t_b_id;
  // Without an id in the route there is no question to ask, so `ask` stays undefined and no call
  // goes out with a missing id.
  const record = useRecord({ ask: w_t_b_id ? () => getFindDetail({ w_t_b_id }) : undefined, of: [w_t_b_id] });
  return (
    <PageFrame title="求购详情">
      <RecordView record={record}>{(request) => <Quotes request={request} record={record} />}</RecordView>
    </PageFrame>
  );
}

function Quotes({ request, record }: { request: BuyRequest; record: LoadedRecord<BuyRequest> }) {
  // The default of 0 keeps the sum in `onLookedUp` a number when the server leaves the count out:
  // a first lookup then gives 1 and not NaN.
  const { id: w_t_b_id, query_num = 0 } = request;
  const [quote_sort, setQuoteSort] = useState<Order>('desc');
  const quotes = usePager<BuyRequestQuote>({ ask: (paging) => getFindDetailList({ ...paging, w_t_b_id, quote_sort }) });
  const reload = () => Promise.all([record.reload(), quotes.reload()]);

  const send = useSendOnce(w_t_b_id);
  // Ending the request changes its status on the server, so both stores are loaded again once the
  // send is done.
  const close = () =>
    send({
      call: () => closeFind({ id: w_t_b_id, status: requestStatus.ended, loading: true }),
      isHarmless: true,
      onDone: reload,
    });
  // A lookup also ends the request, so the record gets the ended status here and the bar at the
  // bottom goes away. With 2 lookups at the tap the record gets 3, even if a reload in between has
  // already brought 3.
  function onLookedUp(id: number, user_phone: string) {
    quotes.change(id, { user_phone, is_see: 1 });
    // Counted from what it was at the tap: after a lost answer the record may hold the new number already.
    record.change({ status: requestStatus.ended, query_num: query_num + 1 });
  }

  // When the server names no total, the list counts the rows that have come, and more may follow.
  const isCounting = quotes.total > 0 && quotes.total === quotes.rows.length && !quotes.atEnd && !quotes.loading;
  // With 20 rows loaded, a total of 20 and the end not reached, the title reads 20+. A server
  // total of 35 beside 20 rows shows as 35 without the plus.
  const header = (
    <>
      <RequestCard request={request}>
        <View style={layout.spread}>
          <StateTag isOpen={isOpen(request)} />
          {isOpen(request) && <Text style={layout.warning}>{endText(request.purchase_validity_time)}</Text>}
        </View>
      </RequestCard>
      <View style={[layout.card, layout.spread]}>
        <Text style={textStyles.title}>
          收到的报价（{quotes.total}
          {isCounting && '+'}）
        </Text>
        <Chip
          text={quote_sort === 'desc' ? '价格从高到低' : '价格从低到高'}
          onPress={() => {
            // The chip names the order in force and not the one that a tap leads to, so 'desc'
            // reads as high to low and a tap turns it to 'asc'.
            setQuoteSort(quote_sort === 'desc' ? 'asc' : 'desc');
            reload();
          }}
        />
      </View>
    </>
  );

  return (
    <>
      <PagedList
        pager={quotes}
        ListHeaderComponent={header}
        onRefresh={() => {
          // The header shows the request and the rows show the quotes, so pulling down has to
          // refresh both.
          record.reload();
          quotes.pull();
        }}
        empty={<EmptyUi3 url="message-square-quote" msg="暂无报价" top={20} />}
        renderItem={({ item }) => (
          <QuoteRow
            key={item.id}
            quote={item}
            w_t_b_id={w_t_b_id}
            query_num={query_num}
            onLookedUp={(phone) => onLookedUp(item.id, phone)}
            onRated={() => quotes.change(item.id, { is_evaluate: 1 })}
          />
        )}
      />
      {request.status === requestStatus.open && (
        <SubmitBar
          title="结束求购"
          onPress={() =>
            askUser({ title: '结束报价', content: '本次操作将立即结束您的报价\n确认提交吗', handleConfirm: close })
          }
        />
      )}
    </>
  );
}
