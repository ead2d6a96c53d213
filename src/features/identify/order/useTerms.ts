import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useRef, useState } from 'react';
import { mineInfoAction } from '@/core/api';
import { type IdentifyOrderType, identKinds } from '@/core/codes/identification';
import { dataOf } from '@/core/request/outcome';
import { useRecord } from '@/ui/page/useRecord';
import { getIdentityCategory, getVipServicePrice } from '../api';
import type { IdentifyCategory } from '../types';
import { orderKinds } from './kinds/orderKinds';
import type { IdentificationConfirmParams, Terms } from './types';

/** The rows of the service prices; an order by photos brings its own discount. */
const serviceIds: Partial<Record<IdentifyOrderType, number>> = {
  [identKinds.listing]: 3,
  [identKinds.item]: 4,
  [identKinds.estimate]: 2,
};

/**
 * What an order costs this user; `terms` is null when nobody could tell. `getPayMetalInfo` asks anew and gives what
 * came.
 */
export function useTerms(params: IdentificationConfirmParams) {
  const { type = identKinds.photos, is_insured, data, brand, category_id } = params;
  const isByPhotos = type === identKinds.photos;
  const [terms, setTerms] = useState<Terms | null>();
  const [isMember, setIsMember] = useState(false);
  const [categories, setCategories] = useState<IdentifyCategory[]>();
  const [loading, setLoading] = useState(false);
  /** When what is shown was asked: a later answer to an earlier question is old. */
  const shownSince = useRef(0);

  const disPrice =
    useRecord({
      ask: isByPhotos ? undefined : () => getVipServicePrice({ service_id: 0 }),
      read(prices) {
        const row = [prices].flat().find(({ id }) => id === serviceIds[type]);
        return row && row.appraisal - row.member_price;
      },
      isQuiet: true,
    }).data ?? 0;
  const ownId = data?.category?.id || brand?.category_id || category_id;
  const category = categories?.find((one) => one.category_id === ownId);
  const isInsured = is_insured === 1 || (categories !== undefined && category?.is_insured !== 0);

  async function getPayMetalInfo() {
    const askedAt = performance.now();
    setLoading(isByPhotos);
    const offers = isByPhotos && !categories ? dataOf(getIdentityCategory()) : undefined;
    // Members pay less for a guarantee, so no sum is right without both answers.
    const [asked, mine] = await Promise.all([
      orderKinds[type].askTerms(params).catch(() => undefined),
      dataOf(mineInfoAction()),
    ]);
    const came = mine && asked;
    if (came) {
      // The categories tell whether there are guarantees, which would push the ways to pay away if they came later.
      const offered = await withTimeout(async () => offers, 3000).catch(() => undefined);
      if (askedAt < shownSince.current) return undefined;
      shownSince.current = askedAt;
      setIsMember(mine.is_member === 1);
      setTerms(came);
      if (offered?.length) setCategories(offered);
      setLoading(false);
    } else {
      setTerms((known) => known ?? null);
      // The spinner stays for a moment, so that nobody repeats a failed request at once.
      setTimeout(setLoading, 2000, false);
    }
    return came;
  }

  return { terms, disPrice: terms?.disPrice ?? disPrice, isMember, isInsured, loading, getPayMetalInfo };
}
