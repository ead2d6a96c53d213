import { EmptyUi3 } from '@/ui/list/EmptyUi';

/** Where a list of the market has no goods. */
export const EmptyGoodsUi = () => <EmptyUi3 url="package-search" msg="暂无商品" top={60} />;
