import { lastSmsCode } from '@platform/login';
import type { Page } from 'playwright-core';
import { write } from './hands';

/** Logs in with the code that the platform sends to this number. */
export async function logIn(page: Page, number: string, region?: string) {
  await write(page.getByRole('textbox', { name: '请输入手机号' }), number);
  await page.getByRole('button', { name: '获取验证码' }).click();
  await page.getByText('短信验证码已发送').waitFor();
  await write(page.getByRole('textbox', { name: '请输入验证码' }), lastSmsCode(number, region));
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: '登录', exact: true }).click();
}
