/*
 * Makes a new quote on a request or edits an earlier one. The route decides which: `item` is the
 * request, and `data`, when given, is the quote to edit. Both ways share the form and `submit`,
 * and differ in the starting values, the endpoint and the texts. Without a request the page is
 * empty and has no submit bar.
 */
import { ScrollView, Text } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { SubmitBar } from '@/ui/form/orderParts';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { Load } from '@/ui/page/Load';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { getQuoteList, getTodayCount, quoteEdit, quotePublish } from '../api';
import { RequestCard } from '../request/cards';
import { TermsForm, useTerms } from '../request/TermsForm';

/** A quote on somebody's request: a new one starts from the buyer's wishes. */
export default function CtcQuote({ route }: ScreenProps<'CtcQuote'>) {
  const page = usePage();
  const { item, data } = route.params ?? {};
  // A new quote copies the request's terms but clears the photos, since those show the buyer's
  // wish and not the goods on offer, and it starts without a price. Without `item` the spread adds
  // nothing, so the hook still gets an object.
  const terms = useTerms(data ?? { ...item, image: '' }, data?.quote_price);
  // The count is extra information: a dash stands in its place until it arrives, and a count of 0
  // is shown as 0.
  const count = useRecord({ ask: () => getTodayCount(), isQuiet: true }).data?.count;
  const send = useSendOnce(item?.id);

  function submit(w_t_b_id: number) {
    const given = terms.read();
    if (!given) return;
    const offer = { ...given.terms, w_t_b_id, quote_price: given.price, loading: true };
    // Finds a new quote by its photos and price among the first 20. An edit passes no `find`: if
    // just the grade was changed, the old quote would match as well and prove nothing.
    const find = async () =>
      (await dataOf(getQuoteList({ page: 1, per_page: 20 })))?.data?.some(
        ({ image, quote_price }) => image === offer.image && quote_price === offer.quote_price,
      );
    return send({
      call: () => (data ? quoteEdit({ ...offer, id: data.id }) : quotePublish(offer)),
      lookIn: '我的报价',
      isEdit: Boolean(data),
      form: offer,
      find: data ? undefined : find,
      successToast: data ? '修改成功' : '报价成功',
      onDone() {
        // The detail below still shows the old quote, so it closes too.
        closePage(page, { also: ['CtcQuoteDetail'] });
      },
    });
  }

  return (
    <PageFrame isForm title={data ? '修改报价' : '我要报价'} goBack={terms.goBack}>
      {item ? (
        <>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
            <RequestCard request={item}>
              <Text style={layout.link}>您今日已报价 {count ?? '-'} 次</Text>
            </RequestCard>
            <TermsForm terms={terms} priceLabel="我的报价" daysTitle="承诺发货时间" />
          </ScrollView>
          <SubmitBar title="提交报价" onPress={() => submit(item.id)} />
        </>
      ) : (
        <EmptyUi3 />
      )}
      {terms.pictures.busy && <Load />}
    </PageFrame>
  );
}
