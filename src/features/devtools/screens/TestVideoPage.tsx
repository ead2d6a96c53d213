import { buildSettings } from '@/core/config';
import { PageFrame } from '@/ui/page/PageFrame';
import { Video } from '@/ui/video/Video';

/** The inline player, starting by itself. */
export default function TestVideoPage() {
  return (
    <PageFrame title="视频播放测试">
      <Video url={buildSettings.devSamples.video} autoPlay lockPortraitOnFsExit lockRatio={16 / 9} />
    </PageFrame>
  );
}
