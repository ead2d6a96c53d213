/*
 * Keeps the draft of a sync setting in local state, lets FilterGoodsContent edit it, and sends it
 * on save. The form waits for the categories, while the brands are a separate request that depends
 * on the category last picked in the form. Saving runs the draft through settingOf, which yields
 * either a message to show or the fields to post. On success the page emits 'franceListRefresh',
 * which makes FShopUpdateSetting reload, and then closes itself.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { getBrandListAction } from '@/core/api';
import { emit } from '@/core/emitter';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useTradeCategories } from '@/features/market/shared/useMarketList';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton } from '@/ui/page/Skeleton';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { addSyncSetting } from '../api';
import { FilterGoodsContent } from '../miniShop/FilterGoodsContent';
import { noFilter, settingOf } from '../miniShop/rules';

/** Adds a setting by which the mini-shop takes goods of the market. */
export default function FShopSettingAdd() {
  const page = usePage();
  const [filter, update] = useSetState(noFilter);
  const [category_id, setBrandCategory] = useState<number>();
  const send = useSendOnce();
  // The comparison is by content, so a filter changed and then put back to its initial values
  // counts as untouched. The category picked for the brand list lives in its own state and does
  // not count as an edit.
  const goBack = useLeaveQuestion(!isEqual(filter, noFilter));
  const categories = useTradeCategories();
  const brands = useRecord({
    // The category is undefined until the form picks one, so the first request names none. Only
    // page 1 is asked for, which caps the choice at 100 brands.
    ask: () => getBrandListAction({ per_page: 100, page: 1, category_id }),
    of: [category_id],
    read: ({ data }) => data,
  });

  const save = () => {
    // The save button sits outside the part that waits for the categories, so it can be pressed
    // before they have arrived.
    if (!isSettled(categories)) return ToastBox.show('正在获取类目，请稍后再试');
    const setting = settingOf(filter);
    // A string from settingOf is the reason why the filter can't be saved. Past this check the
    // value is an object and can be spread into the request.
    if (typeof setting === 'string') return ToastBox.show(setting);
    return send({
      call: () => addSyncSetting({ ...setting, loading: true }),
      lookIn: '同步商品设置',
      successToast: '添加成功',
      onDone() {
        emit('franceListRefresh');
        closePage(page);
      },
    });
  };

  return (
    <PageFrame isForm title="添加同步设置" goBack={goBack}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: scaleSizeW(24) }}>
        <Below parts={[categories]} waiting={<Skeleton />}>
          <FilterGoodsContent
            data={filter}
            category={categories.data}
            brandList={brands.data}
            update={update}
            getBrandData={setBrandCategory}
          />
        </Below>
      </ScrollView>
      <BottomBar>
        <MainButton title="保存" onPress={save} />
      </BottomBar>
    </PageFrame>
  );
}
