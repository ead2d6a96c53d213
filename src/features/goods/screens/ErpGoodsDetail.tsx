/*
 * Loads one goods item by its id and shows its pictures, main data, actions and tabs on a
 * scrolling page. The outer component owns the record and shows its state until there is data; the
 * inner one is mounted only with data and can count on it. Actions are plain functions that get
 * the goods, the route parameters, the reload and change functions, the page and the sender from
 * one place. Goods with a `delete_status` of 1 get a footer of their own, and neither the action
 * card nor menu entries.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { erpGoodsDetail } from '@/erp/common/api';
import { useMotion } from '@/ui/motion';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles } from '@/ui/styles';
import { useSendOnce } from '@/ui/useSendOnce';
import { DeletedFooter, Footer, OperateCard, type Run } from '../detail/ActionBars';
import { copy, type Detail, remove, syncToTrade } from '../detail/actions';
import { DetailHeader } from '../detail/DetailHeader';
import { DetailTabs } from '../detail/DetailTabs';
import { GoodsHead, GoodsPictures } from '../detail/GoodsHead';
import { RedeemShopModal } from '../detail/RedeemShopModal';
import { canGoToTrade, inYuan, isPledge } from '../detail/record';
import { downloadFile, GoodsShare } from '../detail/sharing';

/** One goods item of the shop, with everything that can be done to it. */
export default function ErpGoodsDetail({ route: { params } }: ScreenProps<'ErpGoodsDetail'>) {
  const { id, delete_status } = params ?? {};
  // Without an id there is no `ask`, so there is nothing to request. `read` is the function given
  // for turning a reply into the record's data.
  const record = useRecord({
    ask: id ? () => erpGoodsDetail({ id, delete_status }) : undefined,
    of: [id],
    read: inYuan,
    focus: true,
  });
  // Data that is there is shown whatever else the record is doing. The check of `params` also
  // tells the compiler that `Loaded` gets them defined.
  if (params && record.data) {
    return <Loaded params={params} goods={record.data} reload={record.reload} change={record.change} />;
  }
  return (
    <PageFrame title="商品详情">
      <RecordView record={record}>{null}</RecordView>
    </PageFrame>
  );
}

/**
 * Its own component because the outer one returns early: hooks must run in the same order on each
 * render, and here they start only once there is data. `page` and `send` are left out of the props
 * since they are made here.
 */
function Loaded(props: Omit<Detail, 'page' | 'send'>) {
  const { params, goods, reload } = props;
  const isDeleted = params.delete_status === 1;
  const page = usePage();
  // The scroll view writes its offset here and the header reads it, without a React state that
  // would render the page at each step.
  const scrollY = useMotion(0);
  const [canSeeCost] = usePermission('is_show_cost');
  // One state for both dialogs keeps them from being open together, and lets one `close` serve the
  // two.
  const [open, setOpen] = useState<'share' | 'redeem'>();
  const close = () => setOpen(undefined);

  const send = useSendOnce();
  // Adds `page` and `send` to the props and hands the whole to the action. Buttons, menu entries
  // and the picture download all come through this one function, so they share its lock.
  const perform: Run = useLockFn((action) => action({ ...props, page, send }));
  // The form for the footers and the action card, with `OnceTap` around the locked call; menu
  // entries call `perform` directly.
  const run: Run = (action) => OnceTap(() => perform(action));

  // Entries depend on the goods: pledged goods lose the copy entry, and syncing appears only if
  // `canGoToTrade` allows it. Deleting is always in this array, but the header gets an empty one
  // for deleted goods.
  const menu = [
    ...(canGoToTrade(goods) ? [{ title: '同步贸易', onPress: () => perform(syncToTrade) }] : []),
    ...(isPledge(goods) ? [] : [{ title: '复制商品', onPress: () => perform(copy) }]),
    { title: '删除商品', onPress: () => perform(remove) },
  ];

  // For deleted goods a plain gap stands where the action card would be. Confirming the redeem
  // dialog reloads the record, so that the page shows the goods' new state.
  return (
    <View style={CommonStyles.container_f7f8fa}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => scrollY.setValue(nativeEvent.contentOffset.y)}
      >
        <GoodsPictures goods={goods} onDownload={() => perform(() => downloadFile(goods))} />
        <GoodsHead goods={goods} canSeeCost={canSeeCost} />
        {isDeleted ? (
          <View style={{ height: scaleSizeW(24) }} />
        ) : (
          <OperateCard goods={goods} run={run} oneKeyShare={() => setOpen('share')} />
        )}
        <DetailTabs goods={goods} isDeleted={isDeleted} />
      </ScrollView>
      {isDeleted ? <DeletedFooter run={run} /> : <Footer goods={goods} run={run} onRedeem={() => setOpen('redeem')} />}
      <DetailHeader scrollY={scrollY} entries={isDeleted ? [] : menu} goBack={() => closePage(page)} />
      <GoodsShare goods={goods} visible={open === 'share'} onClose={close} />
      <RedeemShopModal visible={open === 'redeem'} id={goods.id} onClose={close} onConfirm={reload} />
    </View>
  );
}
