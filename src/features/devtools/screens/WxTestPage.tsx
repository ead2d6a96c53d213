/*
 * Sends a fixed WeChat Pay request at a tap and logs the answer, which arrives separately as a
 * `WeChat_Resp` event.
 */
import { useEffect } from 'react';
import { buildSettings } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { LogUtil } from '@/core/storage';
import { hostModule } from '@/host/hostModule';
import { wechatReady } from '@/ui/share/wechat';
import { TestFrame } from '../components/TestFrame';

async function pay() {
  if (!(await wechatReady())) return;
  // `pay?.` may yield undefined, and the wrapping gives `.catch` a promise even then.
  Promise.resolve(hostModule('WeChat').pay?.({ ...buildSettings.devSamples.wxPay, package: 'Sign=WXPay' })).catch(
    LogUtil.e,
  );
}

/** Hands WeChat Pay a fixed request. */
export default function WxTestPage() {
  // The arrow returns the result of `on`, which React runs as the cleanup on unmount.
  useEffect(
    () =>
      nativeEmitter.on('WeChat_Resp', (event: { type: string }) => {
        if (event.type === 'PayReq.Resp') LogUtil.m('微信支付结果');
        // A payment answer passes both tests, so it is logged twice.
        if (event.type !== 'WXLaunchMiniProgramReq.Resp') LogUtil.o(event);
      }),
    [],
  );
  return <TestFrame title="微信测试页面" actions={{ 微信支付1: pay }} />;
}
