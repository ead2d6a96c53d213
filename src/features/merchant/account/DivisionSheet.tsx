/*
 * Loads the whole tree of divisions once and shows it as three columns, each fed by the children
 * of the node chosen to its left. Taps build up a draft path inside the sheet; the caller hears of
 * it only when a district completes the path. Closing drops the draft, so the next opening starts
 * from `value` again.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import { SmallWait } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { tradingArea } from '../api';
import type { AdminDivision } from '../types';

interface DivisionSheetProps {
  visible: boolean;
  /** Province, city and district. */
  value: AdminDivision[];
  /**
   * Receives a path of three nodes, from province to district, and is followed by `onClose`.
   */
  onChosen: (path: AdminDivision[]) => void;
  onClose: () => void;
}

/**
 * Shared by the row style and the scroll offset; rows of another height would make a column stop
 * at the wrong place.
 */
const rowHeight = scaleSizeW(88);

/** Province, city and district side by side; only a district makes the choice count. */
export function DivisionSheet({ visible, value, onChosen, onClose }: DivisionSheetProps) {
  const tree = useRecord({ ask: () => tradingArea(), isQuiet: true });
  const [draft, setDraft] = useState<AdminDivision[]>();
  // Undefined means that nothing has been tapped since opening, so the caller's value shows.
  const path = draft ?? value;

  function close() {
    setDraft(undefined);
    onClose();
  }
  function choose(level: number, node: AdminDivision) {
    // Cuts off what lies below the tapped level: with [A, B, C], tapping D at level 1 gives [A,
    // D], since C doesn't belong to D.
    const next = [...path.slice(0, level), node];
    if (level < 2) return setDraft(next);
    onChosen(next);
    close();
  }

  // The key of a column holds the code of its parent, so another province mounts a new city
  // column, which lays out afresh and scrolls to its own place. The first column has no parent and
  // keeps its key.
  return (
    <CustomModal visible={visible} title="身份证所属行政区划" clickMaskClose onRequestClose={close}>
      <RecordView isSmall record={tree} waiting={<SmallWait style={styles.columns} />}>
        {(provinces) => (
          <View style={styles.columns}>
            {[provinces, path[0]?.children, path[1]?.children].map((nodes = [], level) => (
              <Column
                key={`${level} ${path[level - 1]?.code}`}
                nodes={nodes}
                chosen={path[level]?.code}
                onPress={(node) => choose(level, node)}
              />
            ))}
          </View>
        )}
      </RecordView>
    </CustomModal>
  );
}

function Column({
  nodes,
  chosen,
  onPress,
}: {
  nodes: AdminDivision[];
  chosen?: AdminDivision['code'];
  onPress: (node: AdminDivision) => void;
}) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  // -1 if nothing in this column is chosen; the scroll below raises it to 0 and starts at the top.
  // Index 5 scrolls by five row heights.
  const at = nodes.findIndex(({ code }) => code === chosen);
  return (
    <ScrollView
      ref={list}
      style={styles.column}
      onLayout={() => list.current?.scrollTo({ y: Math.max(0, at) * rowHeight, animated: false })}
    >
      {nodes.map((node) => (
        <Touch key={node.code} style={styles.row} onPress={() => onPress(node)}>
          <Text numberOfLines={2} style={[styles.name, node.code === chosen && styles.chosen]}>
            {node.name}
          </Text>
          {node.code === chosen && <Icon name="check" size={28} color={colors.accent} />}
        </Touch>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', height: scaleSizeW(720), padding: scaleSizeW(16), paddingBottom: 0 },
  column: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(6),
    height: rowHeight,
    paddingHorizontal: scaleSizeW(16),
  },
  name: { ...textStyles.value, flexShrink: 1 },
  chosen: { color: colors.accent },
});
