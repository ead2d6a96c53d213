/*
 * Shows the recommenders as radio rows and hands the tapped one back to the page that opened this
 * one. The page keeps no selection of its own: the mark comes from the user in the route params,
 * and a tap goes straight to the callback.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { Icon } from '@/ui/Icon';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { exhibitionRecommandPeopleList } from '../api';

/** The user says who recommended the exhibition. */
export default function ExhibitionRecommandPersonListView({ route }: ScreenProps<'ExhibitionRecommandPersonListView'>) {
  // Opened without params, the page still lists everyone, with no row marked and no callback to
  // receive the choice.
  const { user, callBack } = route.params ?? {};
  // Receives a new object holding just id and name, so the caller must not count on other fields
  // of the row.
  const handBack = useHandBack(callBack);
  // The list is asked for again here, since the params carry the current choice and not the rows.
  const people = useRecord({ ask: () => exhibitionRecommandPeopleList() });
  return (
    <PageFrame title="选择推荐人">
      <RecordView record={people} empty={<EmptyUi />}>
        {(rows) => (
          <ScrollView contentContainerStyle={styles.list}>
            {rows.map(({ id, name }) => (
              <Touch
                key={id}
                accessibilityRole="radio"
                aria-checked={id === user?.id}
                style={styles.row}
                onPress={() => handBack({ id, name })}
              >
                <Text style={[textStyles.value, id === user?.id && styles.chosen]}>{name}</Text>
                {id === user?.id && <Icon name="check" size={36} color={colors.accent} />}
              </Touch>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  list: { ...card, paddingVertical: scaleSizeW(8) },
  row: { height: scaleSizeW(96), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  chosen: { color: colors.accent },
});
