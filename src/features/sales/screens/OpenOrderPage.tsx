import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { FormBar, FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { GoodsOperateView } from '@/erp/common/form/GoodsOperateView';
import { InputView } from '@/erp/common/form/InputView';
import { InputView3 } from '@/erp/common/form/InputView3';
import { Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { requestXianYuShopList } from '@/features/marketplace/api';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { RadioSelectDialog } from '../form/ChoiceSheets';
import { GoodsItemView } from '../form/GoodsItemView';
import { NotesCard } from '../form/NotesCard';
import { computeNumTotal, computePriceTotal, left, repriced, stepped } from '../form/rows';
import { useSaleForm } from '../form/useSaleForm';
import { sendChoices } from '../form/useSaleTerms';
import { channels } from '../types';

const texts = {
  create: { title: '销售开单', button: '确定开单' },
  edit: { title: '编辑订单', button: '确定修改' },
  lock: { title: '锁单开单', button: '确认开单' },
};

/** Sells goods from stock, one order for each row; also edits an order and sells a lock. */
export default function OpenOrderPage({ route }: ScreenProps<'OpenOrderPage'>) {
  const page = usePage();
  const { mode, record, sale, goods, is_show_cost, save } = useSaleForm(route.params ?? {});
  const { terms, setTerms } = sale;
  const xianYuShops = useRecord({ ask: () => requestXianYuShopList(), isQuiet: true }).data;
  const [isChoosingShop, setIsChoosingShop] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  const isNew = mode === 'create';

  const chooseCustomer = () =>
    skipPage(page, 'SelectCustomPage', {
      callback(customer) {
        setTerms({ customer });
        goods.setRows((rows) => rows.map((row) => repriced(row, customer.type)));
      },
    });

  const choice = (label: string, value: string | undefined, onTapMore?: () => void, required = false) => (
    <InputView showLine mode={onTapMore ? 2 : 1} placeholder="请选择" {...{ label, value, onTapMore, required }} />
  );

  return (
    <PageFrame isForm title={texts[mode].title}>
      <RecordView record={record as LoadedRecord<unknown>}>
        <FormScroll ref={goods.scroller}>
          <RowCard>{choice('开单客户', terms.customer?.name, isNew ? chooseCustomer : undefined, true)}</RowCard>
          {goods.rows.map((row, index) => (
            <GoodsItemView
              key={`${row.stock_code}-${row.w_id}`}
              item={row}
              is_edit={!isNew}
              is_pre={mode === 'lock'}
              is_show_cost={is_show_cost}
              onStep={(step) => goods.change(index, stepped(row, step))}
              onTapDel={() => goods.remove(index)}
              onChangeMoney={(field, text) => goods.type(index, field, text)}
              onBlur={(field) => goods.change(index, left(row, field))}
            />
          ))}
          {isNew && (
            <OrderCard>
              {goods.rows.length === 0 && <Text style={styles.hint}>请添加要销售的商品</Text>}
              <GoodsOperateView onTapScan={goods.scan} onTapSelect={goods.select} />
            </OrderCard>
          )}
          <RowCard>
            {choice('销售途径', terms.channel?.name, () => sale.openSheet('channel'), true)}
            {mode !== 'lock' &&
              terms.channel?.id === channels.xianYu &&
              choice('开单店铺', terms.xianYuShop?.name, () => setIsChoosingShop(true))}
            {choice('销售员', terms.salesperson?.name, sale.chooseSalesperson, mode === 'lock')}
            {sale.isFranchisee &&
              choice('渠道店铺', terms.subShop?.name, () => sale.openSheet('subShop'), sale.mustChooseShop)}
            {choice('销售时间', terms.sales_time, () => sale.openSheet('date'))}
            <InputView3
              showLine
              label="是否发货"
              tabs={sendChoices}
              tabSel={terms.is_send - 1}
              onTapSel={(place) => setTerms({ is_send: place + 1 })}
            />
            {choice('收货地址', ErpUtil.getAddress(terms.receiver), sale.chooseReceiver)}
          </RowCard>
          <NotesCard terms={terms} setTerms={setTerms} hasPictures={mode !== 'lock'} onUploading={setIsUploading} />
        </FormScroll>
        <FormBar>
          <Line>
            {mode !== 'lock' && (
              <View style={styles.total}>
                <Text style={textStyles.caption}>共{computeNumTotal(goods.rows)}件</Text>
                <Text style={textStyles.value}>合计</Text>
                <Price fen={computePriceTotal(goods.rows)} size={36} />
              </View>
            )}
            <MainButton
              title={texts[mode].button}
              disabled={isUploading}
              style={mode === 'lock' ? styles.wide : styles.button}
              onPress={save}
            />
          </Line>
        </FormBar>
      </RecordView>
      {sale.overlay}
      <RadioSelectDialog
        visible={isChoosingShop}
        title="选择闲鱼店铺"
        list={xianYuShops?.map(({ authorize_id, shop_name }) => ({ id: authorize_id, name: shop_name }))}
        value={terms.xianYuShop}
        handleClose={() => setIsChoosingShop(false)}
        handleConfirm={(xianYuShop) => {
          setTerms({ xianYuShop });
          setIsChoosingShop(false);
        }}
      />
      {isUploading && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  hint: { ...textStyles.caption, paddingVertical: scaleSizeW(24), textAlign: 'center' },
  total: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(10) },
  button: { width: scaleSizeW(240) },
  wide: { flex: 1 },
});
