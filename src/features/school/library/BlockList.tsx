/*
 * Lists the articles of one block at a time under a header and a row of chips, all in one scroll
 * view. Choosing a chip changes the ids given to `useOrvaneList`, and its callback raises a
 * counter. From the second count on, the list scrolls so that the chips lie at the top and the new
 * articles begin right below them.
 */
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { loadDataBase } from '@/core/constants';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { colors, textStyles } from '@/ui/theme';
import { NoContent } from '../components/lists';
import type { LibraryBlock } from '../types';
import { ArticleBones, ArticleRow } from './ArticleRow';
import { gold, useOrvaneList } from './orvane';

/**
 * Serves as both the header's height and the scroll target. The two must stay equal, or the list
 * would stop with part of the header in view or some articles hidden.
 */
const headerHeight = scaleSizeW(200);

/** The library's articles by block; the blocks' chips stay at the top once the header has scrolled away. */
export function BlockList({ blocks }: { blocks: LibraryBlock[] }) {
  const page = usePage();
  // Without blocks this is undefined: no chip is chosen, and `useOrvaneList` gets undefined
  // instead of ids.
  const [block, setBlock] = useState(blocks.at(0));
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  // A count and not a flag, because each new value runs the effect below again.
  const [loads, setLoads] = useState(0);
  const articles = useOrvaneList(block && { ids: block.item_ids }, () => setLoads((count) => count + 1));

  useEffect(() => {
    // The first load leaves the header in view, so that the page opens at its top.
    if (loads < 2) return;
    const timer = setTimeout(() => list.current?.scrollTo({ y: headerHeight }), 100);
    // Stops a pending scroll when another load comes within the 100 ms or the list is closed.
    return () => clearTimeout(timer);
  }, [loads]);

  // `stickyHeaderIndices` counts the direct children: 0 is the header, 1 the chips. Another child
  // put before the chips would become the sticky one.
  return (
    <ScrollView ref={list} stickyHeaderIndices={[1]} showsVerticalScrollIndicator={false} style={styles.list}>
      <Touch style={styles.header} onPress={() => skipPage(page, 'OrvaneMoreView')}>
        <View style={CommonStyles.flex}>
          <Text style={styles.title}>二奢行业智库</Text>
          <Text style={styles.text}>款式、工艺与行情，一篇讲透一件事</Text>
        </View>
        <Icon name="chevron-right" color={gold} />
      </Touch>
      <View style={styles.chips}>
        <Strip chosen={block && blocks.indexOf(block)}>
          {blocks.map((one) => (
            <Chip
              key={one.id}
              role="radio"
              text={one.name ?? ''}
              isChosen={one.id === block?.id}
              onPress={() => setBlock(one)}
            />
          ))}
        </Strip>
      </View>
      <RecordView record={articles} isSmall waiting={loadDataBase.map(({ id }) => <ArticleBones key={id} />)}>
        {(rows) =>
          rows.length ? rows.map((article) => <ArticleRow key={article.id} article={article} />) : <NoContent />
        }
      </RecordView>
    </ScrollView>
  );
}

/**
 * `chips` needs its own background, since the articles pass beneath it while it sticks.
 */
const styles = StyleSheet.create({
  list: { backgroundColor: colors.card },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: headerHeight,
    paddingHorizontal: scaleSizeW(32),
    backgroundColor: colors.text,
  },
  title: { ...textStyles.title, color: gold, fontSize: scaleSizeW(44) },
  text: { ...textStyles.caption, marginTop: scaleSizeW(8), color: colors.inverse },
  chips: { paddingVertical: scaleSizeW(20), backgroundColor: colors.card },
});
