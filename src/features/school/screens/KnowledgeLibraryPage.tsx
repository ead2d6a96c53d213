import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getKnowledgeLibrary } from '../api';
import { DictionaryViewNew } from '../entries/DictionaryViewNew';
import { BlockList } from '../library/BlockList';
import { gold } from '../library/orvane';

/** The dictionary and the members' library, side by side. */
export default function KnowledgeLibraryPage({ route }: ScreenProps<'KnowledgeLibraryPage'>) {
  const page = usePage();
  const library = useRecord({ ask: () => getKnowledgeLibrary() });
  const [tab, setTab] = useState(Number(route.params?.tab) === 1 ? 1 : 0);
  // The dictionary's page loads only once it is wanted, and then keeps its place.
  const [hasDictionary, setHasDictionary] = useState(tab === 0);

  const choose = (index: number) => {
    setTab(index);
    if (index === 0) setHasDictionary(true);
  };

  const [first = '鉴定字典', second = 'Orvane'] = library.data?.tabs ?? [];
  const tabs = (
    <View style={CommonStyles.row}>
      {[first, tab === 1 ? 'Orvane' : second].map((title, index) => {
        const color = index === 1 ? gold : colors.inverse;
        return (
          <Touch key={title} aria-selected={index === tab} style={styles.tab} onPress={() => choose(index)}>
            <Text style={[styles.title, index === tab && [styles.chosen, { color }]]}>{title}</Text>
            <View style={[styles.line, index === tab && { backgroundColor: color }]} />
          </Touch>
        );
      })}
    </View>
  );
  return (
    <PageFrame
      bgColor={colors.text}
      titleStyle={styles.chosen}
      titleView={tabs}
      rightView={
        <ShareButton
          label="搜索"
          icon="search"
          color={colors.inverse}
          onPress={() => skipPage(page, 'TwoLuxurySearch')}
        />
      }
    >
      <RecordView record={library}>
        {({ dictionary_ids, blocks }) => (
          <>
            {hasDictionary && (
              <DictionaryViewNew
                ids={dictionary_ids}
                category_id={route.params?.category_id}
                style={tab !== 0 && styles.hidden}
              />
            )}
            <View style={[CommonStyles.flex, tab !== 1 && styles.hidden]}>
              <BlockList blocks={blocks ?? []} />
            </View>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  tab: {
    alignItems: 'center',
    justifyContent: 'space-between',
    width: scaleSizeW(200),
    height: scaleSizeW(72),
    paddingTop: scaleSizeW(8),
  },
  title: { color: 'rgba(255,255,255,0.6)', fontSize: scaleSizeW(32) },
  chosen: { color: colors.inverse, fontWeight: 'bold' },
  line: { width: scaleSizeW(32), height: scaleSizeW(8), borderRadius: scaleSizeW(6) },
  hidden: { display: 'none' },
});
