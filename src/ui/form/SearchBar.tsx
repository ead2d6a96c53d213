import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { colors } from '../theme';
import { Input } from './Input';

interface SearchBarProps {
  value?: string;
  onChangeText?: (text: string) => void;
  handleSearch?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A plain search row. */
export const SearchBar = ({ value, onChangeText, handleSearch, style }: SearchBarProps) => (
  <View style={[styles.row, style]}>
    <Icon name="search" size={38} color={colors.caption} />
    <Input
      value={value}
      placeholder="请输入关键词搜索"
      accessibilityLabel="请输入关键词搜索"
      clearButtonMode="while-editing"
      returnKeyType="search"
      style={styles.field}
      onChangeText={onChangeText}
      onSubmitEditing={() => handleSearch?.()}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: '#F5F5F5' },
  field: {
    flex: 1,
    marginLeft: 8,
    paddingVertical: 0,
    color: '#333333',
    fontSize: scaleSizeW(28),
    textAlignVertical: 'center',
  },
});
