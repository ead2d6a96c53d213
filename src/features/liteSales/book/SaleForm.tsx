/*
 * Holds the fields of one sale and turns them into the two values that `onSubmit` gets: the plain
 * fields, and the amounts in fen. The form state is filled from `record` when there is one,
 * otherwise with blanks. The cost is the exception, as the screen owns it and gets each edit
 * through `onCostChange`. Pictures are kept by `usePictures`, and the button is off while they are
 * busy. The day picker and the staff picker share one `open` state, so at most one of them is
 * visible.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { cleanYuan, yuanText, yuanToFen } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { uploadImag } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useToday } from '@/core/useToday';
import { DateModal } from '@/erp/common/filter/DateModal';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, FormLine, TextRow } from '@/ui/form/FormRow';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { ShopImageUploadUi } from '@/ui/upload/ShopImageUploadUi';
import { usePictures } from '@/ui/upload/usePictures';
import type { SaasSaleRecord, SaleFields } from '../types';
import { isReturned, orderTypes } from './rules';
import { useStaff } from './useStaff';

/**
 * The choices are the first three entries of `orderTypes`, ids 1 to 3. The fourth, 线上销售订单, is not
 * offered, so this slice depends on the order of that list.
 */
const ownTypes = orderTypes.slice(0, 3);
const album = 2;

/** The amounts of a checked form, in fen, with the reason of a return. */
export interface SaleAmounts {
  /**
   * Neither null nor 0, since the form refuses both before it submits.
   */
  deal_price: number;
  /**
   * Null when the refund field is empty, which passes the check only for a sale that isn't
   * returned.
   */
  refund_price: number | null;
  refund_reason: string;
}

interface SaleFormProps {
  /** The sale that is edited; without it a new one is written. */
  record?: SaasSaleRecord;
  /** Yuan. The screen holds it, since it changes with the goods. */
  cost: string;
  /**
   * Gets the typed text after `cleanYuan`, still in yuan; converting it to fen is left to the
   * screen.
   */
  onCostChange: (cost: string) => void;
  /**
   * When false, the row is read-only and shows asterisks in place of `cost`.
   */
  showCostPrice: boolean;
  /** The card of the goods. */
  children: ReactNode;
  disabled?: boolean;
  /**
   * Called only after the checks have passed. `fields` carries no amounts, and the cost is in
   * neither argument, as the screen already has it.
   */
  onSubmit: (fields: SaleFields, amounts: SaleAmounts) => unknown;
}

