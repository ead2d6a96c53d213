import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface VoteOptionsProps {
  options: string[];
  onChange: (options: string[]) => void;
  onAdded: () => void;
}

/** The options of a vote that is being written. */
export function VoteOptions({ options, onChange, onAdded }: VoteOptionsProps) {
  const [hasAdded, setHasAdded] = useState(false);
  const add = () => {
    setHasAdded(true);
    onChange([...options, '']);
    onAdded();
  };
  return (
    <View style={styles.box}>
      <Text style={textStyles.label}>建立投票选项</Text>
      {options.map((option, index) => (
        <View key={index} style={styles.option}>
          <Input
            autoFocus={hasAdded}
            accessibilityLabel={`选项${index + 1}`}
            placeholder={`选项${index + 1}`}
            maxLength={50}
            value={option}
            style={styles.field}
            onChangeText={(text) => onChange(options.map((one, place) => (place === index ? text : one)))}
          />
          <Touch
            label={`删除选项${index + 1}`}
            style={styles.remove}
            onPress={() => onChange(options.filter((_, place) => place !== index))}
          >
            <Icon name="x" size={32} color={colors.caption} />
          </Touch>
        </View>
      ))}
      {options.length < 20 && (
        <Touch style={[styles.option, styles.add]} onPress={add}>
          <Icon name="plus" size={30} color={colors.accent} />
          <Text style={styles.addText}>添加选项</Text>
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: scaleSizeW(16), padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(80),
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.card,
  },
  field: { ...textStyles.value, flex: 1, minWidth: 0, alignSelf: 'stretch', paddingLeft: scaleSizeW(20) },
  remove: { padding: scaleSizeW(24) },
  add: { justifyContent: 'center', gap: scaleSizeW(8) },
  addText: { ...textStyles.value, color: colors.accent },
});
