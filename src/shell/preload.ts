import { preload } from '@/core/navigation/lazy';
import type { AppRoutes } from '@/core/navigation/routes';
import { screens } from './routes';

/** What the tabs open most, the likeliest first. */
const likely: (keyof AppRoutes)[] = [
  'MyGoodsDetailView',
  'ErpTab',
  'ErpGoodsList',
  'IdentifyADView',
  'LiveIdentPage',
  'ShopDetailPage',
  'PurchaseSearchPage',
  'ChatView',
];

/** Milliseconds for the first screen's own requests and pictures, which go first. */
const headStart = 2500;
const pause = 150;

/** Fetches the tabs and the likely screens, one at a time while the app is idle; gives back what stops it. */
export function preloadWhenIdle(tabs: object[]) {
  const parts = [...tabs, ...likely.flatMap((name) => screens[name]?.screen ?? [])];
  let isStopped = false;
  const fetchNext = async () => {
    const part = parts.shift();
    if (!part || isStopped) return;
    await preload(part);
    if (!isStopped) timer = setTimeout(whenIdle, pause);
  };
  const whenIdle = () => globalThis.requestIdleCallback?.(fetchNext);
  let timer = setTimeout(whenIdle, headStart);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}
