/*
 * Shows portraits of experts in a horizontal strip, under tabs that choose the group. The tab's
 * index is the only state, and it selects the group from `experts`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { colors } from '@/ui/theme';
import { samples } from '../../shared/pictures';
import type { Expert } from '../api';
import { CaseTabs } from './CaseTabs';

/**
 * Ids are positions in `samples`, so reordering the samples changes which group a name opens.
 */
const tabs = samples.map(({ name }, id) => ({ id, name }));

/** Who judges the items, by what they know best. */
export function ExpertTeam({ experts }: { experts: Record<number, Expert[]> }) {
  const [tab, setTab] = useState(0);
  // Groups are keyed from 1 and tabs from 0: tab 0 reads `experts[1]`. A missing group leaves the
  // strip empty. The `key` makes a new scroll view for each tab, so every group starts from its
  // first portrait.
  return (
    <View style={styles.card}>
      <CaseTabs tabs={tabs} chosenId={tab} onChoose={setTab} />
      <ScrollView key={tab} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {experts[tab + 1]?.map(({ id, img }) => (
          <ImagePre key={id} url={img} label="鉴定师" style={styles.picture} />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  strip: { gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(24), paddingBottom: scaleSizeW(28) },
  picture: { width: scaleSizeW(200), height: scaleSizeW(264), borderRadius: scaleSizeW(16) },
});
