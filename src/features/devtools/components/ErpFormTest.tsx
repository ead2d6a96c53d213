/*
 * Renders a developer page that puts single form rows, cells built from a config list, pictures,
 * tags and a note field above a bar with two buttons. Two state objects hold the values: form for
 * the rows and the note, shipping for the cells. A change to either renders again and rebuilds
 * items from the new values. The cells also hand back handles, and the 确定 button asks those
 * handles whether the visible cells are filled, then reports the result in a toast. The date row
 * opens a modal whose confirmed day is written back to form.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { getToday } from '@/core/format/date';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { goodsTypeArr } from '@/erp/common/codes/erpGoodsConstants';
import { DateModal } from '@/erp/common/filter/DateModal';
import { BottomUi } from '@/erp/common/form/BottomUi';
import { blockCard } from '@/erp/common/form/blockCard';
import { DataCell, type DataCellItem, type DataCellRef } from '@/erp/common/form/DataCell';
import { ImageUi } from '@/erp/common/form/ImageUi';
import { InputArea } from '@/erp/common/form/InputArea';
import { InputView } from '@/erp/common/form/InputView';
import { InputView2 } from '@/erp/common/form/InputView2';
import { InputView3, InputView4, InputView6 } from '@/erp/common/form/InputView3';
import { colors } from '@/ui/theme';

/**
 * The index picks the caption: index 1 (back.jpg) gets 背面 and the other three an empty name, so
 * captioned and uncaptioned pictures appear side by side.
 */
const pictures = ['front', 'back', 'detail', 'set'].map((view, index) => ({
  url: `${buildSettings.baseUrl}pictures/goods/flap-corvelle-black-quilt-gold-0/${view}.jpg`,
  name: index === 1 ? '背面' : '',
}));

/**
 * Worn by the 取消 button alone; 确定 passes no style of its own. The right margin keeps the two
 * apart.
 */
const outlined = {
  marginRight: scaleSizeW(20),
  borderWidth: 1,
  borderColor: colors.line,
  backgroundColor: colors.card,
};

