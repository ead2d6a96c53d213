import { useState } from 'react';
import { FlatList, Keyboard, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSignal } from '@/core/useSignal';
import { contentUrl, getContentType } from '@/features/school/shared/content';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { Icon } from '@/ui/Icon';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getCourseRecommend, xetAlreadyOrder } from '../api';
import { CourseGoods } from '../CourseGoods';
import type { SubscriptionItem } from '../types';

/** Their ids are the kinds of content. */
const tabs = [0, 4, 3, 2, 1].map((id) => ({ id, title: id ? getContentType(id) : '全部' }));

/** All that the user has bought of the school, by kind and name. */
export default function XetOrderBuyFinishPage() {
  const page = usePage();
  const [kind, setKind] = useState(0);
  const [searchKey, setSearchKey] = useState('');
  const list = useRecord({
    ask: () => xetAlreadyOrder({ type: kind || null, name: searchKey.trim() || undefined }),
    of: [kind],
    blank: [],
  });
  useSignal('contentGiven', list.reload);

  function search() {
    Keyboard.dismiss();
    list.search();
  }
  function onTapItem({ goods }: SubscriptionItem) {
    if (goods?.type && goods.type <= 4) skipPage(page, 'WebView', { url: contentUrl(goods.type, goods.id) });
  }

  const empty = (
    <View>
      {EmptyUi2('library', '暂无订阅信息', 60)}
      <Recommend type="mine" />
    </View>
  );

  return (
    <PageFrame title="我的订阅">
      <View style={styles.search}>
        <View style={styles.field}>
          <InputSearchUi
            icon="search"
            placeholder="请输入订阅的课程名字"
            value={searchKey}
            onChangeText={setSearchKey}
            onTapSearch={search}
            clearInput={() => setSearchKey('')}
          />
        </View>
        <Touch style={styles.go} onPress={search}>
          <Text style={textStyles.value}>搜索</Text>
        </Touch>
      </View>
      <TopTabs tabs={tabs} shouldBind tabId={kind} tabClick={({ id }) => setKind(id)} />
      <RecordView record={list}>
        {(rows) => (
          <FlatList
            data={rows}
            keyExtractor={(_item, index) => String(index)}
            contentContainerStyle={styles.list}
            refreshControl={<PullDown refreshing={list.pulling} onRefresh={list.pull} />}
            ListEmptyComponent={empty}
            renderItem={({ item }) => (
              <OrderFinishUi
                item={item}
                onTapItem={() => onTapItem(item)}
                onTapGive={() => skipPage(page, 'GivePage', { item })}
              />
            )}
          />
        )}
      </RecordView>
      <Touch
        label="联系客服"
        style={styles.service}
        onPress={() => skipPage(page, 'ServicePage', { type: 'isSchool' })}
      >
        <Icon name="headset" size={52} color={colors.accent} />
      </Touch>
    </PageFrame>
  );
}

interface OrderFinishProps {
  item: SubscriptionItem;
  onTapItem: () => void;
  onTapGive: () => void;
}

const OrderFinishUi = ({ item: { goods, is_can_share }, onTapItem, onTapGive }: OrderFinishProps) => (
  <View style={card}>
    <Touch onPress={onTapItem}>
      <CourseGoods image={goods?.cover_img_url} kind={getContentType(goods?.type)} name={goods?.name} />
    </Touch>
    {is_can_share ? <MainButton isSmall title="赠送内容" style={styles.give} onPress={onTapGive} /> : null}
  </View>
);

function Recommend({ type }: { type: string }) {
  const page = usePage();
  const rows = useRecord({ ask: () => getCourseRecommend({ type }), isQuiet: true }).data;
  if (!rows) return null;
  return (
    <View style={styles.recommend}>
      <SectionTitle title="为你推荐" />
      {rows.map(({ id, type: kind, name, cover_img_url, sell_price }) => (
        <Touch key={id} onPress={() => skipPage(page, 'WebView', { url: contentUrl(kind, id) })}>
          <CourseGoods image={cover_img_url} kind={getContentType(kind)} name={name}>
            <Price fen={sell_price} />
          </CourseGoods>
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { flexDirection: 'row', alignItems: 'center', paddingLeft: scaleSizeW(24), backgroundColor: colors.card },
  field: { flex: 1 },
  go: { width: scaleSizeW(136), height: scaleSizeW(88), alignItems: 'center', justifyContent: 'center' },
  list: { flexGrow: 1, paddingBottom: scaleSizeW(320) },
  give: { position: 'absolute', right: scaleSizeW(24), bottom: scaleSizeW(24) },
  recommend: { ...card, gap: scaleSizeW(24), marginTop: scaleSizeW(60) },
  service: {
    position: 'absolute',
    right: scaleSizeW(34),
    bottom: scaleSizeW(202),
    width: scaleSizeW(104),
    height: scaleSizeW(104),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(52),
    backgroundColor: colors.card,
    boxShadow: '0 2px 10px rgba(17,26,52,0.15)',
  },
});
