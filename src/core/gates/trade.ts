import { initialState, type TradeInfo } from '@/store/reducer';
import { dispatch } from '@/store/store';
import { sessionMark } from '../account/account';
import { checkTrade } from '../api';
import { emit } from '../emitter';
import { frontPage, isInFront, openPage } from '../navigation/navigation';
import { dataOf, isOk } from '../request/outcome';
import { LogUtil, StorageUtil } from '../storage';

declare module '../emitter' {
  interface AppSignals {
    /** The user may see the prices of other shops from now on, or no longer. */
    tradeAccessChanged: [];
  }
}

/** Goods that a shop must have in its workbench to see those of its peers. */
export const neededGoods = 30;

const flags = ['is_franchisees', 'is_inside', 'is_member', 'is_student', 'goods_permission'] as const;

export const hasTradeAccess = (data?: Partial<TradeInfo> | null) =>
  Number(data?.erp_goods_count) >= neededGoods || flags.some((flag) => data?.[flag] === 1);

let known: { mark: number; canSee: boolean } | undefined;

async function remember(canSee: boolean) {
  const mark = sessionMark();
  const isChange = known?.mark === mark && known.canSee !== canSee;
  known = { mark, canSee };
  if (isChange) emit('tradeAccessChanged');
  if (canSee) await StorageUtil.save('canLocal', true);
  else await StorageUtil.deleteItem('canLocal');
}

/** True: the user may see the goods of the peer market. Otherwise the lock shows, with the ways in. */
export async function passTradeGate() {
  if (await StorageUtil.get('canLocal')) return true;
  const mark = sessionMark();
  const page = frontPage();
  const reply = await checkTrade();
  if (mark !== sessionMark()) return false;
  if (isOk(reply)) {
    if (hasTradeAccess(reply.data)) {
      remember(true).catch(LogUtil.e);
      return true;
    }
    dispatch({ type: 'TRADE_INFO', tradeInfo: { ...initialState.tradeInfo, ...reply.data } });
  }
  if (isInFront(page)) dispatch({ type: 'SHOW_LOCK', lockVisible: true });
  return false;
}

/** Brings the remembered answer up to date; tabs call it at every visit and wait for nothing. */
export async function refreshTradeAccess() {
  const mark = sessionMark();
  const facts = await dataOf(checkTrade());
  if (!facts || mark !== sessionMark()) return undefined;
  await remember(hasTradeAccess(facts));
  return facts;
}

/** Opens goods of the peer market, for those who may see them. */
export async function goGoods(stock_code: string) {
  const page = frontPage();
  if (await passTradeGate()) openPage(page, 'MyGoodsDetailView', { stock_code });
}
