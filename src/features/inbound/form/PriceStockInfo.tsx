import { useState } from 'react';
import { Text } from 'react-native';
import type { CatalogueEntry } from '@/core/api';
import { goodsTypes, recoverStatus, stockTypes } from '@/core/codes/goods';
import { GoodClassArray } from '@/core/constants';
import { checkInputNumber } from '@/core/format/input';
import { isHiddenPrice } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import type { ErpBrandEntry } from '@/erp/common/api';
import { DateModal } from '@/erp/common/filter/DateModal';
import { holdTaps } from '@/host/holdTaps';
import { textStyles } from '@/ui/theme';
import { useFormValue } from '../shared/useGoodsForm';
import type { PriceKey } from '../types';
import { type Behaviour, type Behaviours, FieldCell, type SectionProps, useCells } from './FieldCell';
import { InStockTypeModal } from './InStockTypeModal';
import { inputValidation, noStandardConsignment } from './rules';
import { SectionCard } from './SectionCard';
import { priceStockGroups } from './sections';
import { useOptionSheet } from './useOptionSheet';

const highest = 9_999_999;
const titles = [undefined, '价格', '库存'];
const stockHints: Record<number, string> = {
  [stockTypes.standard]: '多库存，适用标准化商品',
  [stockTypes.unique]: '唯一库存，适用二奢',
};

const hint = (text?: string) => () => (text ? <Text style={textStyles.caption}>{text}</Text> : null);

/** The brand, grade, prices and stock of a goods form. */
export function PriceStockInfo({ ref, form, type }: SectionProps) {
  const page = usePage();
  const cell = useCells(ref, priceStockGroups.flat());
  const { offer, overlay } = useOptionSheet();
  const [opened, setOpened] = useState<'stockType' | 'date'>();
  const stockType = useFormValue(form, ({ in_stock_type }) => in_stock_type?.id);
  const pledgeEnd = useFormValue(form, ({ pledge_time }) => pledge_time);
  const isPledge = useFormValue(form, ({ goods_type }) => goods_type === goodsTypes.pledged);
  const isEdit = type === 'edit';
  const hide = () => setOpened(undefined);

  const takeBrand = ({ brand_id, erp_brand_id, name }: ErpBrandEntry) => {
    if (erp_brand_id) {
      form.setStorageData({ erp_brand: { id: erp_brand_id, name }, brand: null, p_series: null, series: null });
      return;
    }
    const isOther = form.storageData().brand?.id !== brand_id;
    const brand = { id: brand_id ?? undefined, name };
    form.setStorageData({ brand, erp_brand: null, ...(isOther && { p_series: {}, series: {} }) });
  };
  const selectBrand = () =>
    skipPage(page, 'SelectErpBrand', { category_id: form.storageData().category_id, callback: takeBrand });

  // In the place of a refused cost the form holds the least one. The field shows that only while nobody types there: a new
  // cost would land beside the 1.
  const [refusedCost, setRefusedCost] = useState<string>();
  const [isTyping, setIsTyping] = useState(false);
  const typedCost = isTyping ? refusedCost : undefined;
  const sayLeast = () => ToastBox.show('回收打款单未打款，成本价最小为1');
  const typeCost = (text: string) => {
    const isUnpaid = isEdit && form.storageData().is_recover === recoverStatus.unpaid;
    const cost = inputValidation(text, isUnpaid ? 1 : 0, Infinity);
    if (cost === false) sayLeast();
    setRefusedCost(cost === false ? text : undefined);
    form.setItemData('cost_price', cost === false ? '1' : cost);
  };
  // The least cost isn't sent before the field has shown it, nor by the second of two quick taps.
  const verifyCost = () => {
    if (typedCost === undefined) return true;
    sayLeast();
    holdTaps(600);
    return false;
  };
  const price =
    (key: PriceKey, onType = (amount: string) => form.setItemData(key, amount)) =>
    (value?: string | null): Behaviour =>
      isHiddenPrice(value)
        ? { editable: false, suffix: hint('无查看权限，保存时不会修改') }
        : {
            // Any part of an amount that is too high would be another one. A stored one can be shortened bit by bit.
            onType: (text: string) => {
              const amount = inputValidation(text, 0, Math.max(highest, Number(value) || 0));
              if (amount !== false) onType(amount);
            },
            keyboardType: 'decimal-pad',
            suffix: hint(isPledge && key === 'cost_price' ? '元（质押价）' : '元'),
          };

  const takeStockType = (chosen: CatalogueEntry) => {
    hide();
    if (chosen.id === stockTypes.standard && form.storageData().goods_type === goodsTypes.consigned)
      ToastBox.show(noStandardConsignment);
    else form.setItemData('in_stock_type', chosen);
  };

  const behaviours: Behaviours = {
    brand: () => ({ onPress: selectBrand }),
    erp_brand: () => ({ onPress: selectBrand }),
    degree: (held) => ({
      onPress: () =>
        offer({
          title: '选择成色',
          list: GoodClassArray,
          ids: [held?.id],
          onChoose: ([grade]) => form.setItemData('degree', grade),
        }),
    }),
    cost_price: (held) => ({
      ...price('cost_price', typeCost)(held),
      text: typedCost,
      verify: verifyCost,
      onFocus: () => setIsTyping(true),
      onBlur: () => setIsTyping(false),
    }),
    peer_price: price('peer_price'),
    agent_price: price('agent_price'),
    retail_price: price('retail_price'),
    in_stock_type: (held) => ({
      editable: !isEdit || !held,
      suffix: hint(isEdit ? '不可修改' : stockHints[held?.id ?? 0]),
      onPress: () => setOpened('stockType'),
    }),
    stock_num: () => ({
      keyboardType: 'number-pad',
      maxLength: 5,
      suffix: hint('件'),
      onType: (text) => form.setItemData('stock_num', checkInputNumber(text).replace(/^0+/, '')),
    }),
    stock_code: () => ({
      editable: !isEdit,
      maxLength: 20,
      // The code is also put into printed labels and share links, which other characters can break.
      clean: (text) => text.normalize('NFKC').replace(/[^A-Za-z0-9]/g, ''),
    }),
    pledge_time: () => ({ onPress: () => setOpened('date') }),
  };

  return (
    <>
      {priceStockGroups.map((fields, index) => (
        <SectionCard key={index} title={titles[index]}>
          {fields.map((field) => (
            <FieldCell key={field.key} ref={cell(field.key)} {...{ form, type, field, behaviours }} />
          ))}
        </SectionCard>
      ))}
      {overlay}
      <InStockTypeModal
        visible={opened === 'stockType'}
        value={stockType}
        handleConfirm={takeStockType}
        handleCancel={hide}
      />
      <DateModal
        notMaxDate
        visible={opened === 'date'}
        date={pledgeEnd ?? undefined}
        minDate={new Date()}
        handleCancel={hide}
        handleConfirm={(day) => {
          hide();
          form.setItemData('pledge_time', day);
        }}
      />
    </>
  );
}
