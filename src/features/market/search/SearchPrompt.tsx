import { EmptyUi3 } from '@/ui/list/EmptyUi';

/** Where the results will be, until something has been searched for. */
export const SearchPrompt = () => <EmptyUi3 url="search" msg="搜品牌、系列或店铺" top={60} />;
