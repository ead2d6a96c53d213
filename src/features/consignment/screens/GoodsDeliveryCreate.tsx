/*
 * Builds a draft order in local state and posts it once its name, goods and prices pass the
 * checks. Goods arrive from the picker page as lines, each filled with a whole-yuan price on the
 * chosen basis, which the user may then overtype in its card. The basis and the lines have to move
 * together, because submitting pairs each typed price with the record's own price on that basis.
 * After creation the page either gives way to the shipping page or closes and tells its opener to
 * refresh.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import type { ComponentRef } from 'react';
import { memo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { withoutBreaks } from '@/core/format/input';
import { fenToSend } from '@/core/format/price';
import { closePage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { cardStyles } from '@/erp/common/list/cardParts';
import { CustomInput } from '@/ui/form/CustomInput';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { createConsignmentOrder } from '../api';
import { BasisChips, TotalBar } from '../parts/bars';
import { ConsignedCard, PriceField, RemoveLink } from '../parts/cards';
import { fieldStyles } from '../parts/fields';
import { wholeYuan } from '../rules';
import { areAllPriced } from '../send/orders';

interface Line {
  goods: ErpGoodsRecord;
  /** Whole yuan, as its field shows them. */
  yuan: string;
}

/**
 * Makes a fresh line object, so every card whose line goes through here is drawn again. The yuan
 * already in the line is handed to wholeYuan along with the record's price on the given basis.
 */
const priced = ({ goods, yuan }: Line, field: SettlePriceField) => ({ goods, yuan: wholeYuan(goods[field], yuan) });

/** A new send-out order: its name, its goods and what the shop wants for each. */
export default function GoodsDeliveryCreate({ route: { params } }: ScreenProps<'GoodsDeliveryCreate'>) {
  const page = usePage();
  const send = useSendOnce<{ id: number }>();
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const [name, setName] = useState('');
  const [priceType, setPriceType] = useState<SettlePriceField>('peer_price');
  const [lines, setLines] = useState<Line[]>([]);

  // Refills the lines from the new basis in the same step that stores it. If only priceType
  // changed, submit would set yuan filled on one basis against the record's price on another.
  const chooseBasis = (field: SettlePriceField) => {
    setPriceType(field);
    setLines(lines.map((line) => priced(line, field)));
  };
  // The ids already in the order go along as one comma-joined string, so ids 3 and 7 become "3,7"
  // and an empty order gives "". Cards are keyed by goods id, so the same item must not be in the
  // list twice.
  const pick = () =>
    skipPage(page, 'ConsignmentSelectGoods', {
      filterData: { filter_goods_id: lines.map(({ goods }) => goods.id).join() },
      // Appends to the current lines rather than to those captured when the picker was opened. The
      // basis, however, is the captured one.
      onSelect: (_, picked) => {
        setLines((current) => [...current, ...picked.map((goods) => priced({ goods, yuan: '' }, priceType))]);
        // The new cards have to be laid out before the end of the list is where they are, hence
        // the short wait. If the page has gone by then, the ref is null and nothing happens.
        setTimeout(() => scroll.current?.scrollToEnd({ animated: false }), 100);
      },
    });

  // The checks run in order and stop at the first that fails, with one toast. Exactly 100 lines
  // still pass; 101 do not. Prices are checked last, on the converted amounts that will be sent.
  const submit = (shipsNow: boolean) => {
    if (!name) return ToastBox.show('请输入寄出单名称');
    if (lines.length === 0) return ToastBox.show('请添加商品');
    if (lines.length > 100) return ToastBox.show('最多支持100件商品');
    const goods = lines.map((line) => ({
      goods_id: line.goods.id,
      settle_price: fenToSend(line.yuan, line.goods[priceType]),
    }));
    if (!areAllPriced(goods)) return ToastBox.show('请输入结算价');
    return send({
      // ship_now stays 0 for both buttons. Shipping at once means going on to the shipping page
      // with the new id, not a different request.
      call: () => createConsignmentOrder({ name, settle_price_field: priceType, goods, ship_now: 0, loading: true }),
      lookIn: '商品寄出',
      // Without an id there is no order to ship, so "create and ship" then ends like the plain
      // path: the page closes and the opener's onRefresh runs.
      onDone: (created) => {
        const id = created?.id;
        ToastBox.show('创建成功');
        if (shipsNow && id) return swapPage(page, 'ConsignmentSend', { id });
        closePage(page);
        params?.onRefresh?.();
      },
    });
  };

  return (
    <PageFrame hasKeyboard title="新建寄出单">
      <ScrollView ref={scroll} keyboardShouldPersistTaps="handled" contentContainerStyle={cardStyles.page}>
        <View style={cardStyles.card}>
          <Text style={textStyles.title}>
            <Text style={styles.star}>*</Text>寄出单名称
          </Text>
          <View style={fieldStyles.box}>
            <CustomInput
              placeholder="请输入10个字符"
              maxLength={10}
              clean={withoutBreaks}
              value={name}
              containerStyle={fieldStyles.grow}
              style={fieldStyles.input}
              onChangeText={setName}
            />
          </View>
        </View>
        <View style={cardStyles.card}>
          <SectionTitle title="寄卖商品" note="结算价格默认认为" />
          <BasisChips value={priceType} onChoose={chooseBasis} />
        </View>
        {lines.map((line) => (
          <LineCard key={line.goods.id} line={line} setLines={setLines} />
        ))}
        <MainButton kind="outlined" title="+ 添加商品" style={styles.add} onPress={pick} />
      </ScrollView>
      <TotalBar
        count={lines.length}
        fen={sumBy(lines, ({ yuan }) => Number(yuan) * 100)}
        buttons={[
          { title: '稍后发货', kind: 'outlined', onPress: () => submit(false) },
          { title: '创建并发货', onPress: () => submit(true) },
        ]}
      />
    </PageFrame>
  );
}

interface LineCardProps {
  line: Line;
  /**
   * Takes a change function, not a new array, so a card needs no copy of the whole list. The state
   * setter keeps its identity between renders, which lets memo skip the cards whose line is
   * unchanged.
   */
  setLines: (change: (lines: Line[]) => Line[]) => void;
}

/** Of a hundred, only the one that is typed into is drawn again. */
const LineCard = memo(({ line, setLines }: LineCardProps) => {
  // Accepts an empty field, "0" or digits without a leading zero: "120" passes, while "012", "1.5"
  // and "-3" leave the line as it was. An empty field counts as 0 in the total, and "120" as 12000
  // fen. The line is found by object identity, so the other lines keep their objects.
  const setPrice = (yuan: string) => {
    if (/^(0|[1-9]\d*)?$/.test(yuan)) setLines((lines) => lines.map((one) => (one === line ? { ...line, yuan } : one)));
  };
  return (
    <ConsignedCard
      label=""
      code={line.goods.stock_code}
      goods={line.goods}
      end={<RemoveLink onPress={() => setLines((lines) => lines.filter((one) => one !== line))} />}
    >
      <PriceField keyboardType="number-pad" value={line.yuan} onChangeText={setPrice} />
    </ConsignedCard>
  );
});

const styles = StyleSheet.create({
  star: { color: colors.danger },
  add: { marginTop: scaleSizeW(24), marginHorizontal: scaleSizeW(24) },
});
