import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { openPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { FilterRef } from '@/erp/common/filter/makeFilter';
import { allCategories, categoryTabs, SalesGoodsFilter } from '@/erp/common/goodsList/filters';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { GoodsListView } from '@/features/goods/shared/GoodsListView';
import { PhotoSearch } from '@/features/goods/shared/PhotoSearch';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { FormBody } from '@/ui/form/FormBody';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import {
  requestXianYuDeleteGoods,
  requestXianYuShopList,
  requestXianYuSyncGoods,
  requestXianYuUpdatePrice,
} from '../api';
import { SyncPriceSettingDialog } from '../goods/SyncPriceSettingDialog';
import { type SyncGoodsParams, useSyncGoods } from '../goods/useSyncGoods';
import { ShopCard } from '../shops/ShopCard';
import { mayOpen, useService } from '../shops/useService';
import type { PriceSetting } from '../types';

const tabNames = categoryTabs.map(({ name }) => name);

/** Lists goods on a bound shop, or reprices and removes those that are there, in batches. */
export default function ErpXianYuGoodsList({ route: { params } }: ScreenProps<'ErpXianYuGoodsList'>) {
  const page = usePage();
  const authorize_id = params?.authorize_id;
  if (authorize_id) return <ShopGoods {...params} authorize_id={authorize_id} />;
  return <ShopChoice onChoose={(id) => swapPage(page, 'ErpXianYuGoodsList', { ...params, authorize_id: id })} />;
}

function ShopGoods(params: SyncGoodsParams) {
  const isSynced = params.is_sync === 1;
  const page = usePage();
  const drawer = useRef<FilterRef>(null);
  const [isPricing, setIsPricing] = useState(false);
  const { list, count, isAll, ...goods } = useSyncGoods(params);
  // The tabs show the category, and the filter's button whether anything else narrows the list.
  const { category_id, ...filter } = list.search.filter;
  // A task that has ended meanwhile has listed or removed goods.
  useComeBack(() => void list.pager.refresh());

  const send = useSendOnce();
  const start = (name: string, call: () => Promise<Reply<unknown>>) =>
    send({ call, lookIn: `同步记录（${name}）`, onDone: () => tellStarted(name) });
  const tellStarted = (name: string) => {
    ToastBox.show(`${name}成功`);
    list.reload();
    askUser({
      title: `${name}任务已创建成功！`,
      cancelText: '继续操作',
      confirmText: '查看任务',
      confirmColor: colors.accent,
      handleConfirm: () => openPage(page, 'SyncRecordList'),
    });
  };
  const sendPrices = (setting: PriceSetting) => {
    const fields = { ...setting, ...goods.batchFields(), loading: true };
    setIsPricing(false);
    if (isSynced) start('改价', () => requestXianYuUpdatePrice(fields));
    else start('同步', () => requestXianYuSyncGoods(fields));
  };
  const remove = () => {
    const fields = { ...goods.batchFields(), loading: true };
    askUser({
      title: '是否确认将选中商品移除闲鱼!',
      confirmText: '确定删除',
      handleConfirm: () => void start('删除', () => requestXianYuDeleteGoods(fields)),
    });
  };
  const withGoods = (action: () => void) => () => (count > 0 ? action() : ToastBox.show('请选择商品'));

  const onTabPress = (index: number) => {
    const tab = categoryTabs[index] ?? allCategories;
    drawer.current?.setSelected({ category_id: tab });
    goods.chooseCategory(tab.id);
  };

  return (
    <PageFrame
      title={`${isSynced ? '已' : '未'}同步商品 ${list.pager.total}`}
      rightTitle={isAll ? '取消全选' : '全选'}
      rightAction={goods.toggleAll}
    >
      <SearchView
        {...list.search}
        filter={filter}
        placeholder="编码、商品名、内码"
        extra={<PhotoSearch isActive={Boolean(goods.photo)} onSearch={goods.searchByPhoto} />}
      />
      <TabView2
        tabs={tabNames}
        tabIndex={categoryTabs.findIndex(({ id }) => id === Number(category_id ?? 0))}
        onTap={onTabPress}
      />
      <GoodsListView list={list} isSelecting />
      <BottomBar style={styles.bar}>
        {isSynced && (
          <MainButton kind="outlined" title={`删除 ${count}`} style={styles.button} onPress={withGoods(remove)} />
        )}
        <MainButton
          title={`${isSynced ? '一键改价' : '同步闲鱼'} ${count}`}
          style={styles.button}
          onPress={withGoods(() => setIsPricing(true))}
        />
      </BottomBar>
      <SalesGoodsFilter ref={drawer} {...list.drawer} />
      <SyncPriceSettingDialog
        visible={isPricing}
        isSync={params.is_sync}
        handleClose={() => setIsPricing(false)}
        handleConfirm={sendPrices}
      />
    </PageFrame>
  );
}

/** The workbench's tile names no shop. */
function ShopChoice({ onChoose }: { onChoose: (authorize_id: number) => void }) {
  const service = useService();
  const shops = useRecord({ ask: () => requestXianYuShopList(), focus: true });
  const none = (
    <>
      <FormBody>{EmptyUi2('store', '还没有绑定闲鱼店铺')}</FormBody>
      <BottomBar>
        <MainButton title="绑定闲鱼店铺" onPress={service.bind} />
      </BottomBar>
    </>
  );
  return (
    <PageFrame title="选择闲鱼店铺">
      <RecordView record={shops} empty={none}>
        {(list) => (
          <FormBody>
            {list.map((shop) => (
              <ShopCard
                key={shop.authorize_id}
                shop={shop}
                service={service}
                onPress={() => mayOpen(shop) && onChoose(shop.authorize_id)}
              />
            ))}
          </FormBody>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ bar: { flexDirection: 'row', gap: scaleSizeW(24) }, button: { flex: 1 } });
