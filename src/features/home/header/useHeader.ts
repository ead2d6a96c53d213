/*
 * Gathers the data of the home header in separate records. Banners, entries and live rooms are
 * asked for without delay; the user and the workbench check wait until the screen is idle, and the
 * month's figures and good reviews also wait for the shop's id. The caller renews the data through
 * refresh and refreshOffers.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { currentShopId } from '@/core/account/session';
import { getVajraList, mineInfoAction } from '@/core/api';
import { formatDate, getToday } from '@/core/format/date';
import { lacksWorkbench } from '@/core/gates';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { useToday } from '@/core/useToday';
import { liveList } from '@/features/live/api';
import { reviewKinds } from '@/features/shopCard/types';
import { requestShopEvaluateList } from '@/features/shopSettings/api';
import { workStatistics } from '@/features/workbench/api';
import type { Period } from '@/features/workbench/types';
import { useStore } from '@/store/store';
import { useRecord } from '@/ui/page/useRecord';
import { getHomeBanners } from '../api';

const isQuiet = true;

export const thisMonth = (): Period => [formatDate(dayjs().startOf('month')), getToday()];

/** All that the header shows; what fails to load again stays as it was. The shop's own figures wait for `isIdle`. */
export function useHeader(isIdle: boolean) {
  const show_type = useStore((state) => state.perspective);
  const [shop_id, setShopId] = useState<number>();
  // Asked anew by refresh, so that a shop which the account has got since is noticed.
  const readShop = async () => setShopId(await currentShopId());
  useAsyncEffect(readShop, []);

  const banners = useRecord({ ask: () => getHomeBanners(), blank: [], isQuiet });
  const entries = useRecord({ ask: () => getVajraList({ position: 1 }), blank: [], isQuiet });
  const rooms = useRecord({ ask: () => liveList({ page: 1, per_page: 10 }), blank: [], isQuiet });
  const user = useRecord({ ask: isIdle ? () => mineInfoAction() : undefined, isQuiet });
  const needsWorkbench = useRecord({ ask: isIdle ? () => lacksWorkbench() : undefined, isQuiet });
  // Worked out at the moment of asking, so a reload after a month has ended asks for the new month
  // and not for the one the header began with.
  const month = () => {
    const [start_time, end_time] = thisMonth();
    return { show_type, start_time, end_time };
  };
  // The current day renews this record, so a header that stays open overnight asks again without a
  // return to it.
  const figures = useRecord({
    ask: isIdle && shop_id ? () => workStatistics(month()) : undefined,
    renewOn: useToday(),
    isQuiet,
  });
  const reviews = useRecord({
    ask:
      isIdle && shop_id
        ? () => requestShopEvaluateList({ per_page: 5, page: 1, shop_id, type: reviewKinds.good })
        : undefined,
    isQuiet,
  });
  const offers = [banners, entries];

  return {
    banners,
    entries,
    rooms: rooms.data,
    shop_id,
    nickname: user.data?.nickname,
    isMember: user.data && Boolean(user.data.is_member),
    /** The own shop has no workbench yet. */
    isGoForm: Boolean(needsWorkbench.data),
    figures: figures.data,
    reviews: reviews.data,
    refresh() {
      readShop();
      // Banners and entries that have loaded are left alone here; one that failed gets another
      // try.
      const failed = offers.filter(({ failure }) => failure);
      for (const record of [user, needsWorkbench, rooms, figures, reviews, ...failed]) record.reload();
    },
    // Reloads both offers, whether or not they failed.
    refreshOffers() {
      for (const record of offers) record.reload();
    },
  };
}

export type HeaderData = ReturnType<typeof useHeader>;
