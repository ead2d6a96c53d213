/*
 * Puts the same question before every deletion of an address; the deletion itself is the confirm
 * handler.
 */
import { askUser } from '@/ui/dialog/askUser';

export const askToDelete = (handleConfirm: () => unknown) =>
  askUser({ title: '提示', content: '确认删除该地址信息吗？', confirmText: '删除', handleConfirm });
