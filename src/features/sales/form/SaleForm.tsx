import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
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
import { SmallWait } from '@/ui/page/Skeleton';
import { isSettled, type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { channels } from '../types';
import { RadioSelectDialog } from './ChoiceSheets';
import { GoodsItemView } from './GoodsItemView';
import { NotesCard } from './NotesCard';
import { computeNumTotal, computePriceTotal, left, stepped } from './rows';
import type { useSale } from './useSale';
import { sendChoices } from './useSaleTerms';

const texts = {
  new: { title: '销售开单', button: '确定开单' },
  edit: { title: '编辑订单', button: '确定修改' },
  lock: { title: '锁单开单', button: '确认开单' },
};

interface SaleFormProps<T> {
  kind: keyof typeof texts;
  record: LoadedRecord<T>;
  sale: ReturnType<typeof useSale>;
  goBack?: () => void;
  /** Left out: the customer stays. */
  onChooseCustomer?: () => void;
  onSubmit: () => unknown;
}

/** Draws a sale from stock: a new one, which takes more goods, an edited one, or that of a lock. */
export function SaleForm<T>({ kind, record, sale, goBack, onChooseCustomer, onSubmit }: SaleFormProps<T>) {
  const { terms, setTerms, goods } = sale;
  const xianYuShops = useRecord({ ask: () => requestXianYuShopList(), isQuiet: true }).data;
  const [isChoosingShop, setIsChoosingShop] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  const isNew = kind === 'new';
  const isLock = kind === 'lock';

  const choice = (label: string, value: string | undefined, onTapMore?: () => void, required = false) => (
    <InputView showLine mode={onTapMore ? 2 : 1} placeholder="请选择" {...{ label, value, onTapMore, required }} />
  );

  return (
    <PageFrame isForm title={texts[kind].title} goBack={goBack}>
      <RecordView record={record}>
        <FormScroll ref={goods.scroller}>
          <RowCard>{choice('开单客户', terms.customer?.name, onChooseCustomer, true)}</RowCard>
          {goods.rows.map((row, index) => (
            <View key={`${row.stock_code}-${row.w_id}`} ref={goods.viewOf(index)}>
              <GoodsItemView
                item={row}
                is_edit={!isNew}
                is_pre={isLock}
                is_show_cost={sale.is_show_cost}
                onStep={(step) => goods.change(index, stepped(row, step))}
                onTapDel={() => goods.remove(index)}
                onChangeMoney={(field, text) => goods.type(index, field, text)}
                onBlur={(field) => goods.change(index, left(row, field))}
              />
            </View>
          ))}
          {isNew && (
            <OrderCard>
              {goods.rows.length === 0 && <Text style={styles.hint}>请添加要销售的商品</Text>}
              <GoodsOperateView onTapScan={goods.scan} onTapSelect={goods.select} />
            </OrderCard>
          )}
          {isSettled(sale.account) ? (
            <>
              <RowCard>
                {choice('销售途径', terms.channel?.name, () => sale.openSheet('channel'), true)}
                {!isLock &&
                  terms.channel?.id === channels.xianYu &&
                  choice('开单店铺', terms.xianYuShop?.name, () => setIsChoosingShop(true))}
                {choice('销售员', terms.salesperson?.name, sale.chooseSalesperson, isLock)}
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
              <NotesCard terms={terms} setTerms={setTerms} hasPictures={!isLock} onUploading={setIsUploading} />
            </>
          ) : (
            <SmallWait />
          )}
        </FormScroll>
        <FormBar>
          <Line>
            {!isLock && (
              <View style={styles.total}>
                <Text style={textStyles.caption}>共{computeNumTotal(goods.rows)}件</Text>
                <Text style={textStyles.value}>合计</Text>
                <Price fen={computePriceTotal(goods.rows)} size={36} />
              </View>
            )}
            <MainButton
              title={texts[kind].button}
              disabled={isUploading}
              style={isLock ? styles.wide : styles.button}
              onPress={onSubmit}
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
