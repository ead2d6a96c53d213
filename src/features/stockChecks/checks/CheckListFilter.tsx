import { xor } from 'es-toolkit/array/xor';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getWarehouseList } from '@/erp/common/api';
import { Caption } from '@/erp/common/list/cardParts';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { SmallWait } from '@/ui/page/Skeleton';
import { useInsets } from '@/ui/page/useInsets';
import { useRecord } from '@/ui/page/useRecord';
import { SliderModal } from '@/ui/sheet/SliderModal';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { joined, SelectWithBatch, SelectWithCheck } from '../choices';
import type { CheckFilter } from '../types';

interface CheckListFilterProps {
  warehouse_check_id?: number;
  visible: boolean;
  /** The drawer hides while the brand picker is open, and comes back after it. */
  setVisible: (visible: boolean) => void;
  handleConfirm: (filter: CheckFilter) => void;
}

/** Narrows the rows of a check to some warehouses and brands. */
export function CheckListFilter({ warehouse_check_id, visible, setVisible, handleConfirm }: CheckListFilterProps) {
  const page = usePage();
  const { top } = useInsets();
  const [ids, setIds] = useState<number[]>([]);
  const [brands, setBrands] = useState<string[]>([]);
  const [isUnfolded, setIsUnfolded] = useState(false);
  const list = useRecord({ ask: () => getWarehouseList({ page: 1, per_page: 100, is_all: 1 }), isQuiet: true });
  const warehouses = list.data?.data ?? [];

  const pickBrands = () => {
    setVisible(false);
    openPage(page, 'ErpBrandManage', {
      warehouse_check_id,
      value: brands,
      callback: setBrands,
      goback: () => setVisible(true),
    });
  };
  const reset = () => {
    setIds([]);
    setBrands([]);
  };
  const confirm = () => {
    setVisible(false);
    handleConfirm({ w_ids: joined(ids), brand_names: joined(brands) });
  };

  return (
    <SliderModal visible={visible} onRequestClose={() => setVisible(false)}>
      <ScrollView style={{ marginTop: top }} contentContainerStyle={styles.sections}>
        {warehouses.length > 0 && (
          <View style={styles.section}>
            <SectionTitle title="所属仓库">
              <Touch disabled={warehouses.length <= 6} style={styles.chosen} onPress={() => setIsUnfolded(!isUnfolded)}>
                <Caption>{ids.map((id) => warehouses.find((one) => one.id === id)?.name).join('、')}</Caption>
                {warehouses.length > 6 && (
                  <Icon name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={32} color={colors.caption} />
                )}
              </Touch>
            </SectionTitle>
            <SelectWithBatch
              select_list={isUnfolded ? warehouses : warehouses.slice(0, 6)}
              value={ids}
              onChange={({ id }) => setIds(xor(ids, [id]))}
            />
          </View>
        )}
        <Below parts={[list]} waiting={<SmallWait />}>
          <View style={styles.section}>
            <SectionTitle title="商品品牌" more="请选择品牌" onMore={brands.length > 0 ? pickBrands : undefined} />
            <SelectWithCheck names={brands} handleDel={(place) => setBrands(brands.filter((_, at) => at !== place))} />
            {brands.length === 0 && <Chip text="选择品牌，可多选 >" onPress={pickBrands} />}
          </View>
        </Below>
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton kind="outlined" title="重置" style={styles.button} onPress={reset} />
        <MainButton title="确定" style={styles.button} onPress={confirm} />
      </BottomBar>
    </SliderModal>
  );
}

const styles = StyleSheet.create({
  sections: { gap: scaleSizeW(48), padding: scaleSizeW(32) },
  section: { gap: scaleSizeW(20) },
  chosen: {
    width: scaleSizeW(400),
    height: scaleSizeW(56),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
});
