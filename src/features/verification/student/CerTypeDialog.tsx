/*
 * Offers a list as chips in a sheet and keeps no state. The owner shows and hides it, receives the
 * whole tapped entry, and marks it by passing its `id` back.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomModal } from '@/ui/sheet/CustomModal';

export interface CerType {
  id: number;
  name: string;
}

interface CerTypeDialogProps {
  visible: boolean;
  title: string;
  list: CerType[];
  /**
   * Left out while nothing is chosen; no chip is marked then.
   */
  id?: number;
  handleConfirm: (type: CerType) => void;
  handleCancel: () => void;
}

/** Offers the kinds of certificate; it stays open after a choice. */
export function CerTypeDialog({ visible, title, list, id, handleConfirm, handleCancel }: CerTypeDialogProps) {
  const paddingBottom = useBottomGap() + scaleSizeW(48);
  return (
    <CustomModal visible={visible} title={title} showClose clickMaskClose onRequestClose={handleCancel}>
      <View style={[styles.tiles, { paddingBottom }]}>
        {list.map((type) => (
          <Chip
            key={type.id}
            role="radio"
            text={type.name}
            isChosen={type.id === id}
            style={styles.tile}
            onPress={() => handleConfirm(type)}
          />
        ))}
      </View>
    </CustomModal>
  );
}

/**
 * Three tiles of 30% fit side by side, while a fourth would need 120%. `flexGrow` shares out the
 * rest, so a row with fewer tiles has wider ones.
 */
const styles = StyleSheet.create({
  tiles: { ...chipRow, padding: scaleSizeW(32) },
  tile: { flexBasis: '30%', flexGrow: 1, height: scaleSizeW(80) },
});
