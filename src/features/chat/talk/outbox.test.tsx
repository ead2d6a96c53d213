import { next } from '@platform/answer';
import { leaveApp, renderScreen, startAs } from '@test/render';
import { press, type } from '@test/user';
import { screen, waitFor } from '@testing-library/react-native';
import { StorageUtil } from '@/core/storage';
import { sendMessage } from '../api';

const kept = () => StorageUtil.get('unsentMessages');

test('a message that was unsent when the phone ended the app can still be sent, and a new one is kept too', async () => {
  await startAs('owner');
  const unsent = { client_id: '1', from: 'velquor_1', to: 'velquor_3', time: Date.now(), hasFailed: false };
  await StorageUtil.save('unsentMessages', [{ ...unsent, body: { type: 'text', text: '可以的' } }]);
  await leaveApp('restart');
  await renderScreen('ChatView', { convId: 'velquor_3' });
  expect(await screen.findByText('可以的')).toBeOnTheScreen();
  await press('发送失败，点击重发');
  await screen.findByText('未读');
  await waitFor(async () => expect(await kept()).toBeNull());

  next(sendMessage, 'unreachable');
  await type('请输入消息', '明天见');
  await press('发送');
  await screen.findByLabelText('发送失败，点击重发');
  expect(await kept()).toMatchObject([{ to: 'velquor_3', body: { text: '明天见' } }]);
});
