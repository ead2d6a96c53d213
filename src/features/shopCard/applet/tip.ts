import { askUser } from '@/ui/dialog/askUser';
import { wechatReady } from '@/ui/share/wechat';

export const sharedEvent = 'Erp.App.share_applet_shop';

export const showTip = (content: string) => askUser({ content, hideCancel: true, handleConfirm: () => undefined });

export const hasWechat = () => wechatReady(showTip);