/** The form of a sale, new or edited. */
export function SaleForm({ record, cost, onCostChange, showCostPrice, children, disabled, onSubmit }: SaleFormProps) {
  // Amounts are kept as the yuan text being typed and parsed only on submit. A new sale starts
  // with order type 1. For an edited sale the type is looked up among the offered ones, so a
  // record of type 4 finds nothing, leaves `order_type` undefined and shows no chip as chosen.
  const [form, setForm] = useSetState({
    deal: record ? yuanText(record.deal_price) : '',
    refund: yuanText(record?.refund_price),
    reason: record?.refund_reason ?? '',
    order_type: record ? ownTypes.find(({ id }) => id === record.order_type)?.id : 1,
    sales_time: record?.sales_time,
    staff: record?.staff ? { id: record.staff.id, name: record.staff.staff_name } : undefined,
    sales_customer_name: record?.sales_customer_name ?? '',
    customer_phone: record?.customer_phone ?? '',
    delivery_address: record?.delivery_address ?? '',
    remark: record?.remark ?? '',
  });
  const today = useToday();
  // An untouched new sale has no day of its own and takes today's at each render, so a form left
  // open past midnight moves on to the new day. An edited sale keeps the day it was recorded with.
  const sales_time = form.sales_time ?? today;
  // Names the picker that is showing; undefined means neither.
  const [open, setOpen] = useState<'day' | 'staff'>();
  // The index of the picture shown large. Index 0 is a real picture, so visibility is tested
  // against undefined and not for truthiness.
  const [preview, setPreview] = useState<number>();
  // An empty list, while loading or after a failure, hides the staff row instead of blocking the
  // sale.
  const staffList = useStaff();
  const photos = usePictures({
    start: commaList(record?.single_photo),
    max: 9,
    fullText: '图片最多选9张',
    source: record && album,
    // The picker may hand over one picture or a list, so the result is wrapped and flattened into
    // a list. It is then cut to the places left: with 7 of 9 taken and 4 picked, the first 2 go
    // in.
    pick: (source, onPicked, left) => uploadImag(source, true, (picked) => onPicked([picked].flat().slice(0, left))),
  });
  // The refund card and its two checks apply only to a sale already returned; a new sale never has
  // them.
  const hasRefund = record !== undefined && isReturned(record);

  const createOrderAction = () => {
    // The three inputs and the staff option are taken out here, so the spread below sends neither
    // raw yuan text nor the option object.
    const { deal, refund, reason, staff, ...fields } = form;
    // Yuan text becomes whole fen, so 19.99 gives 1999. An empty refund becomes null without being
    // parsed.
    const [deal_price, refund_price] = [yuanToFen(deal), refund ? yuanToFen(refund) : null];
    // Refuses 0 as well as null: a sale needs a price above nothing.
    if (!deal_price) return ToastBox.show('请输入正确的成交价');
    // Here only null is refused, so a refund of 0 fen can be saved, unlike a price of 0.
    if (hasRefund && refund_price === null) return ToastBox.show('请输入正确的退款金额');
    if (hasRefund && !reason.trim()) return ToastBox.show('请输入退货原因');
    // `sales_time` comes after the spread, so the shown day replaces an undefined one from the
    // form. `employee_id` is left out altogether when no staff member is chosen. The picture
    // addresses are joined with commas, the form in which `commaList` takes them apart when the
    // sale is opened again.
    return onSubmit(
      { ...fields, sales_time, ...(staff && { employee_id: staff.id }), single_photo: photos.urls.join() },
      { deal_price, refund_price, refund_reason: reason },
    );
  };

  // Builds the props that the plain text rows share. `key` picks both the value read and the field
  // written, and the union limits it to fields that hold text.
  const text = (
    label: string,
    key: 'reason' | 'sales_customer_name' | 'customer_phone' | 'delivery_address' | 'remark',
  ) => ({
    label,
    placeholder: `请输入${label}`,
    value: form[key],
    onChangeText: (value: string) => setForm({ [key]: value }),
  });
  // The counterpart for amounts: typed text goes through `cleanYuan` before it is stored. The
  // setter is a parameter because the cost is written to the screen, while price and refund go to
  // the form.
  const amount = (label: string, value: string, onChange: (value: string) => void) =>
    ({
      label,
      placeholder: `请输入${label}`,
      inputMode: 'decimal',
      maxLength: 10,
      value,
      onChangeText: (typed: string) => onChange(cleanYuan(typed)),
    }) as const;
  // Clears `open` only if this picker is still the one showing. A late cancel from the day picker
  // therefore can't close a staff picker that was opened in the meantime.
  const close = (own: typeof open) => () => setOpen((now) => (now === own ? undefined : now));

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled">
        {children}
        <FormCard>
          {record ? (
            <TextRow readOnly label="成交价" value={form.deal} />
          ) : (
            <TextRow isRequired {...amount('成交价', form.deal, (deal) => setForm({ deal }))} />
          )}
          {showCostPrice ? (
            <TextRow {...amount('总成本价', cost, onCostChange)} />
          ) : (
            <TextRow readOnly label="总成本价" value="*****" />
          )}
          <FormLine label="订单类型">
            {ownTypes.map(({ id, name }) => (
              <Chip
                key={id}
                role="radio"
                text={name}
                isChosen={form.order_type === id}
                onPress={() => setForm({ order_type: id })}
              />
            ))}
          </FormLine>
          <ChoiceRow label="开单日期" placeholder="请选择" value={sales_time} onPress={() => setOpen('day')} />
          {staffList.length > 0 && (
            <ChoiceRow
              label="开单员工"
              placeholder="请选择"
              value={form.staff?.name ?? ''}
              onPress={() => setOpen('staff')}
            />
          )}
        </FormCard>
        {hasRefund && (
          <FormCard title="退货信息" note={record.refund_time}>
            <TextRow isRequired {...amount('退款金额', form.refund, (refund) => setForm({ refund }))} />
            <TextRow isRequired maxLength={100} {...text('退货原因', 'reason')} />
          </FormCard>
        )}
        <FormCard>
          <TextRow maxLength={30} {...text('客户姓名', 'sales_customer_name')} />
          <TextRow inputMode="tel" maxLength={20} {...text('客户电话', 'customer_phone')} />
          <TextRow multiline returnKeyType="done" maxLength={200} {...text('收货地址', 'delivery_address')} />
          <TextRow multiline maxLength={400} {...text('备注', 'remark')} />
        </FormCard>
        <FormCard title="开单照片" note={`${photos.urls.length}/9`}>
          <View style={styles.photos}>
            <ShopImageUploadUi
              isEdit
              showUpload
              imgList={photos.urls}
              handleUpload={photos.add}
              handlePreview={setPreview}
              handleDelete={(index) => photos.remove(photos.urls[index])}
            />
          </View>
        </FormCard>
      </ScrollView>
      <BottomBar>
        <MainButton
          title={record ? '保存' : '确认开单'}
          disabled={disabled || photos.busy}
          onPress={createOrderAction}
        />
      </BottomBar>
      {photos.overlay}
      <PreviewImg
        visible={preview !== undefined}
        previewImgs={photos.urls.map((url) => ({ url }))}
        showIndex={preview ?? 0}
        handleClose={() => setPreview(undefined)}
      />
      <DateModal
        visible={open === 'day'}
        date={sales_time}
        handleCancel={close('day')}
        handleConfirm={(day) => {
          setForm({ sales_time: day });
          setOpen(undefined);
        }}
      />
      <SelectModal
        visible={open === 'staff'}
        title="开单员工"
        list={staffList}
        id={form.staff?.id}
        handleCancel={close('staff')}
        handleConfirm={(staff: (typeof staffList)[number]) => {
          // The whole option is kept, because the row shows its name while only its id is
          // submitted.
          setForm({ staff });
          setOpen(undefined);
        }}
      />
      {photos.busy && <Load />}
    </>
  );
}

const styles = StyleSheet.create({ photos: { paddingBottom: scaleSizeW(28), marginRight: scaleSizeW(-4) } });
