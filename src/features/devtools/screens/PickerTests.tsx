/*
 * Shows either a form that collects people and goods from the picker screens or, given an `id`,
 * the data of one goods item. Each picker is opened with `skipPage` and gives its choice back
 * through a `callback`, which updates the form's state. Goods are kept in two ways: rows for sale
 * are held by `useGoodsRows`, one per item and warehouse, and goods to move are a plain array of
 * records. Tapping a line of either opens this same screen with that item's id.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { type Customer, type ErpGoodsRecord, erpGoodsDetail, type StaffRecord } from '@/erp/common/api';
import { InputView } from '@/erp/common/form/InputView';
import { Tab } from '@/erp/common/goodsDetail/Tab';
import { type GoodsRow, useGoodsRows } from '@/erp/common/useGoodsRows';
import { type SizedPicture, sizePictures } from '@/ui/image/sizePictures';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface Line extends GoodsRow {
  id: number;
  goods_title: string;
  /**
   * The warehouse's name, set on rows for sale; goods to be moved are drawn without one.
   */
  place?: string;
}

/**
 * An empty list gives an empty string, so the field has no name to show.
 */
const names = (list: { staff_name: string }[]) => list.map(({ staff_name }) => staff_name).join('、');

/** A form that chooses people and goods; with an `id` it shows the data of that goods item. */
export default function PickerTests({ route }: ScreenProps<'PickerTests'>) {
  const { id } = route.params ?? {};
  // An id of 0 counts as none and leads to the form. Choosing between two components lets each
  // keep its own hooks.
  return id ? <GoodsData id={id} /> : <Form />;
}

function Form() {
  const page = usePage();
  const [customer, setCustomer] = useState<Customer>();
  const [seller, setSeller] = useState<StaffRecord>();
  const [staff, setStaff] = useState<StaffRecord[]>([]);
  const [moved, setMoved] = useState<ErpGoodsRecord[]>([]);
  const sold = useGoodsRows<Line>();

  // One chosen item becomes a row for each warehouse that has stock: counts of 2, 0 and 1 give two
  // rows. Only an exact 0 is left out, so a warehouse without a count stays. An item without a
  // stock list adds no rows.
  const sell = ({ id, stock_code, goods_title, goods_warehouse_stocks }: ErpGoodsRecord) =>
    sold.add(
      (goods_warehouse_stocks ?? [])
        .filter(({ available_stock_num }) => available_stock_num !== 0)
        .map(({ warehouse_id, warehouse_name }) => ({
          id,
          stock_code,
          goods_title,
          w_id: warehouse_id,
          place: warehouse_name,
        })),
    );
  // The `-1` at the end of each entry is the warehouse `w_id: 1` written into the key, not a
  // negative number, so both must change together. The object is rebuilt on each render and thus
  // names the goods chosen so far when the picker opens.
  const moving = {
    title: '选择移库商品',
    w_id: 1,
    goods_w_ids: moved.map(({ stock_code }) => `${stock_code}-1`),
    request_params: { filter_no_goods_type: 1 },
    // New goods go behind those already chosen, whereas the staff picker's answer replaces the
    // whole list. That picker is given the current ids when it opens.
    callback: (goods: ErpGoodsRecord[]) => setMoved([...moved, ...goods]),
  };

  // A sale row's key joins stock code and warehouse, since one item can stand there once per
  // warehouse. Of the goods to move, the title counts all but only the first five are drawn: with
  // 8 chosen, removing one brings the sixth into view. Sale rows are removed by index, moved goods
  // by object identity.
  return (
    <PageFrame title="选择客户、员工、商品">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.rows}>
          <InputView
            label="客户"
            mode={2}
            value={customer?.name}
            placeholder="请选择"
            onTapMore={() => skipPage(page, 'SelectCustomPage', { callback: setCustomer })}
          />
          <InputView
            label="销售员工"
            mode={2}
            value={seller?.staff_name}
            placeholder="请选择"
            onTapMore={() => skipPage(page, 'ErpSelectEmpSingleListPage', { callback: setSeller })}
          />
          <InputView
            label="可见员工"
            mode={2}
            value={names(staff)}
            placeholder="请选择"
            onTapMore={() =>
              skipPage(page, 'ErpSelectEmpListPage', { ids: staff.map(({ id }) => id), callback: setStaff })
            }
          />
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>开单商品 {sold.rows.length}</Text>
          {sold.rows.map((line, index) => (
            <GoodsLine key={`${line.stock_code}-${line.w_id}`} line={line} onRemove={() => sold.remove(index)} />
          ))}
          <MainButton
            title="添加商品"
            kind="outlined"
            onPress={() =>
              skipPage(page, 'SelectGoodsSingleListPage', { goods_w_ids: sold.goods_w_ids, callback: sell })
            }
          />
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>移库商品 {moved.length}</Text>
          {moved.slice(0, 5).map((line) => (
            <GoodsLine
              key={line.stock_code}
              line={line}
              onRemove={() => setMoved(moved.filter((one) => one !== line))}
            />
          ))}
          <MainButton title="批量选择" kind="outlined" onPress={() => skipPage(page, 'SelectGoodsListPage', moving)} />
        </View>
      </ScrollView>
    </PageFrame>
  );
}

