import { next } from '@platform/answer';
import { leaveApp, renderApp, renderScreen, startAs } from '@test/render';
import { press, type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { IMUtil } from '@/core/account/im';
import { StorageUtil } from '@/core/storage';
import { getChatHistory, sendMessage } from '../api';

const kept = () => StorageUtil.get('unsentMessages');

test('a message that was unsent when the phone ended the app can still be sent, and a new one is kept until it is out', async () => {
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

  // A bid that is faster than its chat goes out while the chats of one of the staff are open.
  IMUtil.loginWithNameToken('velquor_2', '');
  const [chat, answer] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  next(getChatHistory, { after: chat.promise });
  next(sendMessage, { after: answer.promise });
  await renderApp('ChatView', { convId: 'velquor_3', isProduct: { cmd: 'product_card', title: '链条包' } });
  const both = [{ body: { text: '明天见' } }, { body: { type: 'card' } }];
  await waitFor(async () => expect(await kept()).toMatchObject(both), { timeout: 3000 });
  await act(async () => chat.resolve());
  await screen.findByText(/^老板你好/);
  await act(async () => answer.resolve());
  await waitFor(async () => expect(await kept()).toMatchObject([{ body: { text: '明天见' } }]));

  // One whose chat doesn't load is none of that member's messages.
  next(getChatHistory, 'unreachable');
  next(sendMessage, 'unreachable');
  await renderApp('ChatView', { convId: 'velquor_3', isProduct: { cmd: 'product_card', title: '链条包' } });
  await waitFor(async () => expect(await kept()).toMatchObject([{}, { hasFailed: true }]), { timeout: 3000 });
  await renderApp('ChatView', { convId: 'velquor_3', cantChat: true });
  await screen.findByText(/^营业的/);
  expect(screen.queryByLabelText('发送失败，点击重发')).toBeNull();
});
