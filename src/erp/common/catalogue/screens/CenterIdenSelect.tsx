import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getBrandListAction } from '@/core/api';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { BrandIndexList } from '../BrandIndexList';
import type { ChosenBrand } from '../routes';

/** Gives one brand of the catalogue back to the screen that asked for it. */
export default function CenterIdenSelect({ route }: ScreenProps<'selectGoodsCat'>) {
  const { type = 4, callBack, customBack, close, c_id, requestParams, hotLine } = route.params ?? {};
  const page = usePage();
  const [search, setSearch] = useState('');
  const params = requestParams ?? {
    page: 1,
    per_page: 10000,
    is_merchant_valuation: 1,
    weighted_type: 2,
    category_id: c_id,
    is_unknown: 1,
  };
  const brands = useRecord({
    ask: () => getBrandListAction({ ...params, ...(search && { search }) }),
    read: ({ data }) => data,
    blank: [],
    focus: true,
  });
  useEffect(() => () => close?.(), [close]);

  const handleSelect = (brand: ChosenBrand) => {
    callBack?.(type, brand);
    if (!customBack) closePage(page);
  };
  const clear = () => {
    setSearch('');
    brands.reload();
  };

  return (
    <PageFrame title="选择品牌">
      <View style={styles.bar}>
        <View style={styles.field}>
          <InputSearchUi
            icon="search"
            placeholder="输入关键词"
            value={search}
            onChangeText={setSearch}
            onBlur={brands.reload}
            onTapSearch={brands.reload}
            clearInput={clear}
          />
        </View>
        <Touch style={styles.button} onPress={brands.reload}>
          <Text style={styles.text}>搜索</Text>
        </Touch>
      </View>
      <RecordView record={brands}>
        {(found) => <BrandIndexList brands={found} hotLine={hotLine} handleSelect={handleSelect} />}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: scaleSizeW(96),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  field: { flex: 1 },
  button: { height: '100%', justifyContent: 'center', paddingHorizontal: scaleSizeW(24) },
  text: { color: '#333333', fontSize: scaleSizeW(28) },
});
