import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { Named } from './types';

/** As a request names a list; an empty one is left out. */
export const joined = (list: (number | string)[]) => list.join() || undefined;

interface SelectWithBatchProps {
  select_list: Named[];
  value: number[];
  onChange: (option: Named) => void;
}

/** Options, three to a row. */
export const SelectWithBatch = ({ select_list, value, onChange }: SelectWithBatchProps) => (
  <View style={chipRow}>
    {select_list.map((option) => (
      <Chip
        key={option.id}
        role="checkbox"
        text={option.name}
        isChosen={value.includes(option.id)}
        style={styles.third}
        onPress={() => onChange(option)}
      />
    ))}
  </View>
);

/** What has been chosen elsewhere, a long name in a wider chip; a tap takes it out. */
export const SelectWithCheck = ({ names, handleDel }: { names: string[]; handleDel: (position: number) => void }) =>
  names.length > 0 && (
    <View style={chipRow}>
      {names.map((name, position) => (
        <Touch key={position} label={`移除${name}`} style={styles.chosen} onPress={() => handleDel(position)}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Icon name="x" size={26} color={colors.accent} />
        </Touch>
      ))}
    </View>
  );

const third = '31.4%';

const styles = StyleSheet.create({
  third: { width: third, paddingHorizontal: scaleSizeW(10) },
  chosen: {
    minWidth: third,
    maxWidth: '100%',
    paddingHorizontal: scaleSizeW(20),
    height: scaleSizeW(64),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.accentSoft,
  },
  name: { flexShrink: 1, color: colors.accent, fontSize: scaleSizeW(26) },
});
