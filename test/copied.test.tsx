import { act } from '@testing-library/react-native';
import { captureRef, captureScreen } from 'react-native-view-shot';
import { type Name, open, type Place, take } from './quick';

/** The screens that copy what they show, to share or to keep it, with the taps that do so. */
const copies: [place: Place, ...taps: Name[]][] = [
  ['CheckPriceHome', '分享'],
  ['CheckPriceDetail', '分享'],
  ['CheckPriceNewSearch', '分享'],
  ['CheckPricePublicDetail', '分享'],
  ['CtcFind', '分享'],
  ['CtcFindSku', '分享'],
  ['RealIdentityADView', '分享'],
  ['Web', '分享'],
  ['OrvaneMoreView', '分享'],
  ['OrvaneDetailView:member', '分享'],
  ['AllTeachersView', '分享'],
  ['ShareNote', '分享微信'],
  ['XetAgreementPage', '保存到相册'],
  ['Pricetificationresult', '保存到相册'],
  ['NewIdentificationFinalResultView', '保存到相册'],
  ['IdenReport', '保存到相册'],
  ['ErpTab', '分享小程序', '同行价', '生成图片', '保存图片'],
  ['HonorWallPage', '诚信商家', '生成海报', '保存到相册'],
];

test.each(copies)('what %s shows can be copied', async (place, ...taps) => {
  const copied = [captureRef, captureScreen].map((copy) => jest.mocked(copy).mockClear());
  await open(place);
  for (const tap of taps) {
    await take([tap]);
    await act(() => jest.advanceTimersByTimeAsync(3000));
  }
  const results = copied.flatMap(({ mock }) => mock.results.map(({ value }) => value));
  expect(results).toHaveLength(1);
  await expect(results[0]).resolves.toMatch(/^file:/);
});
