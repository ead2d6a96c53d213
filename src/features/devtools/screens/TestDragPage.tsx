import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { DraggableGrid } from '@/ui/picker/DraggableGrid';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

const filler = `Hold a tile until it lifts,\nthen carry it along the row.\n
The page stands still while you do,\nand scrolls again when you let go.\n
A plus adds one more tile,\nright where the last one ends.\n
After the first drag,\na tap takes a tile away.\n
These lines are only here\nto make the page a long one.\n
Scroll down, scroll up,\nand try the grid again.\n`;

const columns = 4;
const pitch = 83;

/** A sortable grid inside a page that scrolls. */
export default function TestDragPage() {
  const [tiles, setTiles] = useState(['1', '2', '3', '4'].map((key) => ({ key })));
  const [counter, setCounter] = useState(1);
  const [isEditing, setIsEditing] = useState(false);
  const [isHeld, setIsHeld] = useState(false);
  const { top } = useInsets();

  const add = () => {
    setCounter(counter + 1);
    setTiles([...tiles, { key: `New${counter + 1}` }]);
  };
  const hold = (isOn: boolean) => {
    setIsHeld(isOn);
    if (isOn) setIsEditing(true);
  };
  const free = { top: Math.floor(tiles.length / columns) * pitch, left: (tiles.length % columns) * pitch };

  return (
    <ScrollView
      scrollEnabled={!isHeld}
      style={styles.page}
      contentContainerStyle={{ padding: 20, paddingTop: top + 20 }}
    >
      <Text style={textStyles.label}>{filler}</Text>
      <View style={{ width: columns * pitch, height: free.top + pitch, marginBottom: 20 }}>
        <DraggableGrid
          data={tiles}
          numColumns={columns}
          width={columns * pitch}
          onHold={hold}
          onDragRelease={setTiles}
          renderItem={(tile) => (
            <Touch style={styles.tile} onPress={() => isEditing && setTiles(tiles.filter((one) => one !== tile))}>
              <Icon name="circle-plus" size={48} color={colors.accent} />
              <Text style={textStyles.value}>{tile.key}</Text>
              {isEditing && (
                <View style={styles.badge}>
                  <Icon name="circle-x" size={32} color={colors.danger} />
                </View>
              )}
            </Touch>
          )}
        />
        <Touch style={[styles.tile, { position: 'absolute', ...free }]} onPress={add}>
          <Text style={textStyles.title}>+</Text>
        </Touch>
      </View>
      <Text style={textStyles.label}>{`${filler}\n`.repeat(4)}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  tile: {
    width: 76,
    height: 76,
    marginTop: 7,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.accentSoft,
  },
  badge: { position: 'absolute', top: 2, right: 2 },
});
