import { ScrollView, StyleSheet, Text } from 'react-native';
import { goBack } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { whileTyping } from '@/ui/form/whileTyping';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface SortViewProps {
  visible: boolean;
  listData: string[];
  /** The current choice. */
  sortSel: string;
  onTapSe: (text: string, index: number) => void;
  /** A tap beside the choices; without it the panel stays. */
  onTapHide?: () => void;
  /** The colour over the list. */
  dim?: string;
}

/** The ways to sort, over the list that stands below a sort bar: it covers the view that it is put into. */
export function SortView(props: SortViewProps) {
  const { visible, listData, sortSel, onTapSe, onTapHide, dim = 'rgba(0,0,0,0.59)' } = props;
  if (!visible) return null;
  return (
    <Overlay isFirm={!onTapHide} style={[styles.cover, { backgroundColor: dim }]} onClose={onTapHide ?? goBack}>
      <ScrollView {...whileTyping} style={styles.panel} contentContainerStyle={styles.rows}>
        {listData.map((text, index) => {
          const isCurrent = text === sortSel;
          return (
            <Touch key={index} aria-selected={isCurrent} style={styles.row} onPress={() => onTapSe(text, index)}>
              <Text style={[styles.text, isCurrent && styles.current]}>{text}</Text>
              {isCurrent && <Icon name="check" size={32} color="#1989FA" strokeWidth={2.5} />}
            </Touch>
          );
        })}
      </ScrollView>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  cover: { zIndex: 10, elevation: 10 },
  panel: { flexGrow: 0, maxHeight: '80%', backgroundColor: colors.card },
  rows: { alignItems: 'center' },
  row: {
    width: scaleSizeW(664),
    minHeight: scaleSizeW(88),
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingVertical: scaleSizeW(12),
    borderBottomWidth: scaleSizeW(2),
    borderBottomColor: '#F0F0F0',
  },
  text: { flexShrink: 1, color: '#333333', fontSize: scaleSizeW(24) },
  current: { color: '#1989FA' },
});
