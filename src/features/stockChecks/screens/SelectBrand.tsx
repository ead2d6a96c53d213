import { xor } from 'es-toolkit/array/xor';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { useSearchedRows } from '@/erp/common/catalogue/useSearchedRows';
import { LetterIndexList } from '@/erp/common/LetterIndexList';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { textStyles } from '@/ui/theme';
import { stockCheckBrandList } from '../api';
import { useUnmount } from '../checks/useUnmount';

/** Chooses brands, by their names, for a stock check or its filter. */
export default function SelectBrand({ route }: ScreenProps<'ErpBrandManage'>) {
  const { value = [], warehouse_check_id, category_ids, goods_types, callback, goback } = route.params ?? {};
  const handBack = useHandBack(callback);
  const [chosen, setChosen] = useState(value);
  const { rows, search } = useSearchedRows((name) =>
    stockCheckBrandList({
      warehouse_check_id,
      category_ids: category_ids || undefined,
      goods_types: goods_types || undefined,
      name,
    }),
  );
  useUnmount(goback);

  return (
    <PageFrame title="选择品牌">
      <SearchView5 {...search} />
      <View style={styles.wide}>
        <RecordView record={rows}>
          {(brands) =>
            brands.length === 0 ? (
              <EmptyUi3 msg="暂无品牌" />
            ) : (
              <LetterIndexList
                highlight
                rows={brands}
                headerHeight={scaleSizeW(94)}
                rowHeight={scaleSizeW(94)}
                letterOf={({ pinyin }) => pinyin || '#'}
                onPress={({ name }) => setChosen(xor(chosen, [name]))}
                renderRow={({ name }) => (
                  <View style={styles.row}>
                    <CheckMark isChecked={chosen.includes(name)} />
                    <Text style={textStyles.value}>{name}</Text>
                  </View>
                )}
              />
            )
          }
        </RecordView>
      </View>
      <BottomBar style={styles.row}>
        <Text style={[textStyles.value, styles.wide]}>已选{chosen.length}件</Text>
        <MainButton kind="outlined" title="重置" style={styles.wide} onPress={() => setChosen([])} />
        <MainButton title="确定" style={styles.wide} onPress={() => handBack(chosen)} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  wide: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
});
