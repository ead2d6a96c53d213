import { test } from 'node:test';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

test('a private seller sends photos of a necklace to the experts and pays by WeChat', async (t) => {
  const { page } = await openApp(t);
  await logIn(page, '13800000003');
  const { tap, pickPhotos } = handsOn(page);

  await tap('在线鉴定');
  await tap('立即鉴定');
  await page.getByRole('button', { name: '首饰' }).click();
  await page.getByText('PERLAINE/珀兰').click();

  await tap('从相册批量上传');
  await pickPhotos(() => tap('确定'), 5);
  await page.getByText('已传5张').waitFor();
  await tap('提交鉴定');

  await page.getByRole('radio', { name: '微信支付', checked: true }).waitFor();
  await page.getByRole('checkbox').click();
  await tap('去支付');
  await page.getByText('¥29.90').last().waitFor();
  await tap('确认支付');
  await page.getByText('待鉴定').last().waitFor();
});
