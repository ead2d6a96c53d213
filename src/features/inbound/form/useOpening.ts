import { debounce } from 'es-toolkit/function/debounce';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { categoryIds } from '@/core/codes/categories';
import { recoverStatus } from '@/core/codes/goods';
import { digestOf, doubtsAbout } from '@/core/doubts';
import { getToday } from '@/core/format/date';
import { LogUtil } from '@/core/storage';
import { askUser } from '@/ui/dialog/askUser';
import type { InboundParams } from '../routes';
import type { AiImageUploadRef } from '../shared/AiImageUpload';
import { defaultStaff } from '../shared/defaultStaff';
import type { GoodsForm } from '../shared/useGoodsForm';
import type { StorageData } from '../types';
import { getErpGoodsInfo, saveErpGoodsInfo } from './draft';
import { removeEmptyValues, uniqueStock } from './rules';
import { dataFromDetail } from './sections';

/** What the form holds when it is first drawn. */
export function startOf({ type = 'in', category_id, goods_type, detail }: InboundParams): StorageData {
  const category = Number(detail?.category_id ?? category_id) || categoryIds.bags;
  if (detail && (type === 'edit' || type === 'copy')) return dataFromDetail({ ...detail, category_id: category }, type);
  return {
    category_id: category,
    ...(goods_type != null && { goods_type: Number(goods_type) }),
    in_stock_type: uniqueStock,
    stock_num: '1',
    in_stock_time: getToday(),
    is_recover: recoverStatus.paid,
  };
}

const keep = (record?: StorageData) => saveErpGoodsInfo(record).catch(LogUtil.e);

/** Where the user sees what has been booked in. */
export const bookedIn = '商品列表';

/** Offers the draft that was found on opening: by the answer, a late upload may have stored the new form over it. */
function offerDraft(form: GoodsForm, draft: StorageData, isInDoubt: boolean) {
  askUser({
    title: '信息带入',
    content: isInDoubt
      ? `上次提交的商品可能已经入库，请先到${bookedIn}查看。是否仍带入上次信息？`
      : '检测到上次有未提交的商品信息，是否带入上次信息？',
    cancelText: '清空',
    confirmText: '带入',
    handleConfirm: () => form.setStorageData(draft),
    handleCancel: () => keep(),
    backOnlyCloses: true,
  });
}

/**
 * Prepares a new form and offers back the one that was left unsent. Every change goes into the draft, until the returned
 * function drops it; but while another form waits there, a new one is kept only after that was offered, and a copy
 * isn't.
 */
export function useOpening(form: GoodsForm, params: InboundParams, photos: RefObject<AiImageUploadRef | null>) {
  const isDraft = useRef(false);

  const open = useEffectEvent(async (isThere: () => boolean) => {
    const { type = 'in', defaultValue, ai_data } = params;
    if (type !== 'in' && type !== 'copy') return;
    const fresh = form.storageData();
    if (type === 'in') {
      form.setStorageData({ ...defaultValue });
      if (ai_data) photos.current?.setAiData(ai_data);
    }
    const start = form.storageData();
    const draft = await getErpGoodsInfo();
    const known = removeEmptyValues(draft);
    const isFree = Object.keys(known).length === 0;
    isDraft.current = isFree;
    if (type === 'copy') return;
    const staff = await defaultStaff();
    // What the form fills in by itself is no draft; on a slow line the user has begun by now.
    isDraft.current = isFree && form.storageData() !== start;
    if (!form.storageData().staff) form.setItemData('staff', staff);
    const isInDoubt = (await doubtsAbout(bookedIn)).some((doubt) => doubt.form === digestOf(draft));
    if (!isThere()) return;
    isDraft.current = true;
    if (!isFree && !isEqual(known, removeEmptyValues({ ...fresh, staff }))) offerDraft(form, draft, isInDoubt);
  });

  useEffect(() => {
    let isThere = true;
    open(() => isThere);
    const save = debounce(() => isDraft.current && keep(form.storageData()), 300);
    const end = form.subscribe(() => isDraft.current && save());
    return () => {
      isThere = false;
      end();
      save.flush();
    };
  }, [form]);

  return () => {
    if (!isDraft.current) return undefined;
    isDraft.current = false;
    return keep();
  };
}
