/*
 * Builds a new return for one shop from goods that the user picks, and keeps them in local state
 * until they are submitted. Picked goods are merged into the chosen ones, shown as cards with a
 * remove link, and summed by cost price, where a price that is no number counts as 0. Submitting
 * passes an emptiness check and a dialog before the create call runs; success renews the return
 * list and closes the page.
 */
import { uniqBy } from 'es-toolkit/array/uniqBy';
import { sumBy } from 'es-toolkit/math/sumBy';
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { emit } from '@/core/emitter';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { cardStyles } from '@/erp/common/list/cardParts';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { salesReturnCreateApi } from '../api';
import { pickReturnGoods } from '../desk/goods';
import { TotalBar } from '../parts/bars';
import { ConsignedCard, PriceLine, RemoveLink } from '../parts/cards';
import { groupedYuan } from '../rules';

/** A new return: the desk picks what goes back to one shop. */
export default function SalesReturnAdd({ route: { params } }: ScreenProps<'SalesReturnAdd'>) {
  // The shop comes from the page before. Without it the header shows no title for adding goods.
  const info = params?.info;
  const page = usePage();
  const send = useSendOnce();
  const [chosen, setChosen] = useState<ErpGoodsRecord[]>([]);

  // The picker is told what is already chosen. Its callback gets ids first and records second;
  // this page needs the records, to show and sum them. uniqBy keeps the first record of an id:
  // with 3 and 5 chosen and 5 and 8 picked, the result is 3, 5, 8.
  const pick = () =>
    pickReturnGoods(page, info?.id, chosen, (_, picked) =>
      setChosen((current) => uniqBy([...current, ...picked], ({ id }) => id)),
    );

  const create = () =>
    send({
      // The request takes bare ids, in the order in which the goods were chosen.
      call: () =>
        salesReturnCreateApi({
          goods_id: chosen.map(({ id }) => id),
          shop_id: info?.customer_shop_id ?? 0,
          loading: true,
        }),
      lookIn: '寄卖退回',
      successToast: '添加成功',
      // The customer page is closed along with this one, so that the user does not land on the
      // choice of a shop for a return that already exists.
      onDone: () => {
        emit('SalesReturnRefresh');
        closePage(page, { also: ['SalesCustomer'] });
      },
    });

  // An empty return is stopped here, before the dialog, with a toast that asks for goods.
  const submit = () =>
    chosen.length > 0
      ? askUser({ title: '提示', content: '确认提交？', handleConfirm: create })
      : ToastBox.show('请先添加商品');

  return (
    <PageFrame title="新建退回单" rightTitle={info && '添加商品'} rightAction={pick}>
      <ScrollView contentContainerStyle={cardStyles.page}>
        <View style={[cardStyles.card, cardStyles.line]}>
          <Text style={textStyles.label}>退回客户：</Text>
          <Icon name="store" size={32} color={colors.accent} />
          <Text style={textStyles.value}>{info?.name}</Text>
        </View>
        {chosen.length === 0 && <EmptyUi3 msg="请点击右上角添加商品" top={160} />}
        {chosen.map((goods) => (
          <ConsignedCard
            key={goods.id}
            label=""
            code={goods.stock_code}
            goods={goods}
            end={<RemoveLink onPress={() => setChosen(chosen.filter((one) => one !== goods))} />}
          >
            <PriceLine fen={goods.cost_price} note={`零售价：¥${groupedYuan(goods.retail_price)}`} />
          </ConsignedCard>
        ))}
      </ScrollView>
      <TotalBar
        count={chosen.length}
        fen={sumBy(chosen, (goods) => Number(goods.cost_price) || 0)}
        format={String}
        buttons={[{ title: '确认提交', onPress: submit }]}
      />
    </PageFrame>
  );
}
