import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { RegionPicker } from '@/ui/picker/RegionPicker';
import type { RegisterForm } from '../rules';
import { useCountryPicker } from '../shared/useCountryPicker';

interface ShopFieldsProps {
  form: RegisterForm;
  onChange: (change: Partial<RegisterForm>) => void;
}

const places = [
  { name: '国内', isAbroad: false },
  { name: '境外', isAbroad: true },
];

/** What a seller says about the shop: what it sells, and where it is. */
export function ShopFields({ form, onChange }: ShopFieldsProps) {
  const { category, isAbroad, address } = form;
  const toggle = (id: number) =>
    onChange({ category: category.includes(id) ? category.filter((one) => one !== id) : [...category, id] });
  const Place = isAbroad ? CountryRow : RegionRow;

  return (
    <>
      <FormCard title="主营类目" note="可多选">
        <View style={styles.chips}>
          {categoryList.map(({ id, name }) => (
            <Chip
              key={id}
              role="checkbox"
              text={name}
              isChosen={category.includes(id)}
              style={styles.chip}
              onPress={() => toggle(id)}
            />
          ))}
        </View>
      </FormCard>
      <FormCard title="店铺位置">
        <View style={styles.places}>
          {places.map((place) => (
            <Chip
              key={place.name}
              role="radio"
              text={place.name}
              isChosen={place.isAbroad === isAbroad}
              style={styles.place}
              onPress={() => onChange({ isAbroad: place.isAbroad })}
            />
          ))}
        </View>
        <Place form={form} onChange={onChange} />
        <TextRow
          label="详细地址"
          placeholder="街道、门牌号（选填）"
          value={address}
          onChangeText={(text) => onChange({ address: text })}
        />
      </FormCard>
    </>
  );
}

function RegionRow({ form, onChange }: ShopFieldsProps) {
  const [isOpen, setOpen] = useState(false);
  const region = [form.province, form.city, form.area].filter(Boolean);
  return (
    <>
      <ChoiceRow
        label="店铺所在地"
        placeholder="请选择省市区"
        value={[...new Set(region)].join(' ')}
        onPress={() => setOpen(true)}
      />
      <RegionPicker
        visible={isOpen}
        value={region}
        onConfirm={([province, city, area]) => {
          onChange({ province, city, area });
          setOpen(false);
        }}
        onCancel={() => setOpen(false)}
      />
    </>
  );
}

function CountryRow({ form, onChange }: ShopFieldsProps) {
  const { open, overlay } = useCountryPicker({ onSelect: ({ name }) => onChange({ country: name }) });
  return (
    <>
      <ChoiceRow label="所在国家" placeholder="请选择国家或地区" value={form.country} onPress={open} />
      {overlay}
    </>
  );
}

const { gap } = chipRow;

const styles = StyleSheet.create({
  chips: { ...chipRow, paddingBottom: scaleSizeW(28) },
  chip: { width: (scaleSizeW(646) - 3 * gap) / 4, paddingHorizontal: 0 },
  places: { flexDirection: 'row', gap, paddingBottom: scaleSizeW(28) },
  place: { flex: 1 },
});
