import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openTab } from '@/core/links/openLink';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Page, Paging, Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { getShopFollowList } from '@/features/community/api';
import type { FollowEntry } from '@/features/community/types';
import { usePublishGoods } from '@/features/market/shared/usePublishGoods';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getShopFansList } from '../api';

type Row = Partial<FollowEntry> & { follow_user_id?: number; follow?: FollowEntry['cover_follow'] };

const userOf = (row: Row) => row.cover_follow_user_id ?? row.follow_user_id;

const tabs = [
  { id: 0, title: '关注' },
  { id: 1, title: '粉丝' },
];

/** Whom the user follows, and who follows the user. */
export default function MyFollowPage({ route }: ScreenProps<'MyFollowPage'>) {
  const page = usePage();
  const [tabIndex, setTabIndex] = useState(route.params?.tabType === 1 ? 1 : 0);
  const { goCreateGoods, overlay } = usePublishGoods();
  const ask: (paging: Paging) => Promise<Reply<Page<Row>>> = tabIndex ? getShopFansList : getShopFollowList;
  const people = usePager<Row>({ ask, idOf: userOf, end: 'empty', focus: 'quiet' });

  const choose = (index: number) => {
    setTabIndex(index);
    people.reload();
    people.setRows([]);
  };
  const empty = tabIndex ? (
    <EmptyFollowUi message="还没有粉丝" title="发布商品" onPress={() => goCreateGoods(() => people.reload())} />
  ) : (
    <EmptyFollowUi message="还没有关注的店铺" title="去逛逛" onPress={() => openTab('PurchaseTabGoodsList')} />
  );

  return (
    <PageFrame title="关注与粉丝">
      <TopTabs tabs={tabs} initIndex={tabIndex} fontActiveColor={colors.accent} tabClick={({ id }) => choose(id)} />
      <PagedList
        recycles
        pager={people}
        empty={empty}
        renderItem={({ item }) => {
          const user = item.cover_follow ?? item.follow;
          const userId = userOf(item);
          return (
            <Touch style={styles.row} disabled={!userId} onPress={() => skipPage(page, 'ShopDetailPage', { userId })}>
              <Avatar url={user?.avatar} size={96} />
              <View style={styles.texts}>
                <Text numberOfLines={1} style={styles.name}>
                  {user?.nickname}
                </Text>
                {Boolean(user?.introduction) && (
                  <Text numberOfLines={1} style={textStyles.caption}>
                    {user?.introduction}
                  </Text>
                )}
              </View>
              {Boolean(item.is_interrelation) && <Tag tone="grey" text="互相关注" />}
              {Boolean(userId) && <Icon name="chevron-right" size={32} color={colors.hint} />}
            </Touch>
          );
        }}
      />
      {overlay}
    </PageFrame>
  );
}

const EmptyFollowUi = ({ message, ...button }: { message: string; title: string; onPress: () => unknown }) => (
  <View>
    <EmptyUi3 url="users" msg={message} top={200} />
    <MainButton {...button} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(6) },
  name: { ...textStyles.value, fontWeight: 'bold' },
  button: { width: scaleSizeW(320), alignSelf: 'center', marginTop: scaleSizeW(24) },
});
