import { next } from '@platform/answer';
import { playPhotos } from '@test/phone/imagePicker';
import { leaveApp, renderScreen, shownScreen } from '@test/render';
import { type } from '@test/user';
import { render, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Alert } from 'react-native';
import { getBaseMsg, getUserCertification } from '@/core/api';
import { StorageUtil } from '@/core/storage';
import { erpGoodsList } from '@/erp/common/api';
import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { checkBossIsFranchisee } from '../api';
import { goodsWith, seesToast, tap } from '../testing';
import { ListBottom } from './TraceState';
import { withNewApp } from './useTracedListing';

test.each([
  [0, undefined, 'Quor挂牌前往挂牌'],
  [-1, undefined, 'Quor挂牌挂牌已失效前往挂牌'],
  [1, dayjs().add(36, 'hour').format('YYYY-MM-DD HH:mm:ss'), 'Quor挂牌有效期剩余1天'],
  [1, undefined, 'Quor挂牌有效期剩余0天'],
  [3, undefined, 'Quor挂牌鉴定为不符合，暂不支持挂牌'],
  [5, undefined, 'Quor挂牌-'],
])('state %i until %s reads %s', async (trace_status, invalidation_time, text) => {
  const item = { ...goodsWith(100), ident_trace_info: { trace_status, trace_info: { invalidation_time } } };
  await render(<ListBottom item={item} showTips={() => {}} />);
  expect(screen.root).toHaveTextContent(text);
});

test.each([
  ['2.4.6', false],
  ['2.4.10', true],
])('an iPhone with %s may list: %s', (version, mayList) => {
  const alert = jest.spyOn(Alert, 'alert').mockClear();
  const goOn = jest.fn();
  answerHost('RNVersionHelper', 'fetchAppVersion', (callback) => callback(version));
  withNewApp(goOn, false);
  expect([goOn.mock.calls.length, alert.mock.calls.length]).toEqual(mayList ? [1, 0] : [0, 1]);
});

async function openList() {
  const data = [{ ...goodsWith(100), ident_trace_info: { trace_status: 0 } }];
  next(erpGoodsList, { code: 0, data: { data, current_page: 1, last_page: 1 } });
  await renderScreen('ErpGoodsList', undefined, { as: 'franchisee' });
}

test('the rows go by what is known of the account; a new answer counts the next time', async () => {
  next(getBaseMsg, { code: 0, data: { label: '' } });
  next(checkBossIsFranchisee, { code: 0, data: { boss_label: '' } });
  await openList();
  expect(await screen.findByText('前往挂牌')).toBeOnTheScreen();
  await waitFor(async () => expect(await StorageUtil.get('tracedListing')).toBe(false));
  await leaveApp('restart');
  await openList();
  expect(await screen.findByText(/^编码：/)).toBeOnTheScreen();
  expect(screen.queryByText('前往挂牌')).toBeNull();
});

test('a shop without a testing site lists nothing', async () => {
  next(getUserCertification, { code: 0, data: { site_name: '' } });
  await openList();
  await tap('前往挂牌');
  await seesToast('请联系工作人员开通检测站点');
});

test('the code of the tag and its photo go on to the authentication', async () => {
  playSystem('ios');
  playPhotos([{}]);
  await openList();
  await tap('前往挂牌');
  await type('请输入挂牌编码', 'ZS1');
  await tap('开始鉴定');
  await seesToast('请上传挂牌照片');
  await tap('挂牌照片', '相册');
  await screen.findByLabelText('删除图片1');
  await tap('开始鉴定');
  const codeInfo = { code: 'ZS1', erp_goods_id: 100, image: expect.stringContaining('/oss/') };
  await waitFor(() => expect(shownScreen()?.params).toMatchObject({ goods_code: '', codeInfo }));
});
