import { nativeEmitter } from '@/core/emitter';
import { pretend } from './hostModule';
import { ask, type Question } from './question';

interface Shared {
  title?: string;
  description?: string;
  thumbImageUrl?: string;
  /** On the web, or of a file on the phone. */
  imageUrl?: string;
  webpageUrl?: string;
  path?: string;
  scene?: number;
  miniProgramType?: number;
}

/** Shows what WeChat would get, and tells the app how it ended, as WeChat does. */
async function show(type: string, question: Pick<Question, 'title' | 'picture' | 'facts'>, button: string) {
  const pressed = await ask({ ...question, buttons: ['取消', button], cancel: 0 });
  const errCode = pressed === 1 ? 0 : -2;
  nativeEmitter.emit('WeChat_Resp', { type, errCode });
  return { errCode };
}

async function share(given: Shared) {
  const facts: Record<string, string | undefined> = {
    标题: given.title,
    描述: given.description,
    链接: given.path ? undefined : given.webpageUrl,
    小程序: given.path,
    版本: given.miniProgramType ? '体验版' : undefined,
  };
  const question = {
    title: given.scene === 1 ? '微信 · 分享到朋友圈' : '微信 · 发送给朋友',
    picture: given.imageUrl ?? given.thumbImageUrl,
    facts: Object.entries(facts).flatMap(([label, value]): [string, string][] => (value ? [[label, value]] : [])),
  };
  return show('SendMessageToWX.Resp', question, '发送');
}

pretend('WeChat', {
  isWXAppInstalled: async () => true,
  openWXApp: () => ask({ title: '微信', message: '已打开微信', buttons: ['返回'], cancel: 0 }),
  openCustomerServiceChat: () => ask({ title: '微信', message: '已打开客服会话', buttons: ['返回'], cancel: 0 }),
  sendAuthRequest: (scope: string) =>
    show('SendAuth.Resp', { title: '微信 · 授权登录', facts: [['范围', scope]] }, '允许'),
  shareWebpage: share,
  shareMiniProgram: share,
  shareImage: share,
  launchMiniProgram: ({ path = '' }: Shared) =>
    show('WXLaunchMiniProgramReq.Resp', { title: '微信 · 打开小程序', facts: [['页面', path]] }, '打开'),
});
