import { Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';

/** The heading of a filter section that folds; `valueText` says what is chosen in it. */
export const titleCategoryLay = (title: string, onPress: () => void, open: boolean, valueText = '') => (
  <Touch aria-expanded={open} hitSlop={scaleSizeW(16)} onPress={onPress}>
    <SectionTitle title={title}>
      {valueText !== '' && <Text style={[textStyles.value, { color: colors.accent }]}>{valueText}</Text>}
      <Icon name={open ? 'chevron-down' : 'chevron-right'} size={32} color={colors.caption} />
    </SectionTitle>
  </Touch>
);