interface GoodsLineProps {
  /**
   * Picking just these four fields lets both a sale row and a goods record be passed in.
   */
  line: Pick<Line, 'id' | 'stock_code' | 'goods_title' | 'place'>;
  onRemove: () => void;
}

/**
 * The text and the remove button are separate touch areas side by side, so removing a line doesn't
 * also open its data. Stock code and place are joined by a space, and a missing place leaves no
 * space behind.
 */
function GoodsLine({ line, onRemove }: GoodsLineProps) {
  const page = usePage();
  return (
    <View style={styles.line}>
      <Touch style={styles.texts} onPress={() => skipPage(page, 'PickerTests', { id: line.id })}>
        <Text numberOfLines={1} style={styles.text}>
          {line.goods_title}
        </Text>
        <Text style={styles.caption}>{[line.stock_code, line.place].filter(Boolean).join(' ')}</Text>
      </Touch>
      <Touch label={`移除${line.stock_code}`} style={styles.remove} onPress={onRemove}>
        <Text style={styles.caption}>移除</Text>
      </Touch>
    </View>
  );
}

function GoodsData({ id }: { id: number }) {
  const [goods, setGoods] = useState<ErpGoodsRecord>();
  // An entry may be undefined, so whoever draws the list has to allow for gaps.
  const [pictures, setPictures] = useState<(SizedPicture | undefined)[]>([]);
  useAsyncEffect(async () => {
    const detail = await dataOf(erpGoodsDetail({ id, loading: true }));
    // Without a detail the state stays as it was; on a first load that means a page without a
    // title.
    if (!detail) return;
    // The further pictures come as one string separated by commas. Splitting an empty string gives
    // one empty entry, which the filter below drops along with a missing front picture. A front
    // `a.jpg` and `b.jpg,c.jpg` give three addresses, the front one first.
    const { front_pic = '', replenish_pic = '' } = detail;
    setGoods(detail);
    // Not awaited: the goods are already set, and `setPictures` is handed over as the callback
    // that receives the sized pictures.
    sizePictures([front_pic, ...replenish_pic.split(',')].filter(Boolean), 'preview-img', setPictures);
  }, [id]);
  return (
    <PageFrame title={goods?.stock_code}>
      <ScrollView>
        <Tab detail={goods} goodsImgs={pictures} />
      </ScrollView>
    </PageFrame>
  );
}

/**
 * `remove` has padding on the other sides but none on the right, which widens the touch area while
 * its text stays flush with the card's content.
 */
const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { gap: scaleSizeW(20), padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  rows: { borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: textStyles.title,
  line: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: scaleSizeW(6) },
  text: textStyles.value,
  caption: textStyles.caption,
  remove: { padding: scaleSizeW(24), paddingRight: 0 },
});
