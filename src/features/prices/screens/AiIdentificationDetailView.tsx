import type { ScreenProps } from '@/core/navigation/routes';
import { OlderDetail } from '../legacy/OlderDetail';

/** The style that the recognising camera has found. */
export default function AiIdentificationDetailView({ route }: ScreenProps<'AiIdentificationDetailView'>) {
  return <OlderDetail title="识别详情" id={route.params?.data?.id} />;
}
