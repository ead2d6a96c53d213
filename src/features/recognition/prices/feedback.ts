import { succeed } from '@/core/request/succeed';
import { askUser } from '@/ui/dialog/askUser';
import { aiFankui } from '../api';

export const thankForFeedback = () =>
  askUser({
    title: '反馈成功',
    content: '感谢您的反馈，Velquor会继续学习图片知识哦',
    confirmText: '确认',
    hideCancel: true,
    handleConfirm: () => undefined,
  });

/** Tells the server that a picture doesn't show this style. */
export async function sendFeedback(image: string, spu_id: number) {
  if (await succeed(aiFankui({ image, spu_id }))) thankForFeedback();
}
