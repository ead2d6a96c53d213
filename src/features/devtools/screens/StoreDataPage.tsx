import { PageFrame } from '@/ui/page/PageFrame';

/** An empty page for trying out shop data. */
export default function StoreDataPage() {
  return <PageFrame title="店铺设置" />;
}
