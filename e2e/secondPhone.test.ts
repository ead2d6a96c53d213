import { test } from 'node:test';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

test('a user from abroad chooses the country from the list, and a second phone ends the session on the first', async (t) => {
  const { page, openPhone } = await openApp(t);
  const logInFromAbroad = async (phone: typeof page) => {
    const { open } = handsOn(phone);
    for (const text of ['境外手机号登录', '+852', '新加坡']) await open(phone.getByText(text));
    await logIn(phone, '80000010', '65');
    await phone.getByRole('tab', { name: '首页' }).waitFor();
  };
  await logInFromAbroad(page);
  await logInFromAbroad(await openPhone());

  await page.reload();
  await page.getByText('您的账号已在其他设备登录').waitFor();
  await handsOn(page).tap('我知道了');
  await page.getByPlaceholder('请输入手机号').waitFor();
});
