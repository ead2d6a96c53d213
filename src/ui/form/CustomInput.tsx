/*
 * Puts `Input` in a container and lays a counter and a picture over it, both placed absolutely so
 * that they take no room from the text. Props that aren't named here go on to `Input`.
 */
import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Picture, type PictureName } from '../image/Picture';
import { colors } from '../theme';
import { Input } from './Input';

interface CustomInputProps extends ComponentProps<typeof Input> {
  containerStyle?: StyleProp<ViewStyle>;
  /** Shows how many of `maxLength` characters are used. */
  count?: boolean;
  /** At the left, over the field: the field's `style` leaves room for it. */
  icon?: PictureName | { uri: string };
  iconStyle?: StyleProp<ViewStyle>;
}

/** A text field, with a picture or a counter if wanted. */
export function CustomInput({ containerStyle, count, icon, iconStyle, style, ...field }: CustomInputProps) {
  // The defaults stand before `{...field}`, so a caller's own `returnKeyType` or label wins.
  // `styles.tight` stands last, so a caller's plain `padding` is lost, while a `paddingLeft` still
  // counts. The counter uses `length`, by which an emoji such as 😀 is 2.
  return (
    <View style={containerStyle}>
      <Input
        returnKeyType={field.multiline ? 'default' : 'done'}
        accessibilityLabel={field.placeholder}
        {...field}
        style={[styles.field, style, styles.tight]}
      />
      {count && (
        <Text style={styles.count}>
          {field.value?.length ?? 0}/{field.maxLength}
        </Text>
      )}
      {icon && (
        <View style={[styles.icon, iconStyle]}>
          <Picture
            name={typeof icon === 'string' ? icon : icon.uri}
            size={38}
            color={colors.caption}
            style={styles.picture}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The picture covers 30 to 68 units from the left, so text beside it needs a `paddingLeft` beyond
 * 68. With `pointerEvents: 'none'` a tap on it reaches the field below.
 */
const styles = StyleSheet.create({
  field: { color: '#333333', fontSize: scaleSizeW(28) },
  tight: { padding: 0 },
  count: {
    position: 'absolute',
    right: scaleSizeW(20),
    bottom: scaleSizeW(20),
    color: '#343333',
    fontSize: scaleSizeW(20),
  },
  icon: {
    position: 'absolute',
    top: scaleSizeW(18),
    left: scaleSizeW(30),
    width: scaleSizeW(38),
    height: scaleSizeW(38),
    pointerEvents: 'none',
  },
  picture: { width: '100%', height: '100%' },
});
