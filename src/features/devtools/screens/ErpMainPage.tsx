/*
 * Draws a directory of the workbench's screens that can be narrowed by kind. The groups and their
 * entries come from `workbenchPages`; the chosen tab is the only state, and each render filters
 * the table afresh from it. Pressing an entry's button hands its `url` to `skipPage` together with
 * the current page.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type PageKind, workbenchPages } from '../workbenchPages';

/**
 * The kind -1 means no narrowing. The initial state and `isAll` both rely on that number, so the
 * three have to change together.
 */
const tabs: [PageKind, string][] = [
  [-1, '所有'],
  [0, '列表页'],
  [1, '开单页'],
];
/**
 * A group takes its ground by place modulo 2, so places 0, 1 and 2 get accent, warning and accent.
 * The place is counted after filtering: neighbours still differ when groups are hidden, though a
 * group may change its colour from tab to tab.
 */
const grounds = [colors.accentSoft, colors.warningSoft];

/** Opens the workbench's screens directly. */
export default function ErpMainPage() {
  const page = usePage();
  const [tab, setTab] = useState<PageKind>(-1);
  // Under -1 each entry passes. Otherwise an entry's button stays only if its own status equals
  // the tab, so tab 1 leaves the entries with status 1.
  const isAll = tab === -1;
  return (
    <PageFrame title="erp功能页面">
      <View style={styles.tabs}>
        {tabs.map(([kind, name]) => (
          <Touch
            key={kind}
            aria-selected={kind === tab}
            style={[styles.tab, kind === tab && styles.chosen]}
            onPress={() => setTab(kind)}
          >
            <Text style={[textStyles.value, kind === tab && styles.chosenText]}>{name}</Text>
          </Touch>
        ))}
      </View>
      <ScrollView>
        {workbenchPages
          .filter(({ status }) => isAll || status !== tab)
          .map(({ name, list }, place) => (
            <View key={name} style={[styles.group, { backgroundColor: grounds[place % 2] }]}>
              <Text style={textStyles.title}>{name}</Text>
              <ScrollView horizontal contentContainerStyle={styles.rows}>
                {list
                  .filter(({ status }) => isAll || status === tab)
                  .map(({ title, url }, index) => (
                    <MainButton key={index} isSmall title={title} onPress={() => skipPage(page, url)} />
                  ))}
              </ScrollView>
            </View>
          ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: colors.card },
  tab: { flex: 1, height: scaleSizeW(88), alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: colors.success },
  chosenText: { color: colors.inverse },
  group: { ...card, gap: scaleSizeW(16) },
  rows: { gap: scaleSizeW(16) },
});
