import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { beginLogPageView, endLogPageView, eventWithUserId } from '@/core/analytics';
import { brandName } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BrandIndexList } from '@/erp/common/catalogue/IndexLists';
import { getCtcBrand } from '@/features/inbound/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getFindPeoples, getSkuFind, getTodayFind } from '../api';
import { requestStatus } from '../codes';
import { Faces } from '../request/cards';
import { photosOf, styleName, titleOf } from '../request/rules';
import { SharedPage } from '../request/SharedPage';
import { usePublish } from '../request/usePublish';
import type { BuyRequestStyle } from '../types';

const allBrands = { id: 0, name: '全部品牌' };

/** The styles that peers are looking for, and the way to post a request. */
export default function CtcFind() {
  const page = usePage();
  const [brand, setBrand] = useState(allBrands);
  const [sort, setSort] = useState<'desc'>();
  const [isChoosing, setIsChoosing] = useState(false);
  const wanted = usePager<BuyRequestStyle>({
    ask: (paging) => getSkuFind({ ...paging, brand_id: brand.id || undefined, sort }),
    perPage: 100,
    end: 'once',
    focus: 'quiet',
  });
  const trimming = { focus: true, isQuiet: true };
  const today = useRecord({
    ask: () => getTodayFind({ page: 1, per_page: 10, status: requestStatus.open }),
    ...trimming,
  }).data?.data;
  const people = useRecord({ ask: () => getFindPeoples(), ...trimming }).data;
  const brands = useRecord({
    ask: () => getCtcBrand({ page: 1, per_page: 1000 }),
    read: ({ data }) => data,
    ...trimming,
  });
  const publish = usePublish();
  useFocus(() => {
    beginLogPageView('求购首页');
    const timer = setTimeout(() => eventWithUserId('App.trade.find'), 1000);
    return () => {
      clearTimeout(timer);
      endLogPageView('求购首页');
    };
  });

  const open = (item: BuyRequestStyle) =>
    item.series_count > 0 ? skipPage(page, 'CtcFindSku', { item }) : ToastBox.show('该商品暂无求购记录');
  function choose(chosen: typeof allBrands) {
    setBrand(chosen);
    setIsChoosing(false);
    wanted.reload();
  }
  const sortChip = (text: string, value?: 'desc') => (
    <Chip
      role="radio"
      text={text}
      isChosen={sort === value}
      onPress={() => {
        setSort(value);
        wanted.reload();
      }}
    />
  );

  const header = (
    <>
      <View style={layout.card}>
        <SectionTitle title="今日求购" note={people && `${people.user_number_total ?? 0} 位同行正在找货`}>
          <Faces people={people?.list} />
        </SectionTitle>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={layout.row}>
          {today?.map((request) => (
            <View key={request.id} style={styles.today}>
              <ImagePre url={photosOf(request)[0]} style={layout.cover} />
              <Text numberOfLines={1} style={textStyles.caption}>
                {titleOf(request)}
              </Text>
              <Price fen={request.expected_price} size={26} />
            </View>
          ))}
          {today?.length === 0 && <Text style={textStyles.caption}>今天还没有新的求购</Text>}
        </ScrollView>
      </View>
      <View style={[layout.card, layout.row]}>
        {sortChip('最新')}
        {sortChip('求购数最多', 'desc')}
        <Chip text={brand.name} isChosen={brand.id > 0} onPress={() => setIsChoosing(true)} />
      </View>
    </>
  );

  return (
    <SharedPage title="求购找货" link={{ address_url: 'CtcFind' }}>
      <PagedList
        pager={wanted}
        ListHeaderComponent={header}
        empty={<EmptyUi3 url="package-search" msg="暂无求购" top={60} />}
        renderItem={({ item }) => (
          <Touch style={[layout.card, layout.row]} onPress={() => open(item)}>
            <ImagePre url={item.series?.series} style={layout.cover} />
            <View style={layout.column}>
              <Text numberOfLines={2} style={textStyles.value}>
                {styleName(item)}
              </Text>
              <Text style={layout.link}>求购数：{item.cumulative_series_count}</Text>
            </View>
            <Icon name="chevron-right" size={32} color={colors.hint} />
          </Touch>
        )}
      />
      <BottomBar style={layout.row}>
        <MainButton
          kind="outlined"
          title="我的报价"
          style={layout.fill}
          onPress={() => skipPage(page, 'CtcQuoteList')}
        />
        <MainButton title="发布求购" style={layout.fill} onPress={publish} />
      </BottomBar>
      <CustomModal
        visible={isChoosing}
        title="选择品牌"
        style={styles.brands}
        onRequestClose={() => setIsChoosing(false)}
      >
        <View style={layout.sheet}>
          <Chip role="radio" text={allBrands.name} isChosen={brand.id === 0} onPress={() => choose(allBrands)} />
        </View>
        <RecordView isSmall record={brands}>
          {(list) => (
            <BrandIndexList brands={list} handleSelect={({ id, ...names }) => choose({ id, name: brandName(names) })} />
          )}
        </RecordView>
      </CustomModal>
    </SharedPage>
  );
}

const styles = StyleSheet.create({
  today: { gap: scaleSizeW(6), width: scaleSizeW(160) },
  brands: { height: scaleSizeW(1150) },
});
