import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { goodsTypes, type ShelfStatus, shelfStatus } from '@/core/codes/goods';
import { emit } from '@/core/emitter';
import { verifyGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { closePage, setCurrentPageParams, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { staysTyping } from '@/ui/form/whileTyping';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { GridScroll } from '@/ui/picker/DraggableGrid';
import { useSendOnce } from '@/ui/useSendOnce';
import { erpAddGoods, erpEditGoods } from '../api';
import { AttributeInfo } from '../form/AttributeInfo';
import { CategoryCard } from '../form/CategoryCard';
import { type SectionRef, verifyAll } from '../form/FieldCell';
import { InboundBar } from '../form/InboundBar';
import { MainInfo } from '../form/MainInfo';
import { PriceStockInfo } from '../form/PriceStockInfo';
import { SyncSheet } from '../form/SyncSheet';
import { copyOf, getSubmitValue } from '../form/sections';
import { bookedIn, startOf, useOpening } from '../form/useOpening';
import { AiImageUpload, type AiImageUploadRef } from '../shared/AiImageUpload';
import { useGoodsForm } from '../shared/useGoodsForm';
import type { BookedGoods, Offer, StorageData } from '../types';

const titles = { in: '商品入库', trade: '商品入库', copy: '复制入库', edit: '编辑商品' };
const whyVerify = '仅同行或学员支持将商品同步至贸易，提交认证后可先选仅入库，认证审核通过后可再次同步';

/** Books a goods item into stock, edits one, or books in one like it. */
export default function Inbound({ route, navigation }: ScreenProps<'Inbound'>) {
  const params = route.params ?? {};
  const { type = 'in', id, detail, renderList } = params;
  const page = usePage();
  const { form, scroller, content } = useGoodsForm(() => startOf(params));
  const photos = useRef<AiImageUploadRef>(null);
  const priceStock = useRef<SectionRef>(null);
  const main = useRef<SectionRef>(null);
  const dropDraft = useOpening(form, params, photos);
  const [syncing, setSyncing] = useState<{ goods: StorageData; visible: boolean }>();
  const hideSync = () => setSyncing((held) => held && { ...held, visible: false });
  // Once the goods are booked in: the screen takes a moment to close, and its buttons can still be tapped.
  const isSent = useRef(false);
  const [start] = useState(form.storageData);
  const goBack = useLeaveQuestion(type === 'in' ? 'kept' : () => form.storageData() !== start, undefined, dropDraft);

  const canSend = () => {
    Keyboard.dismiss();
    return !isSent.current && verifyAll([photos.current, priceStock.current, main.current], true);
  };

  const send = useSendOnce<BookedGoods>();
  const add = (offer: Offer) => {
    if (isSent.current) return undefined;
    const data = form.storageData();
    return send({
      call: () => erpAddGoods({ ...getSubmitValue(data, type), ...offer, loading: true }),
      lookIn: bookedIn,
      form: data,
      successToast: type === 'trade' ? '入库成功' : undefined,
      async onDone(booked) {
        isSent.current = true;
        await dropDraft();
        emit('erpGoodsListRefresh');
        if (type === 'trade') return closePage(page);
        swapPage(page, 'GoodsOk', {
          ...booked,
          type: offer.is_sync_trade ? 'sync' : 'in',
          goods_type: data.goods_type,
        });
      },
    });
  };

  const handleInbound = useLockFn(async (action: ShelfStatus, sync: boolean) => {
    if (!canSend()) return;
    // Goods that aren't on the shelf can't be on the market either.
    if (action === shelfStatus.off || !sync) return add({ goods_status_v2: action, is_sync_trade: 0 });
    const goods = form.storageData();
    if (!Number.parseInt(goods.peer_price ?? '', 10)) return ToastBox.show('同行价为空不支持同步至贸易售卖');
    if (await verifyGate(page, { ask: 'dialog', message: whyVerify })) setSyncing({ goods, visible: true });
  });

  const sendEdit = useSendOnce(id);
  const save = useLockFn(async () => {
    if (id === undefined || !canSend()) return;
    const goods = { ...getSubmitValue(form.storageData(), type), id, loading: true };
    await sendEdit({
      call: () => erpEditGoods(goods),
      lookIn: '商品详情',
      isEdit: true,
      form: goods,
      successToast: '修改成功',
      onDone() {
        isSent.current = true;
        renderList?.();
        closePage(page);
      },
    });
  });

  const setTypeToCopy = async () => {
    if (!(await hasPermisson('goods_in'))) return noPermissionToast();
    askUser({
      title: '提示',
      content: '是否确认复制商品重新入库？',
      confirmText: '确认',
      handleConfirm: () => {
        setCurrentPageParams(navigation, { ...params, type: 'copy' });
        form.setStorageData(copyOf(form.storageData()));
      },
    });
  };

  if (type === 'edit' && !detail) {
    return (
      <PageFrame title={titles.edit}>
        <EmptyUi />
      </PageFrame>
    );
  }
  return (
    <PageFrame isForm title={titles[type]} goBack={goBack}>
      <GridScroll ref={scroller} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        <View ref={content} style={styles.content}>
          <CategoryCard form={form} />
          <AiImageUpload ref={photos} form={form} />
          <PriceStockInfo ref={priceStock} form={form} type={type} />
          <MainInfo
            ref={main}
            form={form}
            type={type}
            isToBeUpdatedGoodsType={detail?.goods_type === goodsTypes.notSet}
            setTypeToCopy={setTypeToCopy}
          />
          <AttributeInfo form={form} type={type} />
        </View>
      </GridScroll>
      {type === 'edit' ? (
        // Or a browser would leave the field of an emptied cost before the tap, and its least cost be sent unseen.
        <View {...staysTyping}>
          <BottomBar>
            <MainButton title="保存" onPress={save} />
          </BottomBar>
        </View>
      ) : (
        <InboundBar form={form} handleInbound={handleInbound} />
      )}
      {syncing && (
        <SyncSheet
          {...syncing}
          onClose={hideSync}
          onConfirm={(choice) => {
            hideSync();
            return add({ goods_status_v2: shelfStatus.on, is_sync_trade: 1, ...choice });
          }}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: scaleSizeW(24) } });
