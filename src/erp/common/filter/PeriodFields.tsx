import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { DateModal } from './DateModal';

type End = 'start' | 'end';

interface PeriodFieldsProps {
  start?: string;
  end?: string;
  onChange: (date: string, end: End) => void;
}

/** The first and the last day of a period, each chosen in a sheet. */
export function PeriodFields({ start = '', end = '', onChange }: PeriodFieldsProps) {
  const [open, setOpen] = useState<End>('start');
  const [isOpen, setIsOpen] = useState(false);
  const field = (which: End, text: string, placeholder: string) => (
    <Touch
      label={text ? `${placeholder}${text}` : undefined}
      style={styles.field}
      onPress={() => {
        setOpen(which);
        setIsOpen(true);
      }}
    >
      <Text style={text ? styles.date : styles.placeholder}>{text || placeholder}</Text>
    </Touch>
  );
  return (
    <View style={styles.row}>
      {field('start', start, '起始时间')}
      <View style={styles.dash} />
      {field('end', end, '终止时间')}
      <DateModal
        visible={isOpen}
        date={open === 'start' ? start : end}
        handleConfirm={(date) => {
          onChange(date, open);
          setIsOpen(false);
        }}
        handleCancel={() => setIsOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: scaleSizeW(16) },
  field: {
    flex: 1,
    height: scaleSizeW(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  dash: { width: scaleSizeW(20), height: 1, marginHorizontal: scaleSizeW(12), backgroundColor: colors.hint },
  date: textStyles.value,
  placeholder: { color: colors.caption, fontSize: scaleSizeW(28) },
});
