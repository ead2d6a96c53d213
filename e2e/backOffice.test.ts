/*
 * Plays three stories of a shop's back office: paying a seller and a consignor, counting stock,
 * and returning a bag. Each begins with atAllFunctions, which logs in and stops at the list of all
 * functions. The stories send their forms over a failing line and with a double tap, then check on
 * the screen and in the platform's records that the work was done once. Amounts are typed in yuan
 * and recorded in fen.
 */
import assert from 'node:assert/strict';
import { type TestContext, test } from 'node:test';
import { consignNotes, purchasesOf } from '@platform/finance/records';
import { currentWorld } from '@platform/server';
import { stockChecks } from '@platform/stockChecks/records';
import { openApp } from './app';
import { handsOn, tapInto, write } from './hands';
import { logIn } from './logIn';

async function atAllFunctions(t: TestContext) {
  const { page } = await openApp(t);
  const hands = handsOn(page);
  await logIn(page, '13800000001');
  await hands.open('进入工作台');
  await hands.open('全部功能');

  /** The line drops at the first try; the second is an impatient double tap. */
  async function sendBadly(name: string) {
    await page.context().setOffline(true);
    await hands.tap(name);
    await hands.sees(/网络/);
    await page.context().setOffline(false);
    // The app drops a tap that comes within a second of the last one, and dblclick makes no pause
    // of its own.
    await page.waitForTimeout(1000);
    await hands.button(name).last().dblclick();
  }
  return { page, sendBadly, ...hands };
}

test('a seller and a consignor are each paid once, with a voucher', async (t) => {
  const { page, button, tap, open, follow, sees, addPicture, backKey, sendBadly } = await atAllFunctions(t);
  // Reads the records anew at each call; a purchase without payments adds nothing.
  const paid = () => purchasesOf(currentWorld(), 101).flatMap((purchase) => purchase.paid ?? []);
  const before = paid();

  await follow('回收打款');
  await open(button('确认打款').first());
  await backKey();
  // The form must be gone before the next tap, which is meant for the list behind it.
  await button('确认已打款').waitFor({ state: 'hidden' });
  await open(button('确认打款').first());
  await tap('确认已打款');
  await sees('请上传打款凭证图片');
  await write(page.getByLabel('打款金额'), '1999.99');
  await addPicture();
  await sendBadly('确认已打款');
  await page.getByLabel('打款金额').waitFor({ state: 'hidden' });
  // Compares by identity, so payments that were there before drop out only as long as the platform
  // keeps the same objects.
  const made = paid().filter((payment) => !before.includes(payment));
  // One entry means one payment in spite of the double tap: 1999.99 yuan are 199,999 fen. The
  // voucher must be a web address, not a file on the phone.
  assert.deepEqual(
    made.map(({ amount, voucher }) => [amount, voucher.startsWith('http')]),
    [[199_999, true]],
  );
  await follow(/^已打款/);
  await sees('1,999.99');
  await backKey();

  const notes = consignNotes(currentWorld()).length;
  await follow('寄卖结款');
  await open(button('去结款').first());
  await addPicture();
  await sendBadly('确定提交');
  await follow('结款明细');
  await open(page.getByText(/JK\d+/).first());
  await page.getByLabel('凭证1').waitFor();
  assert.equal(consignNotes(currentWorld()).length, notes + 1);
});

test('a stock check is started once, counted and finished', async (t) => {
  const { page, button, tap, open, follow, sees, backKey, sendBadly } = await atAllFunctions(t);
  await open('库存盘点');
  await open('创建盘点');
  await tap('确认创建');
  await sees('请添加盘点人');
  await write(page.getByPlaceholder('请输入盘点名称'), '年终盘点');
  const owner = currentWorld().staff.find(({ id }) => id === 1);
  // The pattern accepts both 确认 and 确定 as the label of the button that closes the staff list.
  await follow('添加盘点人', owner?.staff_name ?? '', /^确[认定]/, '城西仓');
  await sendBadly('确认创建');
  await follow('年终盘点');
  await open(button('盘平').first());
  await tap('确定');
  await sees('盘平操作成功');
  await open(button('盘亏').first());
  await follow('未找到', '确定');
  // One piece was marked as present and one as missing, and both count as checked.
  await sees(/已盘点 2/);
  await follow('筛选', /^选择品牌/);
  await sees('已选0件');
  // Leaves the brand list with nothing chosen, so the filter is confirmed empty.
  await backKey();
  await follow('确定');
  // While the filter is still up, the back key would close that instead of the screen.
  await button('重置').waitFor({ state: 'hidden' });
  await backKey();
  await open(button('完成盘点').first());
  await tap('确定');
  await sees('操作完成');
  const started = stockChecks(currentWorld()).filter(({ check_name }) => check_name === '年终盘点');
  assert.deepEqual(
    started.map(({ status }) => status),
    [1],
  );
});

test('a bag goes back to its seller, whose refund is recorded with a voucher', async (t) => {
  const { page, button, tap, open, follow, sees, addPicture, backKey, sendBadly } = await atAllFunctions(t);
  await open('入库退货');
  // The first tap opens the function, the second the entry of the same name on its screen.
  await open('入库退货');
  await tap('确定提交');
  await sees('请选择退款原因！');
  await open(/^退货原因/);
  await follow('客户要求退回', '添加商品');
  await write(page.getByRole('textbox').last(), 'VQ100100');
  await follow('搜索', /VQ100100/);
  // A tap beside the amount, which stands at the right, means its end.
  const due = page.getByLabel('需退金额');
  await tapInto(due, { x: 8, y: 8 });
  await page.keyboard.press('Backspace');
  // Backspace takes the last character only if the caret stands at the end; at the start it would
  // change nothing.
  assert.equal(await due.inputValue(), '2140');
  await write(due, '8800.5');
  await sendBadly('确定提交');
  await page.getByText('新建入库退货').waitFor({ state: 'detached' });
  await sees('8,800.5');
  // The return takes the bag out of stock before the refund is confirmed.
  assert.equal(currentWorld().goods.find(({ id }) => id === 100)?.stock_num, 0);
  await open(button('确认已退款').first());
  await addPicture();
  await tap('确认提交');
  await sees('退款成功！');
  await follow('已完成');
  await open(button('退款凭证').first());
  await sees('退款金额');
  await backKey();
  // The next back key is for the screen behind the voucher, so the voucher has to be gone first.
  await page.getByText('退款金额').waitFor({ state: 'hidden' });
  await backKey();
  await follow('仓库列表', '湖滨门店');
  await sees('出库');
});
