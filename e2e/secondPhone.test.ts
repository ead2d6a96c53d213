import { test } from 'node:test';
import { openApp } from './app';
import { logIn } from './logIn';

test('a user from abroad chooses the country from the list, and a second phone ends the session on the first', async (t) => {
  const { page, openPhone } = await openApp(t);
  const logInFromAbroad = async (phone: typeof page) => {
    await phone.getByText('境外手机号登录').click();
    await phone.getByText('+852').click();
    await phone.getByText('新加坡').click();
    await logIn(phone, '80000010', '65');
    await phone.getByRole('tab', { name: '首页' }).waitFor();
  };
  await logInFromAbroad(page);
  await logInFromAbroad(await openPhone());

  await page.reload();
  await page.getByText('您的账号已在其他设备登录').waitFor();
  await page.getByRole('button', { name: '我知道了' }).click();
  await page.getByPlaceholder('请输入手机号').waitFor();
});
