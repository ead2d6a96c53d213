/*
 * Supplies the actions of the stock list: list, take down, delete, bump and add goods. An action
 * typically passes a permission check, then a dialog or the price sheet, and is then sent through
 * one of the `useSendOnce` senders. `currentdata` links the steps of listing a single item:
 * setting it opens the price sheet, and success or a lacking bail clears it. Successful listings
 * and status changes end in `finish`, which refreshes the list and reloads the listing terms.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { listingStatus } from '@/core/codes/goods';
import { fenToYuan } from '@/core/format/price';
import { publishGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import type { Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { blingGoods } from '@/features/listings/api';
import type { TradeGoodsItem } from '@/features/market/types';
import { askUser } from '@/ui/dialog/askUser';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getListingTerms, oneKeyUploadGoods, updateGoodsStatus } from '../api';
import { askForBail } from '../listing/guarantee';
import { PriceSetting } from '../listing/PriceSetting';
import { type ServiceKind, serviceFields, serviceOf } from '../listing/service';
import { mayChangeGoods, useShopKind } from '../shared/access';

/**
 * The optional chaining lets an undefined outcome count as not having the code.
 */
const hasCode = (outcome: unknown, code: number) => (outcome as Reply<unknown> | undefined)?.code === code;

const tell = (title: string, content: string) =>
  askUser({ title, content, hideCancel: true, confirmText: '我知道了', handleConfirm: () => undefined });

