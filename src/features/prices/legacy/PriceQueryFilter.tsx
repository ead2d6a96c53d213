import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { getLevel } from '@/core/format/price';
import { GoodClassArray } from '@/core/grades';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

export interface Condition {
  category_id: number;
  degree?: number;
}

const categories = [
  { id: categoryIds.bags, name: '箱包' },
  { id: categoryIds.watches, name: '腕表' },
  { id: categoryIds.jewellery, name: '首饰' },
];

interface PriceQueryFilterProps {
  start: Condition;
  onConfirm: (condition: Condition) => void;
  onClose: () => void;
}

/** Chooses a category, and the grade whose prices the list shows. */
export function PriceQueryFilter({ start, onConfirm, onClose }: PriceQueryFilterProps) {
  const [category_id, setCategory] = useState(start.category_id);
  const [degree, setDegree] = useState(start.degree);
  const [expand, setExpand] = useState(false);
  return (
    <CustomModal visible title="筛选条件" onRequestClose={onClose}>
      <View style={styles.sections}>
        <Text style={textStyles.title}>选择品类</Text>
        <View style={chipRow}>
          {categories.map(({ id, name }) => (
            <Chip
              key={id}
              role="radio"
              text={name}
              isChosen={id === category_id}
              style={styles.option}
              onPress={() => setCategory(id)}
            />
          ))}
        </View>
        <Touch
          label="选择成色"
          aria-expanded={expand}
          hitSlop={scaleSizeW(16)}
          style={row}
          onPress={() => setExpand(!expand)}
        >
          <Text style={textStyles.title}>选择成色</Text>
          <Text style={styles.chosen}>{degree ? getLevel(degree) : ''}</Text>
          <Icon name={expand ? 'chevron-up' : 'chevron-down'} size={32} color={colors.caption} />
        </Touch>
        <View style={chipRow}>
          {GoodClassArray.slice(0, expand ? undefined : 3).map(({ id, name }) => (
            <Chip
              key={id}
              role="radio"
              text={name}
              isChosen={id === degree}
              style={styles.option}
              onPress={() => setDegree(id === degree ? undefined : id)}
            />
          ))}
        </View>
      </View>
      <BottomBar>
        <MainButton title="确定" onPress={() => onConfirm({ category_id, degree })} />
      </BottomBar>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sections: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  chosen: { ...textStyles.caption, flex: 1, textAlign: 'right', color: colors.accent },
  option: { width: scaleSizeW(218), height: scaleSizeW(76) },
});
