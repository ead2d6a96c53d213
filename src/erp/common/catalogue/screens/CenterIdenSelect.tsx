import { useIsFocused } from '@react-navigation/native';
import { isEqual } from 'es-toolkit';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type CatalogueBrand, getBrandListAction } from '@/core/api';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { BrandIndexList } from '../BrandIndexList';
import type { ChosenBrand } from '../routes';

/** Gives one brand of the catalogue back to the screen that asked for it. */
export default function CenterIdenSelect({ route }: ScreenProps<'selectGoodsCat'>) {
  const { type = 4, callBack, customBack, close, c_id, requestParams, hotLine } = route.params ?? {};
  const page = usePage();
  const [search, setSearch] = useState('');
  const [brands, setBrands] = useState<CatalogueBrand[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const last = useRef(0);

  const getBrandList = async (keyword = search) => {
    last.current += 1;
    const own = last.current;
    const params = requestParams ?? {
      page: 1,
      per_page: 10000,
      is_merchant_valuation: 1,
      weighted_type: 2,
      category_id: c_id,
      is_unknown: 1,
    };
    const reply = await getBrandListAction({
      ...params,
      ...(keyword && { search: keyword }),
      loading: brands === undefined,
    }).catch(() => undefined);
    // A late answer to an earlier keyword no longer counts.
    if (own !== last.current) return;
    // Who comes back to the same brands finds the list where it was.
    const found = reply?.data?.data ?? [];
    if (isOk(reply)) setBrands((shown) => (isEqual(shown, found) ? shown : found));
    setHasFailed(!isOk(reply));
  };

  const isFocused = useIsFocused();
  const load = useEffectEvent(() => getBrandList());
  useEffect(() => {
    if (isFocused) load();
  }, [isFocused]);
  useEffect(() => () => close?.(), [close]);

  const handleSelect = (brand: ChosenBrand) => {
    callBack?.(type, brand);
    if (!customBack) closePage(page);
  };
  const clear = () => {
    setSearch('');
    getBrandList('');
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
            onBlur={() => getBrandList()}
            onTapSearch={() => getBrandList()}
            clearInput={clear}
          />
        </View>
        <Touch style={styles.button} onPress={() => getBrandList()}>
          <Text style={styles.text}>搜索</Text>
        </Touch>
      </View>
      {brands && <BrandIndexList brands={brands} hotLine={hotLine} handleSelect={handleSelect} />}
      {!brands && hasFailed && <LoadFailure onRetry={() => getBrandList()} />}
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
