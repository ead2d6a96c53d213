import { View } from 'react-native';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';

/** An empty page for trying out shop settings. */
export default function StoreSetPage() {
  return (
    <PageFrame title="店铺设置">
      <View style={[card, { flex: 1, marginBottom: card.marginHorizontal }]} />
    </PageFrame>
  );
}
