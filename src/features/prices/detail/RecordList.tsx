import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { GoodClassArray } from '@/core/grades';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { SmallWait } from '@/ui/page/Skeleton';
import { isSettled, type LoadedRecord } from '@/ui/page/useRecord';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { Amount } from '../cards/Amount';
import { FeedPrompt } from '../cards/Floating';
import { LineTab } from '../cards/LineTab';
import { smallText, spread, square } from '../cards/styles';
import { drawerChip, RightMask } from '../filters/RightMask';
import { firstPicture } from '../rules';
import type { StyleDetail } from '../types';
import { type MarketRecord, openOffer } from './rules';
import { type RecordChoice, useRecords } from './useRecords';

const statues = [
  { id: 2, name: '共享仓' },
  { id: 1, name: '成交记录' },
] as const;

interface RecordListProps {
  style: StyleDetail;
  /** The records and their tabs wait for it. */
  openingTab: LoadedRecord<1 | 2>;
  onPreview: (url: string) => void;
  /** Stands above the records and scrolls with them. */
  children: ReactNode;
}

/** The offers and the deals of a style. */
export function RecordList({ style, openingTab, onPreview, children }: RecordListProps) {
  const page = usePage();
  const { pager, choice, choose } = useRecords(style, openingTab);
  const [showFilter, setShowFilter] = useState(false);
  const [showFeed, setShowFeed] = useState(false);
  const sortColor = choice.sort ? colors.accent : colors.text;
  const isKnown = isSettled(openingTab);

  function goDetail(record: MarketRecord) {
    const stock_code = openOffer(record);
    const picture = firstPicture(record.goods_pic);
    if (stock_code) skipPage(page, 'MyGoodsDetailView', { enter_source: 4, stock_code, isCheckPrice: true });
    else if (picture) onPreview(`${picture}?x-oss-process=style/pre-mark`);
  }

  return (
    <>
      <PagedList
        pager={pager}
        onRefresh={isKnown ? pager.pull : openingTab.reload}
        footer={{ loading: '加载中', end: ' ' }}
        contentContainerStyle={styles.list}
        empty={<EmptyUi3 msg="暂无记录" top={24} />}
        onScroll={({ nativeEvent }) => setShowFeed(nativeEvent.contentOffset.y > 1800)}
        ListHeaderComponent={
          <>
            {children}
            {isKnown && (
              <View style={styles.tabs}>
                {statues.map(({ id, name }) => (
                  <LineTab
                    key={id}
                    name={name}
                    isChosen={id === choice.transaction_status}
                    onPress={() => choose({ transaction_status: id })}
                  />
                ))}
                <Touch
                  repeats
                  style={styles.sort}
                  onPress={() => choose({ sort_type: 2, sort: choice.sort === 'desc' ? 'asc' : 'desc' })}
                >
                  <Icon
                    name={choice.sort === 'desc' ? 'arrow-down' : choice.sort ? 'arrow-up' : 'arrow-up-down'}
                    size={28}
                    color={sortColor}
                  />
                  <Text style={[textStyles.value, { color: sortColor }]}>价格</Text>
                </Touch>
                <FilterButton filter={{ degree: choice.degree }} onPress={() => setShowFilter(true)} />
              </View>
            )}
            {!pager.answered && <SmallWait />}
          </>
        }
        renderItem={({ item }) => {
          if ('isIden' in item) return <View />;
          if ('isTitle' in item) return <Text style={styles.band}>该款商品行情价格较少，以下行情为近似款行情</Text>;
          return <RecordLine record={item} onPress={() => goDetail(item)} />;
        }}
      />
      <FeedPrompt isShown={showFeed} type={2} value={style.id} />
      <DegreeSelectMask visible={showFilter} handleConfirm={choose} handleClose={() => setShowFilter(false)} />
    </>
  );
}

function RecordLine({ record, onPress }: { record: MarketRecord; onPress: () => void }) {
  const isOpen = Boolean(openOffer(record));
  return (
    <Touch style={styles.record} onPress={onPress}>
      <View>
        <ImagePre
          key={record.goods_pic}
          url={firstPicture(record.goods_pic)}
          params="?x-oss-process=style/mark-img"
          style={square(156)}
        />
        {!isOpen && <Text style={styles.sold}>已售</Text>}
      </View>
      <View style={styles.facts}>
        <Text numberOfLines={2} style={styles.desc}>
          {record.isSame && <Text style={styles.same}>近似款 </Text>}
          {record.desc}
        </Text>
        <View style={spread}>
          <Tag text={getLevel(record.degree)} tone="grey" />
          <Text style={smallText}>{record.entry_time?.slice(0, 10)}</Text>
        </View>
        <Text style={smallText}>
          {isOpen ? '零售价格' : '成交价格'} <Amount fen={record.price} isPlain={!isOpen} />
        </Text>
      </View>
    </Touch>
  );
}

interface DegreeSelectMaskProps {
  visible: boolean;
  handleConfirm: (filter: RecordChoice) => void;
  handleClose: () => void;
}

function DegreeSelectMask({ visible, handleConfirm, handleClose }: DegreeSelectMaskProps) {
  const [degree, setDegree] = useState<number>();
  return (
    <RightMask
      visible={visible}
      handleReset={() => setDegree(undefined)}
      handleConfirm={() => handleConfirm({ degree, min_price: 0 })}
      handleClose={handleClose}
    >
      <Text style={textStyles.title}>选择成色</Text>
      <View style={chipRow}>
        {GoodClassArray.map(({ id, name }) => (
          <Chip
            key={id}
            role="radio"
            text={name}
            isChosen={id === degree}
            style={drawerChip}
            onPress={() => setDegree(id)}
          />
        ))}
      </View>
    </RightMask>
  );
}

const styles = StyleSheet.create({
  // The last price can be scrolled out from under the question about the prices.
  list: { paddingBottom: scaleSizeW(80) },
  tabs: {
    ...row,
    gap: scaleSizeW(32),
    marginTop: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  sort: { ...row, gap: scaleSizeW(6), height: scaleSizeW(80), marginLeft: 'auto' },
  band: {
    ...textStyles.caption,
    color: colors.accent,
    lineHeight: scaleSizeW(60),
    textAlign: 'center',
    backgroundColor: colors.accentSoft,
  },
  record: {
    ...row,
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  sold: {
    ...smallText,
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    color: colors.inverse,
    textAlign: 'center',
    backgroundColor: 'rgba(17, 26, 52, 0.5)',
    borderBottomLeftRadius: scaleSizeW(12),
    borderBottomRightRadius: scaleSizeW(12),
  },
  facts: { flex: 1, gap: scaleSizeW(8) },
  desc: { ...textStyles.value, fontSize: scaleSizeW(26) },
  same: { color: colors.accent, fontWeight: 'bold' },
});
