import { goBack } from '@/core/navigation/navigation';
import { Figures } from '../sessions/Figures';

/** The summary after a broadcast, with sample figures; nothing leads here, since `LiveDataPage` has the real ones. */
export default function LivePusherEndPlayView() {
  return (
    <Figures
      heading="直播结束"
      seconds={10_000}
      values={[100, 30, 10, 100, 200]}
      button="返回首页"
      onPress={() => goBack(999)}
    />
  );
}
