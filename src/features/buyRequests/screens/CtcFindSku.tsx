/*
 * Lists the requests for one style and lets the user quote on those of others. The style comes
 * from the route through `readStyle`, and without one an empty page is shown. Sort order and grade
 * are state of the list component and go into each question of the pager, so a change to either is
 * followed by a reload. Each row decides from the user's id and `is_quote` whether it offers a
 * quote, and a tap hands the request to CtcQuote.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { getLevel } from '@/core/format/price';
import { GoodClassArray } from '@/core/grades';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { Chip } from '@/ui/form/Chip';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { textStyles } from '@/ui/theme';
import { getAllFind, type Order } from '../api';
import { Faces, PosterLine, PriceLine, RequestLine } from '../request/cards';
import { daysText, endText, readStyle, styleName } from '../request/rules';
import { SharedPage } from '../request/SharedPage';
import type { BuyRequest, BuyRequestStyle } from '../types';

/**
 * Both keys are optional because a tap on a chip leaves just one of them set; a key that is
 * missing adds no order to the question.
 */
type Sorts = Partial<Record<'time_sort' | 'price_sort', Order>>;

/** The requests for one style, on which others quote. */
export default function CtcFindSku({ route }: ScreenProps<'CtcFindSku'>) {
  // The list is a component of its own because hooks can't be called conditionally: its pager and
  // state exist only when there is a style to ask for.
  const style = readStyle(route.params?.item);
  if (style) return <Requests style={style} />;
  return (
    <PageFrame title="求购列表">
      <EmptyUi3 url="package-search" msg="暂无求购" />
    </PageFrame>
  );
}

function Requests({ style }: { style: BuyRequestStyle }) {
  const [sorts, setSorts] = useState<Sorts>({ time_sort: 'desc', price_sort: 'desc' });
  const [degree, setDegree] = useState<number>();
  const [isGrading, setIsGrading] = useState(false);
  // Stays undefined until the session has answered. Until then no row shows a quote button, so the
  // user's own requests don't offer one for a moment.
  const [userId, setUserId] = useState<number>();
  // An effect may return nothing but a cleanup function, so `void` drops the promise.
  useEffect(() => void SessionStore.getUserID().then((id) => setUserId(Number(id))), []);
  const pager = usePager<BuyRequest>({
    ask: (paging) => getAllFind({ ...paging, ...sorts, degree, series_id: style.series_id }),
    focus: 'quiet',
    distance: 0.2,
  });

  // Both orders start as 'desc'. A tap on price replaces the whole state with `price_sort` 'asc',
  // so the time chip is no longer chosen and its arrow points up. A tap on time then gives
  // `time_sort` 'desc' alone, since a missing order also turns to 'desc'.
  const sortChip = (text: string, key: keyof Sorts) => (
    <Chip
      text={`${text} ${sorts[key] === 'desc' ? '↓' : '↑'}`}
      isChosen={Boolean(sorts[key])}
      onPress={() => {
        setSorts({ [key]: sorts[key] === 'desc' ? 'asc' : 'desc' });
        pager.reload();
      }}
    />
  );

  // The link names this same screen and carries the style as JSON text under `item`, the param
  // that `readStyle` gets when the screen opens.
  return (
    <SharedPage title="求购列表" link={{ address_url: 'CtcFindSku', item: JSON.stringify(style) }}>
      <View style={layout.card}>
        <View style={layout.row}>
          <ImagePre url={style.series?.series} style={layout.cover} />
          <View style={layout.column}>
            <Text numberOfLines={1} style={textStyles.title}>
              {styleName(style)}
            </Text>
            <Text style={textStyles.caption}>求购数：{style.cumulative_series_count}</Text>
          </View>
        </View>
        <View style={layout.row}>
          {sortChip('最新', 'time_sort')}
          {sortChip('价格', 'price_sort')}
          <Chip
            text={degree ? getLevel(degree) : '成色'}
            isChosen={Boolean(degree)}
            onPress={() => setIsGrading(true)}
          />
        </View>
      </View>
      <PagedList
        pager={pager}
        empty={<EmptyUi3 url="package-search" msg="暂无求购" top={100} />}
        renderItem={({ item }) => (
          <Row request={item} mayQuote={userId !== undefined && userId !== Number(item.user_id)} />
        )}
      />
      <SelectModal
        visible={isGrading}
        title="选择成色"
        list={GoodClassArray}
        id={degree}
        handleConfirm={({ id }) => {
          // The grade goes into the pager's question as `degree`, which is undefined until one is
          // chosen. Cancelling closes the sheet and leaves grade and list as they were.
          setDegree(id);
          setIsGrading(false);
          pager.reload();
        }}
        handleCancel={() => setIsGrading(false)}
      />
    </SharedPage>
  );
}

/**
 * `mayQuote` hides the button on the user's own requests, while `is_quote` keeps it visible but
 * disabled. The faces come from `quote.list` and the number from `quote_num`, so 3 faces can stand
 * beside a count of 8; an empty list reads as no quotes. The Boolean around the length matters: a
 * bare 0 would be drawn as text outside a Text, which React Native doesn't allow.
 */
function Row({ request, mayQuote }: { request: BuyRequest; mayQuote: boolean }) {
  const page = usePage();
  const { quote, memo, is_quote } = request;
  return (
    <View style={layout.card}>
      <PosterLine poster={request} name={request.show_name}>
        <Text style={layout.warning}>{endText(request.purchase_validity_time)}</Text>
      </PosterLine>
      <RequestLine request={request}>
        <View style={layout.row}>
          {Boolean(quote?.list?.length) && <Faces people={quote?.list} />}
          <Text style={textStyles.caption}>{quote?.list?.length ? `${quote.quote_num}人正在报价` : '暂无报价'}</Text>
        </View>
      </RequestLine>
      {Boolean(memo) && (
        <Text numberOfLines={1} style={textStyles.caption}>
          备注：{memo}
        </Text>
      )}
      <View style={layout.row}>
        <View style={layout.column}>
          <Text style={textStyles.caption}>期望发货时间：{daysText(request.expected_delivery_day)}</Text>
          <PriceLine label="期望采购价：" fen={request.expected_price} />
        </View>
        {mayQuote && (
          <MainButton
            isSmall
            title={is_quote ? '已报价' : '去报价'}
            disabled={Boolean(is_quote)}
            onPress={() => skipPage(page, 'CtcQuote', { item: request })}
          />
        )}
      </View>
    </View>
  );
}
