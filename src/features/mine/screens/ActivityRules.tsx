import { ScrollView } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { CustomImage } from '@/ui/image/CustomImage';
import { PageFrame } from '@/ui/page/PageFrame';

/** The rules of an activity, as one long picture. */
export default function ActivityRules({ route }: ScreenProps<'ActivityRules'>) {
  const src = route.params?.imageUrl;
  return (
    <PageFrame title="活动规则">
      <ScrollView>{src ? <CustomImage src={src} label="规则图片" /> : null}</ScrollView>
    </PageFrame>
  );
}
