import { PageFrame } from '@/ui/page/PageFrame';

/** Only a header: goods are reserved in the list of locks. */
export default function PreDefineGoodsListPage() {
  return <PageFrame title="预定商品" />;
}
