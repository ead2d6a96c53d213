import { type ReactElement, type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { ShotView } from '@/ui/share/ShotView';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { colors, textStyles } from '@/ui/theme';
import { Cover } from '../components/Cover';
import type { StripEntry } from '../types';

interface EntryStripProps {
  entries: StripEntry[];
  /** The place of the marked entry; `scrolledTo` is given when the strip scrolls to another one. */
  chosen: number;
  scrolledTo?: number;
  onChoose: (place: number) => void;
  /** Adds the button that unfolds all entries. */
  hasPanel?: boolean;
  /** The page below the strip, which the panel covers. */
  children: ReactNode;
}

/** A strip of teachers, brands or dictionary entries over the page of the chosen one. */
export function EntryStrip({ entries, chosen, scrolledTo = chosen, onChoose, hasPanel, children }: EntryStripProps) {
  const [showAllMask, setShowAll] = useState(false);
  const choose = (place: number) => {
    setShowAll(false);
    onChoose(place);
  };
  const cards = [...entries.entries()].map(([place, { icon, title }]) => (
    <Touch
      key={place}
      aria-selected={place === chosen}
      style={[styles.card, place === chosen && styles.chosen]}
      onPress={() => choose(place)}
    >
      <Cover url={icon} width={112} height={112} radius={8} />
      <Text numberOfLines={1} style={[styles.title, place === chosen && styles.bold]}>
        {title}
      </Text>
    </Touch>
  ));
  return (
    <ShotView style={CommonStyles.flex}>
      {entries.length > 0 && (
        <View style={styles.strip}>
          <Strip lead={2} chosen={scrolledTo}>
            {cards}
          </Strip>
          {hasPanel && (
            <Touch style={styles.all} onPress={() => setShowAll(true)}>
              <Icon name="layout-grid" size={32} color={colors.body} />
              <Text style={styles.title}>全部</Text>
            </Touch>
          )}
        </View>
      )}
      {children}
      {showAllMask && <AllDataView dismissAction={() => setShowAll(false)}>{cards}</AllDataView>}
    </ShotView>
  );
}

const AllDataView = ({ dismissAction, children }: { dismissAction: () => void; children: ReactElement[] }) => (
  <Overlay isFirm onClose={dismissAction}>
    <View style={styles.panel}>
      <ScrollView contentContainerStyle={styles.grid}>
        {children.map((child) => (
          <View key={child.key} style={styles.cell}>
            {child}
          </View>
        ))}
      </ScrollView>
      <Touch style={styles.fold} onPress={dismissAction}>
        <Text style={textStyles.caption}>点击收起</Text>
        <Icon name="chevron-up" size={28} color={colors.caption} />
      </Touch>
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', paddingVertical: scaleSizeW(12), backgroundColor: colors.card },
  card: {
    alignItems: 'center',
    gap: scaleSizeW(6),
    width: scaleSizeW(132),
    padding: scaleSizeW(6),
    borderWidth: scaleSizeW(3),
    borderColor: 'transparent',
    borderRadius: scaleSizeW(14),
  },
  chosen: { borderColor: colors.accent },
  title: { color: colors.body, fontSize: scaleSizeW(22) },
  bold: { color: colors.text, fontWeight: 'bold' },
  all: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    width: scaleSizeW(92),
    marginLeft: 'auto',
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderLeftColor: colors.line,
  },
  panel: {
    maxHeight: scaleSizeW(1004),
    borderBottomLeftRadius: scaleSizeW(24),
    borderBottomRightRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(24), padding: scaleSizeW(24) },
  cell: { alignItems: 'center', width: '25%' },
  fold: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: scaleSizeW(88) },
});
