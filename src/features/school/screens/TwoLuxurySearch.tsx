import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { SmallWait } from '@/ui/page/Skeleton';
import { CommonStyles } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors } from '@/ui/theme';
import { getFreeGoldSearch, getZhikuSearch } from '../api';
import { ContentTile } from '../components/ContentTile';
import { quietly } from '../components/lists';
import { useOpen } from '../components/useOpen';
import { ArticleRow } from '../library/ArticleRow';
import { contentItemOf, contentUrl } from '../shared/content';
import type { Content, FoundArticle } from '../types';

type Query = { name: string };

/** Searches the teaching content and the members' library with one query. */
export default function TwoLuxurySearch() {
  const { jump } = useOpen();
  const [text, setText] = useState('');
  const [tab, setTab] = useState(0);
  const contents = usePager<Content, Query>({ ask: getFreeGoldSearch, perPage: 20, ...quietly });
  const articles = usePager<FoundArticle, Query>({ ask: getZhikuSearch, perPage: 30, ...quietly });

  const onSearch = () => {
    Keyboard.dismiss();
    const name = text.trim();
    for (const list of [contents, articles]) {
      list.setRows([], 0);
      list.reload({ fields: name ? { name } : {} });
    }
  };

  const tabs = [
    { id: 0, title: '教学内容', tabsCount: contents.total, showTabsCount: true },
    { id: 1, title: 'Orvane', tabsCount: articles.total, showTabsCount: true },
  ];
  const shown = tab === 0 ? contents : articles;
  const empty = <EmptyUi3 url="search" msg="暂无搜索结果" top={200} />;
  return (
    <PageFrame
      titleView={
        <View style={styles.field}>
          <InputSearchUi
            icon="search"
            placeholder="搜索课程、文章"
            value={text}
            onChangeText={setText}
            clearInput={() => setText('')}
            onTapSearch={onSearch}
          />
        </View>
      }
      rightTitle="搜索"
      rightStyle={styles.button}
      rightAction={() => OnceTap(onSearch)}
    >
      <TopTabs tabs={tabs} tabId={tab} shouldBind tabClick={({ id }) => setTab(id)} />
      <View style={CommonStyles.safe_container}>
        {shown.loading && !shown.pulling && <SmallWait />}
        {tab === 0 ? (
          <PagedList
            key="contents"
            pager={contents}
            numColumns={2}
            empty={empty}
            contentContainerStyle={styles.tiles}
            renderItem={({ item }) => (
              <View style={styles.tile}>
                <ContentTile
                  item={contentItemOf(item)}
                  width={336}
                  height={238}
                  level={3}
                  onPress={() => jump(contentUrl(item.type, item.id))}
                />
              </View>
            )}
          />
        ) : (
          <PagedList
            key="articles"
            pager={articles}
            empty={empty}
            renderItem={({ item }) => (
              <ArticleRow
                level={3}
                article={{ ...item, image: item.main_photo, detail: item.sub_title, created_at: item.updated_at }}
              />
            )}
          />
        )}
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  field: { width: scaleSizeW(520) },
  button: { right: 0, color: colors.accent },
  tiles: { paddingHorizontal: scaleSizeW(12) },
  tile: { alignItems: 'center', paddingTop: scaleSizeW(24) },
});
