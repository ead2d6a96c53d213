/*
 * Shows a search field in one of two forms: a real input, or with `straight` a tappable text that
 * looks like one. The text belongs to the caller, who passes `value` and takes changes through
 * `onChangeText`. The search key, the button and a tap on the straight field all run the same
 * `search`, which puts the keyboard away and reports the trimmed words.
 */
import type { ReactNode, Ref } from 'react';
import { Keyboard, StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface PurchaseSearchFieldProps
  extends Pick<TextInputProps, 'value' | 'placeholder' | 'onChangeText' | 'autoFocus'> {
  /**
   * Offers `focus` alone by its type. It is not attached with `straight`, since no input is
   * mounted then.
   */
  ref?: Ref<Pick<React.ComponentRef<typeof Input>, 'focus'>>;
  /** Nothing is typed here: any tap is a search, and opens the screen for it. */
  straight?: boolean;
  /**
   * Without the button a search still starts from the keyboard's search key, or from a tap on a
   * straight field.
   */
  hideButton?: boolean;
  /**
   * Gets the words without outer spaces, "  bag " as "bag". It is also called with "" when the
   * field is empty or holds just spaces, so the caller must decide what an empty search means.
   */
  onTapSearch: (keyword: string) => void;
  /** At the end of the field. */
  children?: ReactNode;
}

/** The search field of the market; it fills the row that it stands in. */
export function PurchaseSearchField(props: PurchaseSearchFieldProps) {
  // What is left in `field` is spread into the input, so `autoFocus` and `onChangeText` have no
  // effect with `straight`.
  const { ref, straight, hideButton, onTapSearch, children, placeholder = '请输入关键词搜索', ...field } = props;
  const search = () => {
    // It would cover what is found.
    Keyboard.dismiss();
    onTapSearch(field.value?.trim() ?? '');
  };
  // The clear button needs both a real input and some text; it empties the field through
  // `onChangeText` and starts no search.
  return (
    <View style={styles.box}>
      <Icon name="search" size={34} color={colors.caption} />
      {straight ? (
        <Touch style={styles.opener} onPress={search}>
          <Text numberOfLines={1} style={[textStyles.value, !field.value && styles.hint]}>
            {field.value || placeholder}
          </Text>
        </Touch>
      ) : (
        <Input
          {...field}
          ref={ref as Ref<React.ComponentRef<typeof Input>>}
          placeholder={placeholder}
          placeholderTextColor={colors.caption}
          accessibilityLabel={placeholder}
          returnKeyType="search"
          maxLength={50}
          style={styles.field}
          onSubmitEditing={search}
        />
      )}
      {!straight && Boolean(field.value) && (
        <Touch label="清空" hitSlop={scaleSizeW(20)} onPress={() => field.onChangeText?.('')}>
          <Icon name="circle-x" size={32} color={colors.hint} />
        </Touch>
      )}
      {children}
      {!hideButton && (
        <Touch hitSlop={scaleSizeW(12)} style={styles.button} onPress={search}>
          <Text style={styles.buttonText}>搜索</Text>
        </Touch>
      )}
    </View>
  );
}

/**
 * The radii are half the heights, 36 of 72 and 28 of 56, which rounds the ends fully. The button
 * leaves 16 of the height free, 8 above and 8 below, the same as the padding on its right.
 * `minWidth: 0` lets the input shrink beside the other parts of the row.
 */
const styles = StyleSheet.create({
  box: {
    flex: 1,
    height: scaleSizeW(72),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(14),
    paddingLeft: scaleSizeW(24),
    paddingRight: scaleSizeW(8),
    borderRadius: scaleSizeW(36),
    backgroundColor: colors.field,
  },
  opener: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  hint: { color: colors.caption },
  field: { ...textStyles.value, flex: 1, minWidth: 0, alignSelf: 'stretch', padding: 0 },
  button: {
    height: scaleSizeW(56),
    justifyContent: 'center',
    paddingHorizontal: scaleSizeW(26),
    borderRadius: scaleSizeW(28),
    backgroundColor: colors.accent,
  },
  buttonText: { color: colors.inverse, fontSize: scaleSizeW(26) },
});
