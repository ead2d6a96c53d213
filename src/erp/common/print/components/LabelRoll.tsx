import { useState, useSyncExternalStore } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { printedLabels, subscribePrinters, tearOffLabels } from '@/host/printer';
import { Window } from '@/ui/dialog/Window';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { LabelView } from './LabelView';

/** The paper that hangs out of the printer, where no real one stands beside the phone; a tap unrolls it. */
export function LabelRoll() {
  const labels = useSyncExternalStore(subscribePrinters, printedLabels, printedLabels);
  const [isOpen, setIsOpen] = useState(false);
  const { top, bottom } = useInsets();
  const close = () => setIsOpen(false);
  if (labels.length === 0) return null;
  return (
    <>
      <Touch style={styles.end} onPress={() => setIsOpen(true)}>
        <Text style={styles.text}>打印机已出 {labels.length} 张标签，点击查看</Text>
      </Touch>
      <Window visible={isOpen} onRequestClose={close}>
        <View style={[styles.desk, { paddingTop: top }]}>
          <View style={styles.head}>
            <Touch label="关闭" style={styles.button} onPress={close}>
              <Icon name="x" size={44} color={colors.inverse} />
            </Touch>
            <Text style={styles.text}>{labels.length} 张标签</Text>
            <Touch
              style={styles.button}
              onPress={() => {
                close();
                tearOffLabels();
              }}
            >
              <Text style={styles.text}>撕下</Text>
            </Touch>
          </View>
          <FlatList
            data={labels}
            keyExtractor={(_, index) => String(index)}
            renderItem={({ item }) => <LabelView {...item} />}
            contentContainerStyle={[styles.roll, { paddingBottom: bottom + 24 }]}
          />
        </View>
      </Window>
    </>
  );
}

const styles = StyleSheet.create({
  end: {
    alignSelf: 'center',
    paddingVertical: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(36),
    borderRadius: scaleSizeW(40),
    backgroundColor: '#3A4150',
  },
  text: { color: colors.inverse, fontSize: scaleSizeW(26) },
  desk: { flex: 1, backgroundColor: '#3A4150' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: {
    width: scaleSizeW(120),
    height: scaleSizeW(96),
    alignItems: 'center',
    justifyContent: 'center',
  },
  roll: { alignItems: 'center', gap: 6 },
});
