/*
 * Shows the user's quotes as a two-column paged grid. Each entry is a quote that carries its
 * request in `want_to_buy`, and the tile is built around that request, with the wished price and
 * the quoted one below each other. A tap passes both objects to CtcQuoteDetail, which draws them
 * without loading them again.
 */
import { Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { getQuoteList } from '../api';
import { PosterLine, PriceLine, RequestTile, StateWord, tiles } from '../request/cards';
import { isOpen } from '../request/rules';
import type { BuyRequestQuote } from '../types';

/** The quotes that the user has made. */
export default function CtcQuoteList() {
  const page = usePage();
  const pager = usePager<BuyRequestQuote>({ ask: getQuoteList, perPage: 20, distance: 0.3, focus: 'quiet' });
  return (
    <PageFrame title="我的报价">
      <PagedList
        pager={pager}
        numColumns={2}
        contentContainerStyle={tiles.list}
        empty={<EmptyUi3 url="message-square-quote" msg="还没有报过价" />}
        renderItem={({ item: data }) => {
          // The request is optional in a quote. Without it there is no poster, state or wished
          // price to draw, so the entry shows nothing.
          const item = data.want_to_buy;
          if (!item) return null;
          const head = (
            <PosterLine poster={item} name={item.shop_name}>
              <StateWord isOpen={isOpen(item)} />
            </PosterLine>
          );
          // `item` and `data` keep the same meaning from here through CtcQuoteDetail to CtcQuote:
          // the request and the quote on it.
          return (
            <RequestTile request={item} head={head} onPress={() => skipPage(page, 'CtcQuoteDetail', { item, data })}>
              <PriceLine kind="plain" label="求购价：" fen={item.expected_price} />
              <PriceLine label="我的报价：" fen={data.quote_price} />
              <Text style={layout.link}>查看详情</Text>
            </RequestTile>
          );
        }}
      />
    </PageFrame>
  );
}
