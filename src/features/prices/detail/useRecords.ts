import { useEffect, useEffectEvent, useRef } from 'react';
import { isSpecialAccount } from '@/core/gates';
import { isOk } from '@/core/request/outcome';
import { getRecommandMaterialList } from '@/features/identifyOrders/api';
import { isSettled, type LoadedRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { getPriceData, getSameData, type RecordQuery } from '../api';
import type { StyleDetail } from '../types';
import { useChoiceList } from '../useChoiceList';
import { arrange, type RecordRow } from './rules';

export type RecordChoice = Omit<RecordQuery, 'spu_id'>;

/** The market records of a style, from the opening tab on; where they fit on one page, those of near styles follow. */
export function useRecords(style: StyleDetail, openingTab: LoadedRecord<1 | 2>) {
  const hasArticle = useRef<boolean>(undefined);

  const list = useChoiceList<RecordRow, RecordChoice>(
    { transaction_status: openingTab.data ?? 2, sort_type: 3 },
    {
      manual: true,
      end: 'first',
      spinner: { first: false, reload: true },
      async ask(paging, choice) {
        const query = { ...paging, spu_id: style.id, ...choice };
        const reply = await getPriceData(query);
        if (!isOk(reply) || paging.page > 1) return reply;

        const isOpening = hasArticle.current === undefined;
        if (isOpening) {
          const { category_id, brand_id, p_series_id: series_id, series_id: shape_id } = style;
          const articles = await getRecommandMaterialList({
            suggest_type: 1,
            category_id,
            brand_id,
            series_id,
            shape_id,
          });
          if (!isOk(articles)) return undefined;
          hasArticle.current = Boolean(articles.data?.[0]?.cover_img_url);
        }
        const near = reply.data?.last_page === 1 ? await getSameData(query) : { code: 0, data: [] };
        if (!isOk(near)) return undefined;
        const isMarked = Boolean(hasArticle.current) && !(isOpening && isSpecialAccount());
        const data = arrange(reply.data?.data ?? [], Array.isArray(near.data) ? near.data : [], isMarked);
        return { ...reply, data: { ...reply.data, data } };
      },
    },
  );
  // Chosen once: when a lost count comes on another try, the rows stay under the tab that they belong to.
  const isKnown = isSettled(openingTab);
  const open = useEffectEvent(() => list.choose({}));
  useEffect(() => {
    if (isKnown) open();
  }, [isKnown]);
  useOthersPaid(() => void list.pager.refresh());
  return list;
}
