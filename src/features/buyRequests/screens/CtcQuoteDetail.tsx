/*
 * Shows one quote and the request it answers, both taken from the route and not loaded again. That
 * is why CtcQuote closes this screen after an edit: it would go on showing the old values. The one
 * thing it asks for is the list of parts, which turns the ids in the quote into names. The edit
 * bar needs the request, the quote and a request that is still open, and passes both objects on.
 */
import { ScrollView, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { getLevel } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { SubmitBar } from '@/ui/form/orderParts';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { getCtcFit } from '../api';
import { PosterLine, RequestCard, StateTag } from '../request/cards';
import { daysText, isOpen, largePhoto } from '../request/rules';

/** One of the user's quotes, below the request that it answers. */
export default function CtcQuoteDetail({ route }: ScreenProps<'CtcQuoteDetail'>) {
  const page = usePage();
  const { item, data } = route.params ?? {};
  const fits = useRecord({ ask: () => getCtcFit({ category_id: categoryIds.bags, page: 1, per_page: 100 }) }).data
    ?.data;
  // `commaList` gives texts, so the id is turned into text before the comparison. With parts "3,7"
  // and fits 3, 5 and 7, the names of 3 and 7 remain, in the order of the fits. Before the fits
  // arrive this is undefined and the row falls back to `parts_arr`; an empty result doesn't fall
  // back, but joins to an empty text and shows as 无.
  const parts = fits
    ?.filter(({ id }) => commaList(data?.parts).includes(String(id)))
    .map(({ parts_name }) => parts_name);
  return (
    <PageFrame title="报价详情">
      {item ? (
        <ScrollView contentContainerStyle={layout.page}>
          <RequestCard request={item}>
            <PosterLine poster={item} name={item.shop_name}>
              <StateTag isOpen={isOpen(item)} />
            </PosterLine>
          </RequestCard>
          {data && (
            <View style={layout.card}>
              <SectionTitle title="我的报价">
                <Price fen={data.quote_price} />
              </SectionTitle>
              <PhotoGrid urls={commaList(data.image)} largeOf={largePhoto} />
              <View>
                <FactRow label="成色" value={getLevel(data.degree)} />
                <FactRow label="配件" value={(parts ?? data.parts_arr)?.join('/') || '无'} />
                <FactRow label="承诺发货时间" value={daysText(data.expected_delivery_day)} />
              </View>
            </View>
          )}
        </ScrollView>
      ) : (
        <EmptyUi3 />
      )}
      {item && data && isOpen(item) && (
        <SubmitBar title="修改报价" onPress={() => skipPage(page, 'CtcQuote', { item, data })} />
      )}
    </PageFrame>
  );
}
