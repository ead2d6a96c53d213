/*
 * Loads the figures of one session by its id and shows them as a list of values. Until they arrive
 * the page shows zeros under a loading sign, and a failure puts RoomWait in its place.
 */
import { fenToYuan, formatPrice } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { Load } from '@/ui/page/Load';
import { useRecord } from '@/ui/page/useRecord';
import { getLiveData } from '../api';
import { RoomWait } from '../room/RoomWait';
import { Figures } from '../sessions/Figures';

/** The figures of a session that has ended. */
export default function LiveDataPage({ route }: ScreenProps<'LiveDataPage'>) {
  const id = route.params?.id;
  const figures = useRecord({ ask: id ? () => getLiveData({ id }) : undefined, of: [id] });
  if (figures.failure) return <RoomWait record={figures} />;
  const data = figures.data ?? {};
  // Figures gets these without names, so their order matters. The amount arrives in fen and is
  // shown in yuan.
  const values = [
    data.watch_people_num ?? 0,
    `${data.up_goods_count ?? 0}件`,
    `${data.explain_count ?? 0}次`,
    `${data.sale_order_count ?? 0}件`,
    `${formatPrice(fenToYuan(data.sale_order_amount))}元`,
  ];
  return (
    <Figures heading="直播已结束" seconds={data.live_time ?? 0} values={values} button="返回">
      {figures.loading && <Load />}
    </Figures>
  );
}
