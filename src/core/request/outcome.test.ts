import { isOk, refusalText, untoldText } from './outcome';

const envelope = (code: number) => ({ code, message: '已售出', data: null });

/** What a call ends with: success? why not? what is still to be said? */
test.each([
  ['success', envelope(0), true, '已售出', ''],
  ['a refusal shown by the client', envelope(10007), false, '已售出', ''],
  ['an outdated app', envelope(12002), false, '已售出', ''],
  ['a refusal left to the caller', envelope(160000), false, '已售出', '已售出'],
  ['a refusal without a text', { code: 100001 }, false, '', ''],
  ['a text that was toasted', '已售出', false, '已售出', ''],
  ['a lost connection', Object.assign(new Error('timeout'), { code: 0 }), false, '', ''],
  ['no value', undefined, false, '', ''],
  ['null', null, false, '', ''],
])('%s', (_, outcome, ok, refusal, untold) => {
  expect([isOk(outcome), refusalText(outcome), untoldText(outcome)]).toEqual([ok, refusal, untold]);
});
