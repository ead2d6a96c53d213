import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { brandName } from '@/core/api';
import { goodsTypes } from '@/core/codes/goods';
import { GoodClassArray } from '@/core/constants';
import { cleanYuan, yuanToFen } from '@/core/format/price';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { DataCell, type DataCellItem, type DataCellRef } from '@/erp/common/form/DataCell';
import { FormBar, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { AiImageUpload, type AiImageUploadRef } from '@/features/inbound/shared/AiImageUpload';
import { defaultStaff } from '@/features/inbound/shared/defaultStaff';
import { useFormValue, useGoodsForm } from '@/features/inbound/shared/useGoodsForm';
import type { StorageData } from '@/features/inbound/types';
import { Chip, chipRow } from '@/ui/form/Chip';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { SmallWait } from '@/ui/page/Skeleton';
import { isSettled } from '@/ui/page/useRecord';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { inboundWithOpenOrder } from '../api';
import { getFormatValue, startOf } from '../form/inboundSale';
import { NotesCard } from '../form/NotesCard';
import { sendChoices, useSaleTerms } from '../form/useSaleTerms';

const select = (key: string, name: string, value: unknown, callback: () => void, required = false): DataCellItem => ({
  type: 'select',
  placeholder: '请选择',
  ...{ key, name, value, callback, required },
});

const money = (
  key: string,
  name: string,
  value: string,
  onType: (yuan: string) => void,
  required = false,
): DataCellItem => ({
  type: 'input',
  placeholder: '请输入',
  keyboardType: 'decimal-pad',
  maxLength: 10,
  suffix: () => <Text style={textStyles.caption}>元</Text>,
  callback: (text) => onType(cleanYuan(text)),
  verify: () => !required || yuanToFen(value) !== null,
  ...{ key, name, value, required },
});

const radio = (
  key: string,
  name: string,
  value: unknown,
  [codes, nameOf]: [number[], (code: number) => string],
  onChoose: (code: number) => void,
): DataCellItem => ({
  type: 'radio',
  options: codes.map((code) => ({ value: code, label: nameOf(code) })),
  callback: (code) => onChoose(Number(code)),
  ...{ key, name, value },
});

/** What takes longest to enter again. */
const contentsOf = ({ goods_title, goods_pic_list }: StorageData) =>
  [goods_title, ...(goods_pic_list ?? []).map(({ img }) => img)].join('\n');

/** Sells goods that the shop doesn't hold yet: they are booked in and sold in one step. */
export default function NoWearhouseOpenOrder({ route }: ScreenProps<'NoWearhouseOpenOrder'>) {
  const page = usePage();
  const { form, scroller, content } = useGoodsForm(() => startOf(route.params?.extra));
  const goods = useFormValue(form, (data) => data);
  const sale = useSaleTerms({ takesOnlyShop: true });
  const { terms, setTerms } = sale;
  const [price, setPrice] = useState('');
  const [isGrading, setIsGrading] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  const photos = useRef<AiImageUploadRef>(null);
  const cells = useRef<Record<string, DataCellRef | null>>({});
  const places = useRef<Record<string, ComponentRef<typeof View> | null>>({});
  const send = useSendOnce<{ order_no: string }>();

  const hasInput = contentsOf(goods) !== contentsOf(startOf(route.params?.extra));
  const goBack = useLeaveQuestion(hasInput);

  const startWithOwnName = useEffectEvent(async () => {
    const own = await defaultStaff();
    form.setItemData('staff', form.storageData().staff ?? own);
    setTerms(({ salesperson }) => ({ salesperson: salesperson ?? own }));
  });
  useEffect(() => {
    startWithOwnName();
  }, []);

  const selectCategory = (category_id: number) => {
    // A brand belongs to its category.
    if (category_id !== goods.category_id) form.setStorageData({ category_id, brand: null, erp_brand: null });
  };
  const selectBrand = () => {
    if (!goods.category_id) return ToastBox.show('请选择类目');
    skipPage(page, 'SelectErpBrand', {
      category_id: goods.category_id,
      callback: ({ brand_id, erp_brand_id, ...brand }) => {
        const name = brandName(brand);
        form.setStorageData({
          erp_brand: erp_brand_id ? { id: erp_brand_id, name } : null,
          brand: !erp_brand_id && brand_id ? { id: brand_id, name } : null,
        });
      },
    });
  };
  const selectKeeper = () =>
    skipPage(page, 'ErpSelectEmpSingleListPage', {
      callback: ({ id, staff_name }) => form.setItemData('staff', { id, name: staff_name }),
    });
  const selectCustomer = () => skipPage(page, 'SelectCustomPage', { callback: (customer) => setTerms({ customer }) });

  const options1 = [
    select('brand_id', '品牌', (goods.erp_brand ?? goods.brand)?.name, selectBrand, true),
    select('degree', '成色', goods.degree?.name, () => setIsGrading(true)),
    radio(
      'goods_type',
      '商品类型',
      goods.goods_type,
      [[goodsTypes.boughtIn, goodsTypes.consigned, goodsTypes.other], ErpUtil.getGoodsType],
      (code) => form.setItemData('goods_type', code),
    ),
    radio('source', '商品来源', goods.source, [[1, 2, 0], ErpUtil.getGoodsSource], (code) =>
      form.setItemData('source', code),
    ),
    select('staff_id', '入库员工', goods.staff?.name, selectKeeper),
  ];
  const options2 = [
    money('cost_price', '成本价', goods.cost_price ?? '', (yuan) => form.setItemData('cost_price', yuan)),
    money('order_reality_price', '成交价', price, setPrice, true),
  ];
  const options3 = [
    select('c_id', '开单客户', terms.customer?.name, selectCustomer, true),
    select('order_source', '销售途径', terms.channel?.name, () => sale.openSheet('channel'), true),
    select('sale_staff_id', '销售员', terms.salesperson?.name, sale.chooseSalesperson, true),
    ...(sale.isFranchisee
      ? [select('sub_shop_id', '渠道店铺', terms.subShop?.name, () => sale.openSheet('subShop'), sale.mustChooseShop)]
      : []),
    select('sales_time', '销售时间', terms.sales_time, () => sale.openSheet('date')),
    radio('is_send', '是否发货', terms.is_send, [[1, 2], (code) => sendChoices[code - 1] ?? ''], (is_send) =>
      setTerms({ is_send }),
    ),
    select('address', '收货地址', ErpUtil.getAddress(terms.receiver), sale.chooseReceiver),
  ];
  const hasTerms = isSettled(sale.account);
  const lists = [options1, options2, ...(hasTerms ? [options3] : [])];

  /** Every cell that fails says so; the form goes to the first fault. */
  function verify() {
    if (!goods.category_id) {
      ToastBox.show('请选择类目');
      form.scrollOffset(0);
    }
    const isHeadFine = Boolean(goods.category_id && photos.current?.verify(true));
    const [failed] = lists.flat().filter(({ key }) => cells.current[key]?.verify() === false);
    if (failed && isHeadFine) form.scrollToView(places.current[failed.key] ?? null);
    return isHeadFine && !failed;
  }

  function submit() {
    if (!verify()) return;
    if (sale.shopWait) return ToastBox.show(sale.shopWait);
    const payload = {
      ...getFormatValue(goods),
      ...sale.fields,
      c_id: terms.customer?.id,
      c_name: terms.customer?.name,
      order_remark: terms.remark || undefined,
      leave_bottom_img: terms.pictures.join() || undefined,
      order_reality_price: yuanToFen(price) ?? 0,
    };
    return send({
      call: () => inboundWithOpenOrder({ ...payload, loading: true }),
      lookIn: '销售订单（不在库开单）',
      onDone(data) {
        const order_no = data?.order_no;
        ToastBox.show('开单完成');
        if (order_no) swapPage(page, 'SaleOrderDetailPage', { order_no });
        else swapPage(page, 'SaleOrderStatusPage');
      },
    });
  }

  return (
    <PageFrame isForm title="不在库开单" goBack={goBack}>
      <FormScroll ref={scroller}>
        <View ref={content}>
          <View accessibilityRole="radiogroup" accessibilityLabel="类目" style={styles.categories}>
            {categoryList.map(({ id, name }) => (
              <Chip
                key={id}
                role="radio"
                text={name}
                isChosen={id === goods.category_id}
                style={styles.chip}
                onPress={() => selectCategory(id)}
              />
            ))}
          </View>
          <AiImageUpload ref={photos} form={form} />
          {lists.map((list) => (
            <RowCard key={list[0]?.key}>
              {list.map(({ key, ...cell }) => (
                <View
                  key={key}
                  collapsable={false}
                  style={styles.cell}
                  ref={(view) => {
                    places.current[key] = view;
                  }}
                >
                  <DataCell
                    {...cell}
                    ref={(handle) => {
                      cells.current[key] = handle;
                    }}
                  />
                </View>
              ))}
            </RowCard>
          ))}
          {hasTerms ? <NotesCard terms={terms} setTerms={setTerms} onUploading={setIsUploading} /> : <SmallWait />}
        </View>
      </FormScroll>
      <FormBar>
        <MainButton title="确定开单" disabled={!hasTerms || isUploading} onPress={submit} />
      </FormBar>
      {sale.overlay}
      <SelectModal
        visible={isGrading}
        title="选择成色"
        list={GoodClassArray}
        id={goods.degree?.id}
        handleCancel={() => setIsGrading(false)}
        handleConfirm={(degree) => {
          form.setItemData('degree', degree);
          setIsGrading(false);
        }}
      />
      {isUploading && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  categories: { ...card, ...chipRow },
  chip: { width: scaleSizeW(150) },
  cell: { marginHorizontal: scaleSizeW(28) },
});
