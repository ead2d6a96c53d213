/*
 * Fetches the notice for a category and brand and shows its photo-related prompt as a one-line
 * strip.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { getIdentError } from '../api';

/** Tells below the header what to mind with a brand, if there is anything. */
export function BrandWarning({ category_id, brand_id }: { category_id?: number; brand_id: number }) {
  // Both ids are listed in `of` because the request depends on them. The other prompt in the
  // answer, `real_identify_prompt`, isn't shown here.
  const errorText = useRecord({
    ask: () => getIdentError({ category_id, brand_id }),
    of: [category_id, brand_id],
    isQuiet: true,
  }).data?.image_identify_prompt;
  // Covers a missing record, a record without the prompt and an empty text alike; the strip then
  // takes no room.
  if (!errorText) return null;
  return (
    <View style={styles.strip}>
      <Icon name="circle-exclamation-point" size={32} color={colors.warning} />
      <Text numberOfLines={1} style={styles.text}>
        {errorText}
      </Text>
    </View>
  );
}

/**
 * `flex: 1` holds the text to the width left beside the icon, where a longer notice is cut off
 * after one line.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    height: scaleSizeW(72),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  text: { flex: 1, color: colors.warning, fontSize: scaleSizeW(26) },
});
