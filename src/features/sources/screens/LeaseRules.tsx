/*
 * Shows the leasing terms as a single picture inside a scroll view, since it may be taller than
 * the screen.
 */
import { ScrollView } from 'react-native';
import { CustomImage } from '@/ui/image/CustomImage';
import { PageFrame } from '@/ui/page/PageFrame';
import { chainPicture } from '../chain';

/** How leasing goods from the chain works. */
export default function LeaseRules() {
  return (
    <PageFrame title="Plessa货源租赁说明">
      <ScrollView>
        <CustomImage src={chainPicture('lease')} label="租赁说明" />
      </ScrollView>
    </PageFrame>
  );
}
