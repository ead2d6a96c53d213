import { noPermissionToast, usePermission } from '@/core/account/permission';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { addGoodsPosition } from '../api';

/** `guarded` runs an action only for those who may change positions; `place` puts goods on one and says so. */
export function usePlacing() {
  const [canPlace] = usePermission('goods_position_modify');
  const guarded = (action: () => unknown) => () => (canPlace ? action() : noPermissionToast('暂无商品位置编辑权限'));
  const place = useLockFn(async (position_id: number, ids: number[], successToast: string) => {
    const reply = await succeed(addGoodsPosition({ position_id, goods_ids: ids.join(), loading: true }));
    if (reply) ToastBox.show(successToast);
    return Boolean(reply);
  });
  return { guarded, place };
}
