import dayjs from 'dayjs';
import { xor } from 'es-toolkit/array/xor';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getWarehouseList, type StaffRecord } from '@/erp/common/api';
import { categoryList, goodsTypeOptions } from '@/erp/common/codes/erpGoodsConstants';
import { InputView } from '@/erp/common/form/InputView';
import { InputView3 } from '@/erp/common/form/InputView3';
import { cardStyles } from '@/erp/common/list/cardParts';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOnce } from '@/ui/useSendOnce';
import { saveStockCheck } from '../api';
import { ShowTimePicker } from '../checks/ShowTimePicker';
import { joined, SelectWithBatch, SelectWithCheck } from '../choices';
import type { Named } from '../types';

const note = '不选则默认全部';

const first = {
  check_name: '',
  check_type: 0,
  end_time: '',
  warehouse_ids: [] as number[],
  goods_types: [] as number[],
  category_ids: [] as number[],
  brands: [] as string[],
  checkers: [] as StaffRecord[],
};

/** Starts a stock check: what is counted, how, and by whom. */
export default function AddStockCheck({ route }: ScreenProps<'AddStockCheck'>) {
  const page = usePage();
  const handBack = useHandBack<void>(route.params?.callback);
  const [isChoosingTime, setIsChoosingTime] = useState(false);
  const [form, setForm] = useSetState(first);
  const { brands, checkers, end_time } = form;
  const warehouses = useRecord({
    ask: () => getWarehouseList({ page: 1, per_page: 100, is_all: 1 }),
    read: ({ data = [] }) => data.filter(({ goods_count }) => Number(goods_count) > 0),
    blank: [],
  });

  const send = useSendOnce();
  const goBack = useLeaveQuestion(!isEqual(form, first));
  const submit = () => {
    if (checkers.length === 0) return ToastBox.show('请添加盘点人');
    if (end_time && dayjs(end_time).isBefore()) return ToastBox.show('盘点结束时间不能小于当前时间');
    const call = () =>
      saveStockCheck({
        check_type: form.check_type,
        check_name: form.check_name.trim() || undefined,
        end_time: end_time || undefined,
        warehouse_ids: joined(form.warehouse_ids),
        goods_types: joined(form.goods_types),
        category_ids: joined(form.category_ids),
        brand_names: joined(brands),
        check_staff_ids: joined(checkers.map(({ id }) => id)),
        loading: true,
      });
    return send({ call, lookIn: '库存盘点', onDone: () => handBack() });
  };

  const chooseTime = () => {
    Keyboard.dismiss();
    setIsChoosingTime(true);
  };
  const pickCheckers = () =>
    skipPage(page, 'ErpSelectEmpListPage', {
      ids: checkers.map(({ id }) => id),
      callback: (staff) => setForm({ checkers: staff }),
    });
  const pickBrands = () =>
    skipPage(page, 'ErpBrandManage', {
      category_ids: form.category_ids.join(),
      goods_types: form.goods_types.join(),
      value: brands,
      callback: (names) => setForm({ brands: names }),
    });

  const chips = (field: 'warehouse_ids' | 'goods_types' | 'category_ids', options: Named[]) => (
    <SelectWithBatch
      select_list={options}
      value={form[field]}
      onChange={({ id }) => setForm({ [field]: xor(form[field], [id]) })}
    />
  );

  return (
    <PageFrame isForm title="创建盘点" goBack={goBack}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={cardStyles.page}>
        <View style={styles.rows}>
          <InputView
            showLine
            mode={3}
            label="盘点名称"
            placeholder="请输入盘点名称"
            maxLength={20}
            value={form.check_name}
            onChangeText={(check_name) => setForm({ check_name })}
          />
          <InputView3
            label="盘点方式"
            tabs={['手动盘点', '扫码盘点']}
            tabSel={form.check_type}
            onTapSel={(check_type) => setForm({ check_type })}
          />
        </View>
        <View style={cardStyles.card}>
          <SectionTitle title="结束时间" note="选填，结束前商品不可开单" more="选择时间" onMore={chooseTime} />
          <SelectWithCheck
            names={end_time ? [dayjs(end_time).format('YYYY-MM-DD HH:mm')] : []}
            handleDel={() => setForm({ end_time: '' })}
          />
        </View>
        <View style={cardStyles.card}>
          <SectionTitle title="盘点人" note="必选" more="添加盘点人" onMore={pickCheckers} />
          <SelectWithCheck
            names={checkers.map(({ staff_name }) => staff_name)}
            handleDel={(place) => setForm({ checkers: checkers.filter((_, at) => at !== place) })}
          />
        </View>
        <View style={cardStyles.card}>
          <SectionTitle title="盘点仓库" note={note} />
          <RecordView isSmall record={warehouses}>
            {(options) => chips('warehouse_ids', options)}
          </RecordView>
        </View>
        <Below parts={[warehouses]}>
          <View style={cardStyles.card}>
            <SectionTitle title="商品类型" note={note} />
            {chips('goods_types', goodsTypeOptions)}
          </View>
          <View style={cardStyles.card}>
            <SectionTitle title="商品类目" note={note} />
            {chips('category_ids', categoryList)}
          </View>
          <View style={cardStyles.card}>
            <SectionTitle title="商品品牌" note={note} more="选择品牌" onMore={pickBrands} />
            <SelectWithCheck
              names={brands}
              handleDel={(place) => setForm({ brands: brands.filter((_, at) => at !== place) })}
            />
          </View>
        </Below>
      </ScrollView>
      <BottomBar>
        <MainButton title="确认创建" onPress={submit} />
      </BottomBar>
      {isChoosingTime && (
        <ShowTimePicker
          onTapCancel={() => setIsChoosingTime(false)}
          onTapConfirm={(time) => setForm({ end_time: time })}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ rows: { ...card, padding: 0 } });
