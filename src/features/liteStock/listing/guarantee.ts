import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { askUser } from '@/ui/dialog/askUser';

/** Says that the shop's bail doesn't cover a listing, and leads to paying it, also before the shop is there. */
export const askForBail = (page: PageRef) =>
  askUser({
    title: '保证金不足',
    content: '店铺保证金不足，缴纳后即可继续上架商品',
    confirmText: '去缴纳',
    handleConfirm: () => openPage(page, 'MyBail', { channel: 1 }),
  });
