/*
 * Turns goods into a selection and a selection into a payment request. firstSelection copies the
 * variants, booths and dates into lists that carry their own selected flags; chooseSku and
 * chooseOption answer each tap with new lists and leave the old ones untouched. lackOf names what
 * is still missing, and payInfoRequest picks the flagged entries out for the server. The table of
 * kinds decides how many can be bought at once and what the checkout asks for.
 */
import { commaList } from '@/core/format/text';
import { isMobile } from '../orders/rules';
import {
  type ExhibitionChoice,
  type ExhibitionContactInfo,
  type ExhibitionGoods,
  type ExhibitionSku,
  type ExhibitionSkuOption,
  type ExhType,
  exhTypes,
  type PayInfoRequest,
} from '../types';

/** What the buyer has chosen on the goods' page. */
export interface Selection {
  /**
   * At most one is selected: firstSelection flags no more than the first, and chooseSku clears all
   * the others.
   */
  skus: ExhibitionSku[];
  /** The booths, then the dates. */
  subskus: ExhibitionSkuOption[];
}

export const bannersOf = ({ front_pic }: ExhibitionGoods) => commaList(front_pic);

/**
 * In fen, sold-out variants included. The length check is needed because Math.min of nothing is
 * Infinity; missing or empty lists give 0.
 */
export function lowestPrice({ merchant_exhibition_goods_sku: skus }: ExhibitionGoods) {
  return skus?.length ? Math.min(...skus.map(({ price }) => price)) : 0;
}

interface Kind {
  /** So many are sold at once. */
  limit: number;
  /** What the buyer names at the checkout. */
  asks: ('attendees' | 'contact' | 'referrer')[];
}
const kinds: Record<number, Kind> = {
  [exhTypes.ticket]: { limit: 5, asks: ['attendees'] },
  [exhTypes.booth]: { limit: 1, asks: ['attendees', 'contact', 'referrer'] },
  [exhTypes.ticketPass]: { limit: 1, asks: ['attendees', 'referrer'] },
  [exhTypes.boothPass]: { limit: 1, asks: ['attendees', 'referrer'] },
  [exhTypes.fullPass]: { limit: 1, asks: ['attendees', 'referrer'] },
  [exhTypes.room]: { limit: 5, asks: ['contact'] },
};
/**
 * A type without an entry has no limit of its own and asks only for attendees.
 */
export const kindOf = (type: ExhType = 0): Kind => kinds[type] ?? { limit: Infinity, asks: ['attendees'] };

export const isOffered = ({ sku_count, deleted_at }: ExhibitionSku) => sku_count > 0 && !deleted_at;

/**
 * Only the first variant can start out selected, and only if it is offered; when it is sold out
 * nothing is selected, even if a later one is in stock.
 */
export function firstSelection(goods: ExhibitionGoods): Selection {
  const skus = (goods.merchant_exhibition_goods_sku ?? []).map((sku, index) => {
    const selected = index === 0 && isOffered(sku);
    // Unselected variants start with a count of 0, which chooseSku turns into 1 on the first tap.
    return { ...sku, selected, selectedcount: Number(selected) };
  });
  // The title serves twice, as the heading in the sheet and inside the message of lackOf.
  const booth = { type: 0, title: '展位', multichoosed: false, selected: false } as const;
  const night = { type: 1, title: '入住日期', multichoosed: true, selected: false } as const;
  // A booth can be taken only while its pre_status is 0.
  const booths = (goods.merchant_exhibition_location ?? []).map(({ id, name, pre_status }) => ({
    ...booth,
    id,
    name,
    enabled: pre_status === 0,
  }));
  const dates = (goods.merchant_exhibition_time ?? []).map(({ id, date, deleted_at }) => ({
    ...night,
    id,
    name: date,
    enabled: !deleted_at,
  }));
  // Booths must come first, because lackOf takes its wording from the first entry.
  return { skus, subskus: [...booths, ...dates] };
}

/**
 * Without a count the variant keeps the one it had: set variant 1 to 3, tap variant 2, tap variant
 * 1 again, and it is still 3. The || rather than ?? turns the initial 0 into 1.
 */
export const chooseSku = (skus: ExhibitionSku[], id: number, count?: number) =>
  skus.map((sku) =>
    sku.id === id
      ? { ...sku, selected: true, selectedcount: count ?? (sku.selectedcount || 1) }
      : { ...sku, selected: false },
  );

export const chooseOption = (options: ExhibitionSkuOption[], tapped: ExhibitionSkuOption) =>
  options.map((option) => {
    // The type is compared before the id, since a booth and a date may have the same id. A tap on
    // a date thus leaves the booths alone.
    if (option.type !== tapped.type) return option;
    // A second tap on the same option takes the choice back, for booths as well as dates.
    if (option.id === tapped.id) return { ...option, selected: !option.selected };
    // Dates add up, while a new booth replaces the earlier one.
    return option.multichoosed ? option : { ...option, selected: false };
  });

/** Why this can't be bought yet. */
export function lackOf({ skus, subskus }: Selection) {
  if (!skus.some(({ selected }) => selected)) return '请至少选择一个规格！';
  // Goods without booths and dates have an empty list and skip this check.
  if (subskus[0] && !subskus.some(({ selected }) => selected)) return `请至少选择一个${subskus[0].title}`;
  return undefined;
}

export const chosenOptions = ({ subskus = [] }: ExhibitionChoice, type: 0 | 1) =>
  subskus.filter((option) => option.selected && option.type === type);

/**
 * Gives undefined when no variant is selected or the goods' id is missing, so callers must handle
 * having no request. Of the booths one id is sent, of the dates a list, which is left out
 * altogether when it would be empty.
 */
export function payInfoRequest(choice: ExhibitionChoice): PayInfoRequest | undefined {
  const sku = choice.skus?.find(({ selected }) => selected);
  if (!sku || !choice.id) return undefined;
  const time_id = chosenOptions(choice, 1).map(({ id }) => id);
  return {
    goods_id: choice.id,
    sku_id: sku.id,
    count: sku.selectedcount ?? 1,
    location_id: chosenOptions(choice, 0)[0]?.id,
    time_id: time_id.length > 0 ? time_id : undefined,
  };
}

/**
 * Returns the first problem only, in the order of the checks, and undefined when nothing is
 * lacking. Names made of spaces count as empty.
 */
export function contactLack({ name, shop_name, phone, wx_code }: ExhibitionContactInfo) {
  if (!name.trim()) return '请输入姓名';
  if (!shop_name.trim()) return '请输入店铺名称';
  if (!isMobile(phone)) return '请输入正确的手机号';
  return wx_code ? undefined : '添加微信二维码';
}