/** What the list does to its goods; `refreshData` follows each success. Draw `overlay` too. */
export function useListing(refreshData: (isAll: boolean) => void) {
  const page = usePage();
  const [currentdata, setCurrent] = useState<TradeGoodsItem>();
  // Undefined until the shop kind has loaded; the text is also shown to the user in the
  // confirmation of `simpleUpload`.
  const barredAs = useShopKind().data?.barredAs;
  const terms = useRecord({ ask: () => getListingTerms(), isQuiet: true, focus: true });
  // Both default to true while the terms are not there, so listing leads to the price sheet rather
  // than to the bail prompt. The server's bail refusal, handled in `uploadOf`, covers the case
  // where that was wrong.
  const { isin = true, isenough = true } = terms.data ?? {};

  const finish = (successToast?: string, isAll = false) => {
    ToastBox.show(successToast);
    refreshData(isAll);
    terms.reload();
  };

  // Builds the options that single and bulk listing share. Without a `stock_code` the request
  // concerns many goods, so `finish` gets `isAll` as true: `{ goods_title }` reloads the whole
  // list, `{ stock_code }` only refreshes it.
  const uploadOf = (fields: Omit<Parameters<typeof oneKeyUploadGoods>[0], 'status'>, successToast?: string) => ({
    call: () => oneKeyUploadGoods({ ...fields, status: listingStatus.onSale, loading: true }),
    onDone() {
      finish(successToast, !fields.stock_code);
      setCurrent(undefined);
    },
    // Returns true only for the refusal dealt with here, a lacking bail; the price sheet is closed
    // because the user is sent to the bail first.
    onRefused(reply: Reply<unknown>) {
      const lacksBail = hasCode(reply, replyCodes.bailLacking);
      if (lacksBail) {
        askForBail(page);
        setCurrent(undefined);
      }
      return lacksBail;
    },
  });
  const change = useSendOnce();
  const upload = (...fields: Parameters<typeof uploadOf>) => change({ ...uploadOf(...fields), isHarmless: true });

  const sendPriced = useSendOnce(currentdata?.stock_code);
  // Runs on confirming the price sheet. The price arrives in fen and is sent as text, together
  // with the fields of the chosen service. Without a current item nothing is sent.
  const inAndSale = (kind: ServiceKind, fen: number) => {
    if (!currentdata) return undefined;
    eventWithUserId('SAAS.PutInGoods.PutInGoodsAction');
    const form = { ...serviceFields(kind), peer_price: String(fen) };
    return sendPriced({
      ...uploadOf({ stock_code: currentdata.stock_code, ...form }, '保存成功'),
      lookIn: '商品详情',
      isEdit: true,
      form,
    });
  };

  // As the callers below use it, type 1 deletes the goods and type 2 takes them off sale.
  const changStatus = ({ id }: TradeGoodsItem, type: 1 | 2) =>
    change({
      call: () => updateGoodsStatus({ id, type, loading: true }),
      isHarmless: true,
      onDone: () => finish('操作成功'),
    });

  const send = useSendOnce<{ use: number; total: number }>();
  // A bump does not go through `finish`, so the list is not fetched again.
  const reshineAction = ({ stock_code }: TradeGoodsItem) =>
    send({
      call: () => blingGoods({ stock_code }),
      lookIn: `市场（商品 ${stock_code}）`,
      // A reply without numbers is shown as 1/5.
      onDone: (turns) => tell('擦亮成功', `今日已擦亮 ${turns?.use ?? 1}/${turns?.total ?? 5} 次`),
      onRefused(reply) {
        const isUsedUp = hasCode(reply, replyCodes.bumpsUsedUp);
        // The 5/5 is fixed text here and belongs with the default total of 5 above; change them
        // together.
        if (isUsedUp) tell('今日擦亮次数已用完', '今日已擦亮 5/5 次，明天再来吧');
        return isUsedUp;
      },
    });

  // Only two verdicts lead on: 'open' to the form, 'account' to the prompt to bind one. Any other
  // ends here without a further step.
  const recordAction = useLockFn(async () => {
    const verdict = await publishGate(page, { ifUnknown: 'stop' });
    if (verdict === 'open') openPage(page, 'PutInGoods');
    if (verdict !== 'account') return;
    askUser({
      content: '入库前请先绑定收款账户',
      confirmText: '去绑定',
      handleConfirm: () => openPage(page, 'Setting'),
    });
  });

  return {
    recordAction,
    reshineAction,
    // The order matters. Permission comes first; a shop that is not `isin` lists directly; one
    // without enough bail is sent to provide it; only then does the price sheet open, or, for a
    // barred shop kind, a confirmation to list at the current peer price.
    async simpleUpload(goods: TradeGoodsItem) {
      if (!(await mayChangeGoods('goods_on_sale_off'))) return undefined;
      const direct = () => upload({ stock_code: goods.stock_code });
      if (!isin) return direct();
      if (!isenough) return askForBail(page);
      if (!barredAs) return setCurrent(goods);
      askUser({ content: `${barredAs}的商品将按当前同行价上架，是否确认上架？`, handleConfirm: direct });
    },
    /** The server heeds the search word alone, and also lists what a filter hides. */
    allUploaded: async (goods_title?: string, isFiltered = false) =>
      (await mayChangeGoods('goods_on_sale_off')) &&
      askUser({
        title: `全部上架${goods_title ? `“${goods_title}”` : ''}${isFiltered ? '，含筛选之外的商品' : ''}`,
        content: () => (
          <Text style={styles.text}>
            全部上架后商品将以当前同行价作为售价进行销售，
            <Text style={styles.warning}>实际到手金额将扣除服务费和图片鉴定费</Text>
            ，是否确认全部上架
          </Text>
        ),
        // No `stock_code` is passed, which makes this the bulk request; an undefined title sets no
        // search word.
        handleConfirm: () => upload({ goods_title }, '商品已上架成功'),
      }),
    downAction: async (goods: TradeGoodsItem) =>
      (await mayChangeGoods('goods_on_sale_off')) &&
      askUser({ content: '下架后买家将看不到该商品，确认下架？', handleConfirm: () => changStatus(goods, 2) }),
    // Deleting has a permission of its own, apart from the one for listing and taking down.
    delAction: async (goods: TradeGoodsItem) =>
      (await mayChangeGoods('goods_delete')) &&
      askUser({ content: '确认删除该商品？', confirmColor: colors.danger, handleConfirm: () => changStatus(goods, 1) }),
    overlay: currentdata && (
      <PriceSetting
        category_id={currentdata.category_id}
        brand_id={currentdata.brand_id}
        price={String(fenToYuan(currentdata.peer_price) || '')}
        service={serviceOf(currentdata)}
        onConfirm={inAndSale}
        onClose={() => setCurrent(undefined)}
      />
    ),
  };
}

const styles = StyleSheet.create({
  text: { ...textStyles.label, lineHeight: scaleSizeW(42), textAlign: 'center' },
  warning: { color: colors.warning },
});
