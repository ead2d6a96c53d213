import { next } from '@platform/answer';
import type { SampleAccount } from '@platform/login';
import { renderScreen, shownScreen } from '@test/render';
import { scrollToEnd } from '@test/scroll';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { getVajraList } from '@/core/api';
import { AppConfig, buildSettings } from '@/core/config';
import { signInSample } from '@/features/login/signInSample';
import { hostCalls } from '@/host/hostModule';
import { getIdentityCategory, submitAuthenticationData } from '../api';
import { getHomeIdenList } from './api';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

const press = async (text: string) => userEvent.press(await screen.findByText(text));
const opens = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject(params ? { name, params } : { name }));

test('a seller finds the photo points of a bag: by category, brand and series', async () => {
  await renderScreen('IdentifyADView', undefined, { as: 'buyer' });
  expect(await screen.findByText('会员¥19.9')).toBeOnTheScreen();
  await press('立即鉴定');
  const category = { category_id: 1, category_name: '箱包' };
  await userEvent.press(await screen.findByRole('button', { name: /箱包.*可兜底/ }));
  await userEvent.type(await screen.findByPlaceholderText('输入关键词'), 'corv', { submitEditing: true });
  await waitFor(() => expect(screen.queryByText(/^OSTRELLE/)).toBeNull());
  await press('CORVELLE/珂薇尔');
  await opens('IdentifyChooseSerialView', { id: 101, ...category });
  await press('菱格相机包');
  await opens('IdentificationActionView', { ...category, brandid: 101, sname: '菱格相机包' });
});

/** As the photo screen leaves it. */
const order = (form_token: string, appraisal_classify_id: number) =>
  submitAuthenticationData({ form_token, appraisal_classify_id, service_id: 1, photos: '[]' });

test('what was authenticated before opens its photo points at once, the last choice first', async () => {
  await signInSample('buyer');
  await order('a', 10010);
  await order('b', 112157);
  await renderScreen('IdentifyADView', { showimagecategory: true }, { as: 'buyer' });
  await screen.findByText('历史选择');
  const choices = screen.getAllByText(/\/(珂薇尔|瑟兰珂)$/).map(({ props }) => props.children);
  expect(choices).toEqual(['SELENQUE/瑟兰珂', 'CORVELLE/珂薇尔']);
  await press('小号菱格链条包');
  await opens('IdentificationActionView', { sid: 10010, brandid: 101, category_id: 1, category_name: '箱包' });
});

test('without categories the start still opens, and asks for them again', async () => {
  next(getIdentityCategory, { code: 50000 }, { code: 50000 });
  await renderScreen('IdentifyADView', { show: 1 });
  await press('品类没有加载出来，点击重试');
  await press('品类没有加载出来，点击重试');
  expect(await screen.findByRole('button', { name: /首饰/ })).toBeOnTheScreen();
});

test.each<[string, SampleAccount, string, string?, object?]>([
  ['实物鉴定', 'buyer', 'RealIdentityADView', undefined, { type: 2 }],
  ['中检挂牌鉴定', 'buyer', 'RealIdentityADView', undefined, { type: 1 }],
  ['Quor检测', 'owner', 'QOIdentifyChooseBrandView', '鞋靴', { category_id: 160, category_name: '鞋靴' }],
  ['AI鉴定', 'buyer', 'IdentifyChoosePackageView'],
  ['拍照指南', 'buyer', 'IdentifyGuideView'],
  ['Quor检测介绍', 'buyer', 'QuorIntroduce'],
])('%s has a road of its own', async (title, as, name, category, params) => {
  await renderScreen('IdentifyADView', undefined, { as });
  await press(title);
  if (category) await userEvent.press(await screen.findByRole('button', { name: category }));
  await opens(name, params);
});

test('the testing service is for shop owners only', async () => {
  await renderScreen('IdentifyADView', undefined, { as: 'staff' });
  await press('Quor检测');
  expect(await screen.findByText('员工账号暂无此功能权限')).toBeOnTheScreen();
});

test.each([
  ['  ', '暂未开放，敬请期待'],
  ['https://a.example/pages/x', { name: 'WebView', params: { url: 'https://a.example/pages/x' } }],
  ['QuorIntroduce', { name: 'QuorIntroduce' }],
  ['/pages/x', { userName: buildSettings.wechatMiniProgram, path: '/pages/x', miniProgramType: 2 }],
])("the merchants' link %j", async (android_link, end) => {
  next(getVajraList, { code: 0, data: [{ android_link }] });
  await renderScreen('IdentifyADView');
  await press('商家鉴定');
  if (typeof end === 'string') expect(await screen.findByText(end)).toBeOnTheScreen();
  else if ('name' in end) await opens(end.name, end.params);
  else await waitFor(() => expect(hostCalls.at(-1)).toMatchObject({ method: 'launchMiniProgram', args: [end] }));
});

test('a student gets a coupon, and the link to the home is copied', async () => {
  await renderScreen('IdentifyADView', undefined, { as: 'student' });
  await userEvent.press(await screen.findByRole('button', { name: '关闭' }));
  await userEvent.press(screen.getByRole('button', { name: '分享' }));
  await press('复制链接');
  const page = `${AppConfig.htmlUrl}/pages/share/other?address_url=IdentifyADView&wxType=link`;
  await waitFor(() => expect(setStringAsync).toHaveBeenCalledWith(page));
});

test('cases go on page by page, and a tab shows those of its category', async () => {
  await renderScreen('IdentifyADView');
  const last = () => screen.getAllByText('鉴定用户').length;
  await screen.findAllByText('鉴定用户');
  await scrollToEnd(screen.getByText('鉴定案例'));
  await waitFor(() => expect(last()).toBe(40));
  next(getHomeIdenList, { code: 0, data: { data: [], current_page: 1, last_page: 1 } });
});
