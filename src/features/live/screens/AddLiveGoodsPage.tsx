import type { ScreenProps } from '@/core/navigation/routes';
import { GoodsAdder } from '../goods/GoodsAdder';

/** Puts goods of the shop's stock into a live room. */
export default function AddLiveGoodsPage({ route }: ScreenProps<'AddLiveGoodsPage'>) {
  return <GoodsAdder liveId={route.params?.liveId ?? 0} callback={route.params?.callback} />;
}
