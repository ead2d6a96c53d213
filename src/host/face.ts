import { pretend } from './hostModule';
import { ask } from './question';

const metaInfo = { deviceType: 'local', sdkVersion: '1.0.0' };

const outcomes = ['cancelled', 'failed', 'passed'] as const;

async function lookAtFace() {
  const pressed = await ask({
    title: '人脸识别',
    message: '这里不会打开摄像头，请选择本次识别的结果',
    buttons: ['取消识别', '识别失败', '识别通过'],
    looks: ['plain', 'warning', 'main'],
    cancel: 0,
  });
  return outcomes[pressed];
}

pretend('RnFaceHelper', { getMetaInfo: (callback: (info: string) => void) => callback(JSON.stringify(metaInfo)) });
pretend('RnSkipHelper', {
  async identifyFace(_: string, onResult: (result: string) => void, onFailure: (error: string) => void) {
    const outcome = await lookAtFace();
    if (outcome === 'passed') onResult('1000');
    else onFailure(outcome === 'failed' ? '，人脸比对未通过' : '，已取消识别');
  },
});

pretend('RNFaceHelper', {
  getMetaInfo: (callback: (info: object) => void) => callback(metaInfo),
  async verify(_: string, callback: (result: { success: boolean; msg: string }) => void) {
    const outcome = await lookAtFace();
    callback({ success: outcome === 'passed', msg: outcome === 'cancelled' ? 'Z1008' : '' });
  },
});
