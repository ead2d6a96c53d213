import type { FlashListRef } from '@shopify/flash-list';
import { type ReactNode, useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { pageReset, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { cheerfulFooter, PagedList } from '@/ui/list/PagedList';
import { useSoonSettled } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton, SmallWait } from '@/ui/page/Skeleton';
import { ShotView } from '@/ui/share/ShotView';
import { CommonStyles, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getCheckRankList } from '../api';
import { Amount, Change } from '../cards/Amount';
import { Floating } from '../cards/Floating';
import { IncView } from '../cards/IncView';
import { RankLine } from '../cards/RankLine';
import { smallText, square } from '../cards/styles';
import { useShare } from '../cards/useShare';
import {
  BoardBlock,
  type BoardChoice,
  bagBoard,
  boardExplanations,
  releaseBoard,
  useBrands,
  watchBoard,
} from '../home/boards';
import { HomeHeader, useHomeHeader } from '../home/HomeHeader';
import { filterDay } from '../rules';
import type { RankRow } from '../types';
import { useChoiceList } from '../useChoiceList';

/** The entrance of the price check: the search, the followed styles, new releases and the ranking boards. */
export default function CheckPriceHome({ route }: ScreenProps<'CheckPriceHome'>) {
  const { isWatch, type } = route.params ?? {};
  const page = usePage();
  const list = useRef<FlashListRef<RankRow>>(null);
  const headerHeight = useRef(0);
  const [isStuck, setIsStuck] = useState(false);
  const [isFar, setIsFar] = useState(false);
  const [showInc, setShowInc] = useState(false);
  const { shotRef, handleAction, overlay } = useShare({ address_url: 'CheckPriceHome' });

  const header = useHomeHeader();
  const { pager, choice, choose } = useChoiceList<RankRow, BoardChoice>(
    { board: isWatch ? watchBoard : bagBoard, brand_id: 0 },
    {
      perPage: 20,
      end: 'empty',
      idOf: ({ spu_id }) => spu_id,
      spinner: { first: false, reload: true },
      async ask(paging, { board, brand_id }) {
        const date_period_type = board === releaseBoard ? 2 : 3;
        const reply = await getCheckRankList({
          ...paging,
          category_id: board.category_id,
          brand_id,
          type: board.type,
          date_period_type,
        });
        return reply && { ...reply, data: { data: reply.data?.[0]?.rank_list ?? [] } };
      },
    },
  );
  const { category_id } = choice.board;
  const brands = useBrands(category_id);
  const isReady = useSoonSettled(pager, ...header.parts);

  const toFirstRow = () => list.current?.scrollToOffset({ offset: headerHeight.current, animated: true });
  const showWatches = useEffectEvent(toFirstRow);
  const [visits, setVisits] = useState(1);
  useFocus(() => {
    eventWithUserId('App.priceHome.home');
  });
  useComeBack(() => {
    choose({}, { spinner: false });
    setVisits(visits + 1);
  });
  useEffect(() => {
    if (!(isWatch && isReady && visits)) return;
    const timer = setTimeout(showWatches, 1000);
    return () => clearTimeout(timer);
  }, [isWatch, isReady, visits]);

  if (!isReady) return <CheckPriceHolderPage />;

  // While a switch is on its way, the rows are still those of the board before.
  const shown = pager.fields.choice?.board ?? choice.board;
  const goDetail = ({ spu_id, goods_pic }: RankRow) =>
    skipPage(page, 'CheckPriceDetail', { id: spu_id, cid: shown.category_id, url: goods_pic, path: shown.path });

  const boards = { ...choice, brands: brands.list, onExplain: () => setShowInc(true) };

  return (
    <PageFrame
      title="行情查价"
      goBack={type === 'list' ? () => pageReset('Tabbar') : undefined}
      renderRight={() => (
        <View style={row}>
          <HeadButton icon="clock" text="查价记录" onPress={() => skipPage(page, 'CheckPriceRecord')} />
          <HeadButton icon="share-2" text="分享" onPress={handleAction} />
        </View>
      )}
    >
      <ShotView ref={shotRef} style={CommonStyles.container_f7f8fa}>
        <PagedList
          ref={list}
          recycles
          pager={pager}
          footer={cheerfulFooter}
          contentContainerStyle={styles.list}
          empty={<EmptyUi3 msg="暂无上榜款式" top={24} />}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent: { contentOffset } }) => {
            setIsStuck(contentOffset.y > headerHeight.current);
            setIsFar(contentOffset.y > headerHeight.current + scaleSizeW(800));
          }}
          onRefresh={() => {
            pager.pull();
            header.reload();
            brands.reload();
          }}
          ListHeaderComponent={
            <>
              <View
                onLayout={({ nativeEvent }) => {
                  headerHeight.current = nativeEvent.layout.height;
                }}
              >
                <HomeHeader header={header} cid={category_id} />
              </View>
              <BoardBlock {...boards} onChoose={choose} />
              {!pager.answered && <SmallWait />}
            </>
          }
          renderItem={({ item, index }) => (
            <RankLine item={item} index={index} onPress={shown.path ? () => goDetail(item) : undefined}>
              <Text style={smallText}>
                零售行情价 <Amount fen={item.this_period_price} />
              </Text>
              {shown === releaseBoard ? (
                <Text style={smallText}>{filterDay(item.release_date)} 发布</Text>
              ) : (
                <Text style={smallText}>
                  距上月 <Change of={item.price_float} still="0%" />
                </Text>
              )}
            </RankLine>
          )}
        />
        <StuckBar isShown={isStuck}>
          <BoardBlock
            {...boards}
            onChoose={(changes) => {
              toFirstRow();
              choose(changes);
            }}
          />
        </StuckBar>
      </ShotView>
      <Floating isShown={isFar}>
        <Touch label="回到榜首" style={styles.top} onPress={toFirstRow}>
          <Icon name="arrow-up-to-line" color={colors.body} />
        </Touch>
      </Floating>
      <IncView show={showInc} title="榜单说明" msg={boardExplanations} handleClose={() => setShowInc(false)} />
      {overlay}
    </PageFrame>
  );
}

/** Stays above the rows. It is built in spare moments, out of sight: a thousand brands would hold up the scrolling. */
function StuckBar({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const built = useDeferredValue(children, null);
  return (
    <View
      aria-hidden={!isShown}
      importantForAccessibility={isShown ? 'auto' : 'no-hide-descendants'}
      style={[styles.stuck, !isShown && styles.away]}
    >
      {built}
    </View>
  );
}

const CheckPriceHolderPage = () => (
  <PageFrame title="行情查价">
    <Skeleton />
  </PageFrame>
);

const HeadButton = ({ icon, text, onPress }: { icon: 'clock' | 'share-2'; text: string; onPress: () => void }) => (
  <Touch style={styles.button} onPress={onPress}>
    <Icon name={icon} size={34} color={colors.text} />
    <Text numberOfLines={1} style={styles.buttonText}>
      {text}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  // The last rows can be scrolled out from under the way to the top.
  list: { paddingBottom: scaleSizeW(200) },
  stuck: { position: 'absolute', top: 0, right: 0, left: 0 },
  away: { opacity: 0, pointerEvents: 'none' },
  top: {
    ...square(86, 43),
    ...CommonStyles.txt_center,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.card,
  },
  button: { alignItems: 'center', minWidth: scaleSizeW(80), paddingVertical: scaleSizeW(8) },
  buttonText: { color: colors.body, fontSize: scaleSizeW(22) },
});
