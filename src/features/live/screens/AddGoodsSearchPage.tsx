import type { ScreenProps } from '@/core/navigation/routes';
import { GoodsAdder } from '../goods/GoodsAdder';

/** Finds goods of the shop's stock by their title and puts them into a live room. */
export default function AddGoodsSearchPage({ route }: ScreenProps<'AddGoodsSearchPage'>) {
  return <GoodsAdder isSearch liveId={route.params?.liveId ?? 0} callback={route.params?.callback} />;
}
