import { StyleSheet, type TextInputProps, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Picture, type PictureName } from '../image/Picture';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { Input } from './Input';

interface InputSearchUiProps
  extends Pick<
    TextInputProps,
    | 'value'
    | 'placeholder'
    | 'placeholderTextColor'
    | 'onChangeText'
    | 'secureTextEntry'
    | 'keyboardType'
    | 'maxLength'
    | 'textContentType'
    | 'multiline'
    | 'autoFocus'
    | 'autoCapitalize'
    | 'autoCorrect'
  > {
  icon?: PictureName | { uri: string };
  disEditable?: boolean;
  onTapSearch?: () => void;
  clearInput?: () => void;
}

/** The grey search field at the top of search and picker screens. */
export function InputSearchUi({ icon, disEditable = false, onTapSearch, clearInput, ...field }: InputSearchUiProps) {
  return (
    <View style={styles.row}>
      {icon && (
        <View style={styles.icon}>
          <Picture
            name={typeof icon === 'string' ? icon : icon.uri}
            size={34}
            color={colors.caption}
            style={styles.picture}
          />
        </View>
      )}
      <Input
        {...field}
        accessibilityLabel={field.placeholder ?? '搜索'}
        editable={!disEditable}
        returnKeyType="search"
        returnKeyLabel="搜索"
        style={[styles.field, disEditable && styles.still]}
        onSubmitEditing={() => onTapSearch?.()}
      />
      {Boolean(field.value) && (
        <Touch label="清空" hitSlop={scaleSizeW(8)} style={styles.clear} onPress={clearInput}>
          <Icon name="circle-x" size={34} color={colors.inverse} fill={colors.hint} />
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(64),
    borderRadius: scaleSizeW(8),
    backgroundColor: '#F5F5F5',
  },
  icon: { marginLeft: scaleSizeW(24) },
  picture: { width: scaleSizeW(34), height: scaleSizeW(34) },
  field: {
    flex: 1,
    // A browser's field would otherwise push the cross out of a narrow row.
    minWidth: 0,
    alignSelf: 'stretch',
    marginLeft: scaleSizeW(26),
    paddingRight: scaleSizeW(80),
    paddingVertical: 0,
    color: '#1A1A1A',
    fontSize: scaleSizeW(28),
  },
  // The field itself takes no tap, so that it reaches the button around it.
  still: { pointerEvents: 'none' },
  clear: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingRight: scaleSizeW(28),
    paddingLeft: scaleSizeW(29),
  },
});
