/*
 * Draws the groups of a category as cards with a checkbox row for each project that has a price
 * level. The ticks belong to the parent: a press only reports the id through `onToggle`, and
 * `selected` comes back as a prop. Each card and row notes its position when laid out, and one
 * delayed effect after mounting uses these to scroll to the first ticked project.
 */
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import type { ProjectGroup } from '../types';

interface ProjectGroupsProps {
  groups: ProjectGroup[];
  selected: number[];
  onToggle: (id: number) => void;
  /** The page in whose content the groups stand directly. */
  scroller: RefObject<ScrollViewInstance | null>;
}

/** The projects of a category to tick; one that comes ticked far down is scrolled to. */
export function ProjectGroups({ groups, selected, onToggle, scroller }: ProjectGroupsProps) {
  // Positions by group index, and by `group-row` for rows. They sit in a ref since noting one
  // needn't draw anything again.
  const tops = useRef<Record<string, number>>({});
  const note = (key: string | number, top: number) => {
    tops.current[key] = top;
  };

  const scrollToFirstSelected = useEffectEvent(() => {
    // A group without projects or without a ticked one gives -1.
    const rows = groups.map(({ sub }) => sub?.findIndex(({ id }) => selected.includes(id)) ?? -1);
    const group = rows.findIndex((row) => row >= 0);
    // Covers -1, nothing ticked, as well as the first two groups, for which the page stays where
    // it is.
    if (group < 2) return;
    // A row's position counts from its card and the card's from the page, so they add up: 600 and
    // 140 give 740, less a margin above.
    const top = (tops.current[group] ?? 0) + (tops.current[`${group}-${rows[group]}`] ?? 0);
    scroller.current?.scrollTo({ y: Math.max(0, top - scaleSizeW(100)), animated: true });
  });
  // Fixed at the first render, so ticks made later by the user never move the page.
  const cameTicked = useRef(selected.length > 0);
  useEffect(() => {
    if (!cameTicked.current) return;
    // The delay leaves time for the layouts to be noted; leaving the page earlier cancels it.
    const timer = setTimeout(() => scrollToFirstSelected(), 1000);
    return () => clearTimeout(timer);
  }, []);

  return groups.map(({ name, sub }, group) => (
    <View key={`${group} ${name}`} style={card} onLayout={(event) => note(group, event.nativeEvent.layout.y)}>
      <SectionTitle title={name ?? '养护项目'} />
      {sub?.map(({ id, name: title, desc, nurse_level }, row) => {
        // Only the first level is priced. A project without one isn't drawn, but the others keep
        // their row numbers.
        const level = nurse_level?.[0];
        return (
          level && (
            <Touch
              key={id}
              accessibilityRole="checkbox"
              aria-checked={selected.includes(id)}
              style={styles.row}
              onLayout={(event) => note(`${group}-${row}`, event.nativeEvent.layout.y)}
              onPress={() => onToggle(id)}
            >
              <CheckMark isChecked={selected.includes(id)} />
              <View style={styles.texts}>
                <Text style={textStyles.value}>{title}</Text>
                {desc ? <Text style={textStyles.caption}>{desc}</Text> : null}
              </View>
              <View style={styles.prices}>
                <Price fen={level.b_end_price} />
                {level.underline_price ? <Price fen={level.underline_price} kind="struck" size={22} /> : null}
              </View>
            </Touch>
          )
        );
      })}
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingTop: scaleSizeW(28) },
  texts: { flex: 1, gap: scaleSizeW(6) },
  prices: { alignItems: 'flex-end' },
});
