import { xor } from 'es-toolkit/array/xor';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { categoryList, goodsTypeOptions } from '@/erp/common/codes/erpGoodsConstants';
import { cardStyles } from '@/erp/common/list/cardParts';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Input } from '@/ui/form/Input';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { saveStockWarning } from '../api';
import { joined, SelectWithBatch } from '../choices';

const presets = [30, 60, 90].map((id) => ({ id, name: `${id}日` }));
const scopes = [
  { title: '选择商品属性', field: 'types', options: goodsTypeOptions },
  { title: '商品类目', field: 'categories', options: categoryList },
] as const;

/** Adds an alert for goods that are in stock for more than some days. */
export default function StockWarningAdd({ route }: ScreenProps<'StockWarningAdd'>) {
  const handBack = useHandBack<void>(route.params?.callback);
  const [form, setForm] = useSetState({ types: [] as number[], categories: [] as number[], preset: 0, custom: '' });
  const send = useSendOnce();

  const typeDays = (text: string) => {
    // The 0 that is left of 10 while that becomes 20.
    const custom = text === '0' && form.custom ? '' : text;
    if (/^([1-9]\d*)?$/.test(custom)) setForm({ custom, preset: 0 });
  };

  const submit = () => {
    const reminder_days = form.preset || Number(form.custom);
    if (!reminder_days) return ToastBox.show('请选择预警时间');
    const scope = { goods_type_str: joined(form.types), goods_category_str: joined(form.categories) };
    const call = () => saveStockWarning({ reminder_days, ...scope, loading: true });
    return send({ call, lookIn: '库存预警', onDone: () => handBack() });
  };

  return (
    <PageFrame isForm title="添加库存预警">
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={cardStyles.page}>
        {scopes.map(({ title, field, options }) => (
          <View key={field} style={cardStyles.card}>
            <Heading title={title} note="不选则默认全部" />
            <SelectWithBatch
              select_list={options}
              value={form[field]}
              onChange={({ id }) => setForm({ [field]: xor(form[field], [id]) })}
            />
          </View>
        ))}
        <View style={cardStyles.card}>
          <Heading title="预警时间提醒" />
          <SelectWithBatch
            select_list={presets}
            value={[form.preset]}
            onChange={({ id }) => setForm({ preset: id, custom: '' })}
          />
          <View style={cardStyles.line}>
            <Text style={textStyles.label}>自定义</Text>
            <Input
              placeholder="请输入"
              keyboardType="numeric"
              maxLength={3}
              value={form.custom}
              style={styles.days}
              onChangeText={typeDays}
            />
            <Text style={textStyles.label}>日</Text>
          </View>
        </View>
      </ScrollView>
      <BottomBar>
        <MainButton title="确认添加" onPress={submit} />
      </BottomBar>
    </PageFrame>
  );
}

const Heading = (props: { title: string; note?: string }) => (
  <View style={styles.heading}>
    <Text style={styles.star}>*</Text>
    <SectionTitle {...props} style={styles.title} />
  </View>
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(4) },
  star: { ...textStyles.value, color: colors.danger },
  title: { flex: 1 },
  days: {
    ...textStyles.value,
    width: scaleSizeW(200),
    height: scaleSizeW(72),
    padding: 0,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlign: 'center',
  },
});
