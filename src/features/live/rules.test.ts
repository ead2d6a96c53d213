/*
 * Checks the small rules of the live feature with tables of inputs and wanted results. The last
 * test plays the native messaging module instead: it answers the calls that register listeners,
 * then feeds the captured listener by hand.
 */
import { answerHost } from '@/host/hostModule';
import { refusalOf } from './audience/entry';
import { settledPage } from './audience/paging';
import { cleanPrice, priceFault } from './goods/pricing';
import { listenToRoom } from './room/channel';
import type { MessageListener } from './room/groupService';
import { isLaterKey } from './room/messages';
import { cleanAmount, cleanCount, timeFault } from './sessions/application';

// The first offset falls a hair short of 3 × 817.142883, so plain rounding down would wrongly give
// 2. 1900 is only 300 past the start of page 2 and stays there.
test.each([
  [2451.428467, 2, 817.142883, 3],
  [1900, 2, 800, 2],
  [800, 2, 800, 1],
])('a swipe to %d from page %d, with pages %d high, settles on page %d', (offset, current, height, wanted) => {
  expect(settledPage(offset, current, height)).toBe(wanted);
});

// Within the same second a key isn't later, whatever follows the seconds; nor is one without a
// time, though `9999` sorts higher as text.
test.each([
  ['2026-01-01 10:00:061.5', true],
  ['2026-01-01 10:00:059999', false],
  ['2026-01-01 10:00:04', false],
  ['9999', false],
])('the host of key %s takes over: %s', (key, wanted) => {
  expect(isLaterKey(key, '2026-01-01 10:00:051.2')).toBe(wanted);
});

// With options 2 and 3, a price equal to the physical fee of 30,000 is refused, each with its own
// text. Option 0 lets 100 pass, below both fees.
test.each([
  [30_000, 2, '价格不小于等于0，请重新设置'],
  [30_100, 2, undefined],
  [30_000, 3, '售价需大于鉴定费，请重新设置'],
  [0, 0, '价格不小于等于0，请重新设置'],
  [100, 0, undefined],
])('a price of %d fen with option %d: %s', (price, option, wanted) => {
  expect(priceFault(price, option, { image: 1990, physical: 30_000 }, 2)).toBe(wanted);
});

test('fields keep what is a number of their kind', () => {
  // Decimals are cut, not rounded up, and reading stops at the first character that doesn't fit.
  expect(['0123', '1a2', '12.345', '0.50', '1,000'].map(cleanAmount)).toEqual(['123', '1', '12.34', '0.50', '1']);
  expect(['0012', '1500', '0'].map(cleanCount)).toEqual(['12', '1000', '']);
  expect(['05', '99.9', '0'].map((text) => cleanPrice(text, false))).toEqual(['5', '99', '']);
});

test.each([
  ['2026-03-01 09:00', '不能选择之前的时间点为开始时间！'],
  ['2026-03-01 10:04', '请选择大于5分钟的时间点！'],
  ['2026-03-01 10:06', undefined],
  ['2026-03-31 12:01', '请选择30天之内的时间点！'],
])('a start at %s: %s', (time, wanted) => {
  // It is 10:00:30, so 10:04 is only 3.5 minutes ahead and 10:06 is 5.5. The times carry no zone
  // and must be read as +08:00.
  expect(timeFault(time, Date.parse('2026-03-01T10:00:30+08:00'))).toBe(wanted);
});

test('a refusal names only what the viewer lacks', () => {
  const user = { isMember: true, isPeer: false, isStudent: true };
  expect(refusalOf([1], user)).toMatchObject({ needVIP: false, needAuth: false });
  expect(refusalOf([2, 4], user)).toMatchObject({ needVIP: false, needAuth: true });
});

test('a room hears each of its own messages once, and survives bad ones', () => {
  const listener: MessageListener = {};
  answerHost('TencentIM', 'addGroupListener', () => undefined);
  answerHost('TencentIM', 'addSimpleMsgListener', (given) => Object.assign(listener, given));
  const onEntry = jest.fn();
  const stop = listenToRoom('room', () => ({ onEntry }));
  const sender = { userID: 'u', nickName: '一二三四五六七' };
  // Of these six, two give an entry: the repeated id, the other group, `null` and the broken JSON
  // add none.
  for (const [id, group, body] of [
    ['1', 'room', '{"type":3}'],
    ['1', 'room', '{"type":3}'],
    ['2', 'other', '{"type":2}'],
    ['3', 'room', 'null'],
    ['4', 'room', '{'],
    ['5', 'room', '{"type":7,"goods_name":"求讲解","goods_pic":"https://a.example/code.jpg"}'],
  ] as const) {
    listener.onRecvGroupCustomMessage?.(id, group, sender, body);
  }
  listener.onRecvGroupTextMessage?.('6', 'room', sender, '{"message":"hi","uid":"somebody else"}');
  stop();
  // The array must match in length, too. The name is cut to six characters, the picture's address
  // is dropped, and `uid` comes from the sender, not the body.
  expect(onEntry.mock.calls.flat()).toMatchObject([
    { type: 3, user: '一二三四五六' },
    { type: 1, message: { title: '求讲解', url: undefined } },
    { message: 'hi', uid: 'u' },
  ]);
});
