import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goodsTypes, recoverStatus, stockTypes } from '@/core/codes/goods';
import { getToday } from '@/core/format/date';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { Customer } from '@/erp/common/api';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { goodsTypeArr, sourceArr } from '@/erp/common/codes/erpGoodsConstants';
import { DateModal } from '@/erp/common/filter/DateModal';
import type { PayeeAccount } from '@/features/customers/types';
import { Picture } from '@/ui/image/Picture';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useFormValue } from '../shared/useGoodsForm';
import { type Behaviours, FieldCell, type SectionProps, useCells } from './FieldCell';
import { noStandardConsignment, uniqueStock } from './rules';
import { SectionCard } from './SectionCard';
import { mainFields } from './sections';

const typeChoices = [goodsTypes.boughtIn, goodsTypes.consigned, goodsTypes.pledged, goodsTypes.other].map((value) => ({
  value,
  label: goodsTypeArr[value]?.name ?? '',
}));
const sources = [1, 2, 0].map((value) => ({ value, label: sourceArr[value] ?? '' }));
const payments = [
  { value: recoverStatus.unpaid, label: '生成打款单' },
  { value: recoverStatus.paid, label: '已打款' },
];

interface MainInfoProps extends SectionProps {
  /** The edited goods item has no type yet. */
  isToBeUpdatedGoodsType?: boolean;
  setTypeToCopy?: () => void;
}

/** How a goods item came to the shop: from whom, when, through whom, and whether it is paid. */
export function MainInfo({ ref, form, type, isToBeUpdatedGoodsType, setTypeToCopy }: MainInfoProps) {
  const page = usePage();
  const cell = useCells(ref, mainFields);
  const [isDateOpen, setIsDateOpen] = useState(false);
  const boughtOn = useFormValue(form, ({ in_stock_time }) => ErpUtil.getDayFromTime(in_stock_time));
  const isTypeFixed = type === 'edit' && !isToBeUpdatedGoodsType;

  const chooseType = (goods_type: number) => {
    if (goods_type !== goodsTypes.consigned) form.setItemData('goods_type', goods_type);
    else if (form.storageData().in_stock_type?.id === stockTypes.standard) ToastBox.show(noStandardConsignment);
    else form.setStorageData({ goods_type, is_recover: null, in_stock_type: uniqueStock });
  };
  const choosePayment = (value: number) => {
    if (value === recoverStatus.unpaid && !(Number(form.storageData().cost_price) > 0))
      ToastBox.show('成本未填不可生成打款单');
    else form.setItemData('is_recover', value);
  };
  const selectCustomer = () =>
    skipPage(page, 'InBoundSelectView', {
      with_account: true,
      callback: ({ id, name, phone }: Customer, account?: PayeeAccount | null) =>
        form.setItemData('customer', { id, customer_name: name, customer_phone: phone, account: account ?? null }),
    });
  const selectWarehouse = () =>
    skipPage(page, 'selectGoodsCat', {
      type: 'warehouse',
      callBack: (_, { id, name, code }) => form.setItemData('warehouse', { id, name, code }),
    });
  const selectStaff = () =>
    skipPage(page, 'SelectStaffSortList', {
      callback: ({ id, staff_name }) => form.setItemData('staff', { id, name: staff_name }),
    });

  const copyHint = () => (
    <View style={styles.copy}>
      <Text style={textStyles.caption}>不可修改，若需修改请</Text>
      <Touch style={styles.link} onPress={setTypeToCopy}>
        <Text style={styles.linkText}>复制重新入库</Text>
      </Touch>
    </View>
  );

  const behaviours: Behaviours = {
    goods_type: () => ({
      options: typeChoices,
      editable: !isTypeFixed,
      onChoose: chooseType,
      renderBottom: isTypeFixed ? copyHint : undefined,
    }),
    source: () => ({ options: sources, onChoose: (value) => form.setItemData('source', value) }),
    customer: (held) => ({
      text: held?.customer_name,
      onPress: selectCustomer,
      renderBottom: () => (held?.account?.type ? <Account {...held.account} /> : null),
    }),
    warehouse: (held) => ({
      onPress: selectWarehouse,
      suffix: () => held && <Text style={textStyles.caption}>{held.code}</Text>,
    }),
    in_stock_time: (held) => ({ text: ErpUtil.getDayFromTime(held), onPress: () => setIsDateOpen(true) }),
    staff: () => ({ onPress: selectStaff }),
    is_recover: (held) => ({
      options: payments,
      onChoose: choosePayment,
      renderBottom: () =>
        held === recoverStatus.unpaid && (
          <Text style={[styles.below, textStyles.caption]}>将生成回收“待打款”提醒流程</Text>
        ),
    }),
  };

  return (
    <SectionCard title="入库信息">
      {mainFields.map((field) => (
        <FieldCell key={field.key} ref={cell(field.key)} {...{ form, type, field, behaviours }} />
      ))}
      <DateModal
        visible={isDateOpen}
        date={boughtOn || getToday()}
        handleCancel={() => setIsDateOpen(false)}
        handleConfirm={(day) => {
          setIsDateOpen(false);
          form.setItemData('in_stock_time', day);
        }}
      />
    </SectionCard>
  );
}

const walletNames: Record<number, string> = { 1: '微信', 2: '支付宝' };

function Account({ type = 0, bank_name, account_number }: PayeeAccount) {
  const icon = ErpUtil.getPayImage(type);
  return (
    <View style={styles.below}>
      <View style={styles.bank}>
        {icon && <Picture {...icon} size={28} />}
        <Text style={textStyles.label}>{walletNames[type] ?? bank_name}</Text>
      </View>
      <Text style={textStyles.caption}>收款账号：{account_number}</Text>
    </View>
  );
}

const valueStart = scaleSizeW(190);

const styles = StyleSheet.create({
  below: { gap: scaleSizeW(6), marginTop: scaleSizeW(-12), marginBottom: scaleSizeW(24), marginLeft: valueStart },
  bank: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  copy: { flexDirection: 'row', alignItems: 'center', marginTop: scaleSizeW(-32), marginLeft: valueStart },
  link: { height: scaleSizeW(80), justifyContent: 'center' },
  linkText: { ...textStyles.caption, color: colors.accent },
});
