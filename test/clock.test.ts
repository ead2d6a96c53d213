import { nowText } from '@platform/clock';
import dayjs from 'dayjs';

afterEach(() => jest.useRealTimers());

test('the platform, the phone and fake timers tell the same time', () => {
  const lead = () => Math.abs(dayjs().diff(nowText(), 'minute'));
  expect(lead()).toBe(0);
  jest.useFakeTimers();
  expect(lead()).toBe(0);
  jest.useRealTimers();
  expect(lead()).toBe(0);
});
