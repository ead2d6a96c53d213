import { StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useCategories } from '../profile/useCategories';
import { readIds, writeIds } from '../rules';

/** Ticks the categories that a shop deals in and hands them back. */
export default function BusKindPage({ route }: ScreenProps<'BusKindPage'>) {
  const { ids, callBack } = route.params ?? {};
  const categories = useCategories();
  const chosen = useSelectionSet(readIds(ids));
  const handBack = useHandBack(callBack);

  const finish = () => {
    if (chosen.size === 0) ToastBox.show('请选择品类！');
    else if (callBack) handBack(writeIds(chosen));
  };

  return (
    <PageFrame isEditShop title="选择经营品类" isCanFinish={chosen.size} onTapFinish={finish}>
      <RecordView record={categories}>
        {(list) => (
          <FormBody>
            <FormCard>
              {list.map(({ id, name }) => (
                <Touch
                  key={id}
                  accessibilityRole="checkbox"
                  aria-checked={chosen.has(id)}
                  style={styles.row}
                  onPress={() => chosen.toggleItem(id)}
                >
                  <Text style={[textStyles.value, chosen.has(id) && styles.chosen]}>{name}</Text>
                  {chosen.has(id) && <Icon name="check" size={34} color={colors.accent} />}
                </Touch>
              ))}
            </FormCard>
          </FormBody>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: {
    height: scaleSizeW(92),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  chosen: { color: colors.accent },
});
