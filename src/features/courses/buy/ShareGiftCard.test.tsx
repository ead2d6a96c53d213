import { next } from '@platform/answer';
import { renderScreen } from '@test/render';
import { screen } from '@testing-library/react-native';
import { getShareGift } from '../api';

const inHours = (hours: number) => Math.round(Date.now() / 1000 + hours * 3600);

test.each([
  [1, 25.5, '剩余1天01小时', true],
  [0, 1, '已赠送给好友', false],
  [0, -1, '赠送已过期', false],
])('a gift for %i friends that ends in %d hours reads %s', async (remain_user_count, hours, text, canGive) => {
  const gift = { code: 0, data: { remain_user_count, end_time: inHours(hours) } };
  // The page and its card each ask.
  next(getShareGift, gift);
  next(getShareGift, gift);
  await renderScreen('PayResultPage', { status: 1, order_num: 'KC1', is_can_share: 1 });
  await screen.findByText(text);
  expect(screen.queryByText('去赠送') !== null).toBe(canGive);
});
