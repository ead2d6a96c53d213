import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Icon } from '@/ui/Icon';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { Categories } from '../categories';

export const comingSoon = -1;

const tiles = [...Categories, { id: comingSoon, name: '其他', icon: 'shapes' as const }];

/** Asks for the category of a picture in which the detector found nothing that it knows. */
export function AiChoiceCategoryView({ onTapItem, onClose }: { onTapItem: (id: number) => void; onClose: () => void }) {
  const paddingBottom = useBottomGap();
  return (
    <CustomModal visible title="不能识别，请先选择类目" onRequestClose={onClose}>
      <View style={[styles.tiles, { paddingBottom }]}>
        {tiles.map(({ id, name, icon }) => (
          <Touch key={id} style={styles.tile} onPress={() => onTapItem(id)}>
            <Icon name={icon} size={56} color={id === comingSoon ? colors.hint : colors.accent} />
            <Text style={textStyles.title}>{name}</Text>
            {id === comingSoon && <Tag text="敬请期待" tone="warning" style={styles.badge} />}
          </Touch>
        ))}
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(20), padding: scaleSizeW(32) },
  tile: {
    width: scaleSizeW(330),
    height: scaleSizeW(160),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(20),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.field,
  },
  badge: { position: 'absolute', top: 0, right: 0 },
});
