import { useState } from 'react';
import { mineInfoAction } from '@/core/api';
import { dataOf, isHollow, isOk } from '@/core/request/outcome';
import { getPriceEstimatePayInfo } from '@/features/estimates/api';
import { useRecord } from '@/ui/page/useRecord';
import { getIdentityCategory, getVipServicePrice } from '../api';
import type { IdentifyOrderType, IdentPayType } from '../types';
import { getImageIdentityMetalInfo, getRealIdentityMetaInfo } from './api';
import type { IdentificationConfirmParams } from './types';

/** What an order costs, and what the user has of it; amounts in fen. */
export interface Terms {
  price: number;
  cardneeded: number;
  cardnum: number;
  scoreneeded: number;
  scoreavailable: number;
  /** Free counts of the workbench that are left. */
  erp_ident_card_num?: number;
  /** What members save. */
  disPrice?: number;
  /** The listing code that the item is traced by. */
  originCode?: string;
  /** The way to pay that suits the user best. */
  payway?: IdentPayType;
}

async function imageTerms({ data: order, order_source }: IdentificationConfirmParams): Promise<Terms | undefined> {
  if (!order?.order_jd) return undefined;
  const reply = await getImageIdentityMetalInfo({ order_num: order.order_jd.order_num });
  if (!isOk(reply) || isHollow(reply.data)) return undefined;
  const { data } = reply;
  const originCode = data.trace_info?.serial_string;
  const ways: [IdentPayType, unknown][] = [
    [8, originCode],
    [6, data.erp_ident_card_num && order_source === 2],
    [3, data.ident_card_num >= data.card_num],
    [4, data.avail_point >= data.use_point],
    [1, true],
  ];
  return {
    price: data.appraisal,
    cardneeded: data.card_num,
    cardnum: data.ident_card_num,
    scoreneeded: data.use_point,
    scoreavailable: data.avail_point,
    erp_ident_card_num: data.erp_ident_card_num,
    disPrice: data.price - data.member_price,
    originCode,
    payway: ways.find(([, suits]) => suits)?.[0],
  };
}

async function realTerms(type: number): Promise<Terms | undefined> {
  const reply = await getRealIdentityMetaInfo({ type });
  if (!isOk(reply) || isHollow(reply.data)) return undefined;
  const { payment_paid, card_num, all_card_num, payment_points, avail_point } = reply.data;
  return {
    price: payment_paid,
    cardneeded: card_num,
    cardnum: all_card_num,
    scoreneeded: payment_points,
    scoreavailable: avail_point,
  };
}

async function estimateTerms(): Promise<Terms | undefined> {
  const reply = await getPriceEstimatePayInfo();
  if (!isOk(reply) || isHollow(reply.data)) return undefined;
  const { card_num, valuation_card_num } = reply.data;
  return { price: 0, cardneeded: card_num, cardnum: valuation_card_num, scoreneeded: 0, scoreavailable: 0 };
}

const askTerms: Record<IdentifyOrderType, (params: IdentificationConfirmParams) => Promise<Terms | undefined>> = {
  0: imageTerms,
  1: () => realTerms(1),
  2: () => realTerms(2),
  4: estimateTerms,
};

/** The category that the order is made in and that decides about its guarantee. */
export const categoryIdOf = ({ type, data, submitparam, brand, category_id }: IdentificationConfirmParams) =>
  type === 4 ? -1 : data?.category?.id || submitparam?.category_id || brand?.category_id || category_id || 0;

/** The rows of the service prices; an order by photos brings its own discount. */
const serviceIds: Partial<Record<IdentifyOrderType, number>> = { 1: 3, 2: 4, 4: 2 };

/**
 * What an order costs this user; `terms` is null when nobody could tell. `getPayMetalInfo` asks anew and gives what
 * came.
 */
export function useTerms(params: IdentificationConfirmParams) {
  const { type = 0, is_insured } = params;
  const [terms, setTerms] = useState<Terms | null>();
  const [isMember, setIsMember] = useState(false);
  const [loading, setLoading] = useState(false);

  const disPrice =
    useRecord({
      ask: type === 0 ? undefined : () => getVipServicePrice({ service_id: 0 }),
      read(prices) {
        const row = [prices].flat().find(({ id }) => id === serviceIds[type]);
        return row && row.appraisal - row.member_price;
      },
      isQuiet: true,
    }).data ?? 0;
  const categories = useRecord({ ask: type === 0 ? () => getIdentityCategory() : undefined, isQuiet: true }).data;
  const category = categories?.find(({ category_id }) => category_id === categoryIdOf(params));
  const isInsured = is_insured === 1 || (categories !== undefined && category?.is_insured !== 0);

  async function getPayMetalInfo() {
    setLoading(type === 0);
    // Members pay less for a guarantee, so no sum is right without both answers.
    const [asked, mine] = await Promise.all([askTerms[type](params).catch(() => undefined), dataOf(mineInfoAction())]);
    const came = mine && asked;
    if (came) {
      setIsMember(mine.is_member === 1);
      setTerms(came);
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