/** Form rows and cells, filled and empty; the button checks the cells. */
export function ErpFormTest() {
  // way, kind and days hold tab positions, not labels: days 0 selects 1天 and days 3 selects 10天.
  // count never drops below 1, since subtracting at 1 gives Math.max(1, 0) = 1. An empty date
  // makes the modal open on today.
  const [form, setForm] = useState({ code: '', count: 1, way: 0, kind: 1, days: 0, remark: '', date: '' });
  const [isDateOpen, setIsDateOpen] = useState(false);
  // express and receiver start empty, so the required cells can be seen unfilled. way is widened
  // to number or string because the radio's callback value is stored here as it comes.
  const [shipping, setShipping] = useState({ express: '', way: 1 as number | string, receiver: '', memo: '易碎' });
  // Handles of the mounted cells by item key, null once a cell unmounts. A ref is enough, as they
  // are read on a press and never drawn.
  const cells = useRef<Record<string, DataCellRef | null>>({});
  // Merges into the form of the current render, so a handler should put all its changes in one
  // call; a second call would start again from the same old form.
  const set = (change: Partial<typeof form>) => setForm({ ...form, ...change });
  const setCell = (change: Partial<typeof shipping>) => setShipping({ ...shipping, ...change });

  // Built anew on each render so that value, isShow and suffix read the current shipping. The key
  // serves both as React key and as the name under which check finds the handle, so it must be
  // unique.
  const items: DataCellItem[] = [
    {
      key: 'way',
      name: '发货方式',
      type: 'radio',
      value: shipping.way,
      options: [
        { value: 1, label: '顺丰快递' },
        { value: 3, label: '客户自取' },
      ],
      callback: (way) => setCell({ way }),
    },
    {
      key: 'express',
      name: '快递单号',
      type: 'input',
      required: true,
      placeholder: '请输入快递单号',
      value: shipping.express,
      // A tracking number is wanted for 顺丰快递 (1) but not for 客户自取 (3). check reads the same
      // condition, so picking 3 also stops this required cell from counting as missing.
      isShow: () => shipping.way === 1,
      callback: (express) => setCell({ express }),
    },
    {
      key: 'receiver',
      name: '收货人',
      type: 'select',
      required: true,
      placeholder: '请选择',
      value: shipping.receiver,
      // While receiver is empty the && passes '' to blockCard; once a name is there it passes 散客.
      suffix: () => blockCard(shipping.receiver && '散客', 'rgba(2, 139, 254, .1)', colors.accent),
      // Stands in for a picker: a tap fills in this fixed name at once.
      callback: () => setCell({ receiver: '欧阳青禾' }),
    },
    {
      key: 'memo',
      name: '备注',
      type: 'input',
      editable: false,
      value: shipping.memo,
      containerStyle: { borderBottomWidth: 0 },
    },
  ];
  const check = () => {
    // An item without isShow counts as shown, since undefined is not false. A hidden item is
    // dropped before verify is called. A shown cell with no handle yields undefined and counts as
    // missing, so the check fails rather than passes. With two cells left over the toast reads
    // 还有2项未填.
    const missing = items.filter(({ key, isShow }) => isShow?.() !== false && !cells.current[key]?.verify());
    ToastBox.show(missing.length > 0 ? `还有${missing.length}项未填` : '已提交');
  };

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <InputView label="开单员工" required mode={1} value="林小满" showLine />
          <InputView
            label="入库时间"
            required
            mode={2}
            placeholder="请选择"
            value={form.date}
            showLine
            onTapMore={() => setIsDateOpen(true)}
          />
          <InputView
            label="寄件人手机尾号"
            mode={3}
            placeholder="请输入后四位"
            maxLength={4}
            keyboardType="number-pad"
            showLine
          />
          <InputView
            label="快递单号"
            mode={4}
            placeholder="请输入或扫描"
            value={form.code}
            showLine
            onChangeText={(code) => set({ code })}
            onTapMore={() => set({ code: 'SF1390000001234' })}
          />
          <InputView2
            label="数量"
            num={form.count}
            showLine
            onTapSub={() => set({ count: Math.max(1, form.count - 1) })}
            onTapAdd={() => set({ count: form.count + 1 })}
          />
          <InputView3
            label="退款方式"
            required
            tabs={['财务退款', '自行退款']}
            tabSel={form.way}
            showLine
            onTapSel={(way) => set({ way })}
          />
          <InputView4
            label="商品类型"
            labelNote="入库后不可修改"
            tabs={goodsTypeArr.slice(0, 3).map(({ name }) => name)}
            tabSel={form.kind}
            showLine
            onTapSel={(kind) => set({ kind })}
          />
          <InputView6
            label="锁单时长"
            required
            tabs={['1天', '3天', '5天', '10天', '15天']}
            tabSel={form.days}
            onTapSel={(days) => set({ days })}
          />
        </View>
        <View style={[styles.card, styles.padded]}>
          {items.map(({ key, ...cell }) => (
            <DataCell
              key={key}
              ref={(handle) => {
                // This function is new on each render, so React clears the entry with null and
                // fills it again; by the time a button can be pressed it holds the current handle.
                cells.current[key] = handle;
              }}
              {...cell}
            />
          ))}
        </View>
        <View style={[styles.card, styles.padded, styles.tall]}>
          <ImageUi title="凭证" data={pictures} thumbnail handlePreview={(index) => ToastBox.show(index)} />
          <View style={styles.tags}>
            {goodsTypeArr.map((type) => (
              <View key={type.name}>{blockCard(type.name, type.bg_color, type.tx_color)}</View>
            ))}
          </View>
          <InputArea value={form.remark} maxLength={100} onChangeText={(remark) => set({ remark })} />
        </View>
      </ScrollView>
      <BottomUi
        btnArr={[
          {
            title: '取消',
            btnStyle: outlined,
            textStyle: { color: colors.text },
            onPress: () => ToastBox.show('取消'),
          },
          { title: '确定', onPress: check },
        ]}
      />
      <DateModal
        visible={isDateOpen}
        date={form.date || getToday()}
        handleConfirm={(date) => {
          // The two setters belong to separate states, so neither overwrites the other and the row
          // shows the day as the modal closes.
          set({ date });
          setIsDateOpen(false);
        }}
        handleCancel={() => setIsDateOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  padded: { paddingHorizontal: scaleSizeW(28) },
  tall: { gap: scaleSizeW(28), paddingVertical: scaleSizeW(28) },
  tags: { flexDirection: 'row' },
});
