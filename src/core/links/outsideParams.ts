import type { RouteName, RouteParams } from '../navigation/routes';
import { withoutNulls } from '../request/nulls';

type Given<N extends RouteName> = Required<NonNullable<RouteParams<N>>>;
type FunctionKeys<P> = { [K in keyof P]: P[K] extends (...given: never[]) => unknown ? K : never }[keyof P];
type Callback = { [N in RouteName]: FunctionKeys<Given<N>> }[RouteName];

/** Parameters that screens call: from outside only a text could stand in the place of the function. */
const callbacks: Record<Callback, true> = {
  callback: true,
  callBack: true,
  callBackFromLive: true,
  close: true,
  delGoods: true,
  feedBack: true,
  fetchAddress: true,
  fetchData: true,
  goback: true,
  goBackFun: true,
  onlyFetchData: true,
  onRefresh: true,
  onSelect: true,
  renderList: true,
  whenBack: true,
};

/** Parameters by which the navigator opens further screens, with parameters that nobody has looked at. */
const nesting = ['params', 'state'];

const service = ['userInfo', 'orderInfo'] as const;

/** Parameters that act by themselves, or speak in the user's name: they stand for a tap that the user has made. */
const ownParams: { [N in RouteName]?: readonly (keyof Given<N>)[] } = {
  AddAddressView: ['setDefault'],
  AndroidIdentifyPage: ['token'],
  ChatView: ['isProduct', 'goodsInfo'],
  // Forms opened from there take this picture for the user's own.
  CheckPriceDetail: ['front_pic'],
  LivePusherPageView: ['continuePlay'],
  OrderDetailInsidePage: ['isPay'],
  // The screen uploads the file with this path.
  PriceQueryMiddlePage: ['path'],
  QORealIdentificationDetailView: ['isShowPay'],
  ServicePage: service,
  ServicePageLine: service,
  ServicePageNew: service,
};

/** What a screen gets of the parameters that a push, a notice, a banner or a link names. */
export function outsideParams(route: RouteName, given: unknown): Record<string, unknown> | undefined {
  if (typeof given !== 'object' || given === null || Array.isArray(given)) return undefined;
  const barred: unknown[] = [...Object.keys(callbacks), ...nesting, ...(ownParams[route] ?? [])];
  return Object.fromEntries(Object.entries(withoutNulls(given)).filter(([key]) => !barred.includes(key)));
}
