import { noPermissionToast, usePermission } from '@/core/account/permission';
import { useSendOnce } from '@/ui/useSendOnce';
import { addGoodsPosition } from '../api';

/** `guarded` runs an action only for those who may change positions; `place` puts goods on one and says so. */
export function usePlacing() {
  const [canPlace] = usePermission('goods_position_modify');
  const guarded = (action: () => unknown) => () => (canPlace ? action() : noPermissionToast('暂无商品位置编辑权限'));
  const send = useSendOnce();
  const place = (position_id: number, ids: number[], successToast: string, onDone: () => void) =>
    send({
      call: () => addGoodsPosition({ position_id, goods_ids: ids.join(), loading: true }),
      isHarmless: true,
      successToast,
      onDone,
    });
  return { guarded, place };
}
