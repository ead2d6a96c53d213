import { EmptyUi3 } from '@/ui/list/EmptyUi';

export const NoContent = () => <EmptyUi3 url="book-open" msg="暂无内容" top={80} />;

/** A list that loads without covering the screen. */
export const quietly = { spinner: { first: false, reload: false } };
