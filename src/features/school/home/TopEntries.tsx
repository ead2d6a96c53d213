/*
 * Draws the home's shortcuts as a grid of coloured tiles, with grey bones in the same grid while
 * the record waits. The entries come loaded from the caller; this component only lays them out and
 * passes a tapped one's link and setup to `jump`.
 */
import { range } from 'es-toolkit/math/range';
import { StyleSheet, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { scaleSizeW } from '@/core/screen';
import { IconTile, type TileTone, tileGrid, tileHeight } from '@/ui/IconTile';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { Bone } from '../components/Bone';
import { useOpen } from '../components/useOpen';
import type { SchoolEntry } from '../types';

/**
 * Tones go by place and start over after the sixth: place 5 is red, place 6 gives 6 % 6 = 0 and is
 * blue again.
 */
const entryTones: TileTone[] = ['blue', 'gold', 'green', 'violet', 'orange', 'red'];

/** The shortcuts that the server has put on the home. */
export function TopEntries({ entries }: { entries: LoadedRecord<SchoolEntry[]> }) {
  const { jump } = useOpen();
  const open = ({ link, setup }: SchoolEntry) => {
    eventWithUserId('App.school.allTab');
    jump(link, setup);
  };
  // Ten bones fill two rows, since five cells fit in one.
  const bones = (
    <View style={styles.grid}>
      {range(10).map((place) => (
        <View key={place} style={[styles.cell, styles.bone]}>
          <Bone width={98} height={102} />
        </View>
      ))}
    </View>
  );
  return (
    <RecordView record={entries} isSmall waiting={bones}>
      {(rows) => (
        <View style={styles.grid}>
          {rows.map((entry, place) => (
            <IconTile
              key={entry.id}
              title={entry.name}
              icon={entry.cover_link}
              tone={entryTones[place % entryTones.length]}
              style={styles.cell}
              onPress={() => open(entry)}
            />
          ))}
        </View>
      )}
    </RecordView>
  );
}

/**
 * A cell of 20% puts five in a row. `bone` needs `tileHeight` because the grey block inside is
 * only 102 high and would leave the row lower than `tileHeight`.
 */
const styles = StyleSheet.create({
  grid: { ...tileGrid, marginTop: scaleSizeW(20), marginHorizontal: scaleSizeW(12) },
  cell: { width: '20%' },
  bone: { alignItems: 'center', justifyContent: 'center', height: tileHeight },
});
