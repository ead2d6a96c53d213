/*
 * Follows a member from buying a course to a note on its first lesson. Part of the way leads
 * through web pages inside the app, reached through `site`, and the rest through the app's own
 * screens. The line is cut once at the payment and once while the note is saved, and the
 * platform's records must still hold one order, one spent coupon and one note.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { notes } from '@platform/courses/notes';
import { courseOrders } from '@platform/courses/records';
import { couponsOf } from '@platform/membership/records';
import { currentWorld } from '@platform/server';
import { openApp } from './app';
import { handsOn, write } from './hands';
import { logIn } from './logIn';

const watchCourse = 1;

test('a member buys a course with a coupon, once in spite of a bad line, and writes a note on its first lesson', async (t) => {
  const { page } = await openApp(t);
  const { button, shown, sees, tap, open, follow, pickPhotos, backKey } = handsOn(page);
  // Looked up at each use, so it means the last visible frame at that moment: first the course's
  // page, later the lesson.
  const site = page.locator('iframe').filter({ visible: true }).last().contentFrame();
  await logIn(page, '13800000001');
  await open(page.getByRole('tab', { name: '知识库' }));
  await follow('腕表课', '立即购买');
  await open(site.getByRole('button', { name: '立即购买 ¥1,299' }));

  // The recommended coupon gives way to the one that she chooses.
  await shown('-¥200').waitFor();
  await follow('优惠券', '商学院全场通用券', '确认');
  await shown('-¥50').waitFor();
  await open('确认支付');
  await sees('请阅读并同意课程协议');
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click();
  await page.getByRole('checkbox', { name: '我已阅读并同意', checked: true }).waitFor();

  await page.context().setOffline(true);
  await open('确认支付');
  await sees(/网络/);
  await page.context().setOffline(false);
  await page.waitForTimeout(1000);
  await button('确认支付').dblclick();
  // The payment sheet has a 确认支付 of its own. Its 取消支付 shows that it is up, and `tap` then takes
  // the last button of that name.
  await button('取消支付').waitFor();
  await tap('确认支付');
  await follow('稍后再说');

  const orders = courseOrders(currentWorld()).filter(({ goods_id }) => goods_id === watchCourse);
  // ¥1,299 less the coupon's ¥50 is ¥1,249, or 124,900 fen, and a single entry means a single
  // order.
  assert.deepEqual(
    orders.map(({ actual_fee }) => actual_fee),
    [124_900],
  );
  const spent = couponsOf(currentWorld(), 1, 'school').filter(({ status }) => status === 2);
  // The recommended coupon of ¥200 must stay unspent.
  assert.deepEqual(
    spent.map(({ name }) => name),
    ['商学院全场通用券'],
  );

  await follow('完成', '我的学习');
  await open(button(/腕表鉴定与行情.*加入/));
  await open(site.getByText('打开表盖之前先看什么'));
  await open(site.getByRole('button', { name: '写笔记' }));
  await open('保存');
  await sees('请输入标题或内容后保存');

  const editor = page.getByRole('textbox', { name: '笔记正文' });
  await write(page.getByPlaceholder('请输入标题'), '开盖之前');
  await editor.click();
  await page.keyboard.type('先看表冠，');
  await tap('加粗');
  // The bold button must leave the focus in the text, or the next words would be typed elsewhere.
  await editor.and(page.locator(':focus')).waitFor();
  await page.keyboard.type('再看底盖');
  await tap('插入图片');
  await pickPhotos(() => follow('相册', '确定'), 2);
  // The second picture is in place only when both have been inserted.
  await editor.locator('img').nth(1).waitFor();
  await open('插入视频');
  // pickPhotos answers with pictures, so the album is answered here by hand with a video.
  const [album] = await Promise.all([page.waitForEvent('filechooser'), follow('相册')]);
  await album.setFiles('platform/videos/showcase.mp4');
  await editor.getByText('▶ 播放视频').waitFor();

  // The back key saves; what can't be saved stays on the screen.
  await page.context().setOffline(true);
  await backKey();
  await follow('继续编辑');
  await page.context().setOffline(false);
  await open('保存');
  await sees('保存成功');
  const own = notes(currentWorld()).filter(({ goods_id }) => goods_id === watchCourse);
  assert.equal(own.length, 1);
  // The note keeps the order of the typing: plain words, bold words, both pictures in a block of
  // their own, then the video.
  assert.match(
    own[0]?.content ?? '',
    /先看表冠，<b>再看底盖.*<\/div><div>.*<img src="http.*<img src="http.*<\/div><div>.*播放视频/,
  );

  await follow('同学作业', '开盖之前');
  await button('查看助教批改').waitFor();
  await page.locator('b', { hasText: '再看底盖' }).waitFor();
});
