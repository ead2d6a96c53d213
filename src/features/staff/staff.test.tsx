import { next } from '@platform/answer';
import { lastSmsCode } from '@platform/login';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen, startAs } from '@test/render';
import { leaveBeforeAnswer } from '@test/requests';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { endSession } from '@/core/account/account';
import { getIMToken, handleLogin } from '@/core/api';
import { goBack } from '@/core/navigation/navigation';
import { isOk } from '@/core/request/outcome';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { answerHost } from '@/host/hostModule';
import {
  addStaff,
  deleteEmp,
  delRole,
  editStaff,
  getNameTokenByStaffId,
  saasStaffList,
  saveRole,
  staffAuthsendSms,
} from './api';

const member = (id: number) => currentWorld().staff.find((one) => one.id === id);
const turn = async (label: string, isOn = true) => fireEvent(await screen.findByLabelText(label), 'valueChange', isOn);
const codeFor = (phone: string) => lastSmsCode(phone, '86', '员工验证');
const works = async (call: Promise<unknown>) => isOk(await call.catch(() => undefined));

async function hear(text: string) {
  await screen.findByText(text);
  await press('我知道了');
  await waitFor(() => expect(screen.queryByText(text)).toBeNull());
}

/** Who is signed in to the chat service, one after the other. */
function watchChatSessions() {
  const sessions: string[] = [];
  answerHost('RNIMManager', 'logout', () => sessions.push('out'));
  answerHost('RNIMManager', 'login', (name, _, done) => {
    sessions.push(name);
    done();
  });
  return sessions;
}

async function fillNewMember() {
  await renderScreen('EmpAddPage');
  await type('请输入员工姓名', '苏禾');
  await type('请输入手机号', '13900000001');
  await press('发送验证码');
  await screen.findByText('60秒后重新发送');
  await type('请输入短信验证码', codeFor('13900000001'));
  await turn('仓管');
}

describe('the staff editor', () => {
  test('says what is missing, and a refused code starts no countdown', async () => {
    await renderScreen('EmpAddPage');
    await press('保存');
    await hear('请输入员工名字！');
    await type('请输入员工姓名', '苏禾');
    await fireEvent.changeText(screen.getByPlaceholderText('请输入手机号'), '+86 138 0000 0002');
    await press('发送验证码');
    await hear('该手机号已是本店员工');
    expect(screen.getByText('发送验证码')).toBeOnTheScreen();
    await press('保存');
    await hear('请输入验证码！');
    await type('请输入短信验证码', '123456');
    await press('保存');
    await hear('非超级管理员必须选择员工角色');
    await turn('销售');
    await press('云栖中古');
    await press('保存');
    await screen.findByText('请至少选择一个所属店铺！');
  });

  test('an edit keeps roles and shops, needs no code, and takes the reception over after asking', async () => {
    await renderScreen('EmpManagerPage');
    await press('编辑：何家乐');
    await turn('指定该员工接待贸易咨询');
    await screen.findByText('林小满/13800000002');
    await press('确认');
    await press('城西店');
    await press('保存');
    await waitFor(() => expect(shownScreen()?.name).toBe('EmpManagerPage'));
    expect([member(11)?.is_chat, member(12)?.is_chat, member(12)?.role_ids]).toEqual([0, 1, [5]]);
    expect(currentWorld().subShops.filter(({ staff_ids }) => staff_ids.includes(12))).toHaveLength(2);
    resetTapClock();
    await press('编辑：何家乐');
    expect((await screen.findByLabelText('指定该员工接待贸易咨询')).props.on).toBe(true);
  });

  test('an edit begins with the rights as they are now, and not with a member who has left', async () => {
    await renderScreen('EmpManagerPage');
    await screen.findByLabelText('编辑：林小满');
    Object.assign(member(11) ?? {}, { role_ids: [2], is_chat: 0 });
    await press('编辑：林小满');
    await type('请输入员工姓名', '二');
    await press('保存');
    await waitFor(() => expect(member(11)?.staff_name).toBe('林小满二'));
    expect(member(11)).toMatchObject({ role_ids: [2], is_chat: 0 });
    await screen.findByText('林小满二');
    await deleteEmp({ id: 14 });
    await press('编辑：罗一帆');
    await screen.findByText('员工信息有变化，请重新选择');
    await waitFor(() => expect(screen.queryByLabelText('编辑：罗一帆')).toBeNull());
  });

  test('only the owner makes administrators', async () => {
    await renderScreen('EmpAddPage', undefined, { as: 'admin' });
    await turn('超级管理员');
    await screen.findByText('该权限仅主账号可设置！');
    expect(screen.getByLabelText('超级管理员').props.on).toBe(false);
  });
});

describe('the platform', () => {
  test("refuses an administrator what is the owner's", async () => {
    await startAs('admin');
    const fields = {
      avatar: '',
      staff_name: '白露',
      staff_phone: '13800000017',
      phone_region: '86',
      sub_shop_ids: '0',
    };
    const flags = { is_admin: 1, is_chat: 0, is_knowledge_base: 1 };
    await editStaff({ id: 17, role_id: [6, 2], ...fields, ...flags });
    expect(member(17)).toMatchObject({ is_admin: 0, is_knowledge_base: 1, role_ids: [6] });
    expect(await works(getNameTokenByStaffId({ staff_id: 16 }))).toBe(false);
    expect(await works(saveRole({ role_name: '全能', permission_ids: [101] }))).toBe(true);
    expect(await works(deleteEmp({ id: 14 }))).toBe(false);
  });

  test("a member's code doesn't log the owner in as that member", async () => {
    await startAs('owner');
    const phone = '13800000003';
    await staffAuthsendSms({ region: '86', phone });
    expect(codeFor(phone)).toHaveLength(6);
    expect(await works(handleLogin({ phone, captcha: codeFor(phone), request_source: 2 }))).toBe(false);
  });
});

describe('the staff list', () => {
  test('marks what members lack, and keeps one who has goods', async () => {
    await renderScreen('EmpManagerPage');
    await screen.findByText('角色未设置');
    expect(screen.getByText('身份未验证')).toBeOnTheScreen();
    await press('删除：林小满');
    await press('确认');
    await screen.findByText('员工已关联订单无法删除');
    expect(screen.getByText('删除确认')).toBeOnTheScreen();
    expect(member(11)).toBeDefined();
  });

  test('a deletion whose answer was lost is not taken for the next one', async () => {
    await renderScreen('EmpManagerPage');
    next(deleteEmp, 'lost');
    next(saasStaffList, 'unreachable', 'unreachable');
    await press('删除：罗一帆');
    await press('确认');
    await press('我知道了');
    await press('取消');
    await press('删除：唐可');
    await press('确认');
    await screen.findByText('员工已关联订单无法删除');
    expect(screen.queryByText('删除成功')).toBeNull();
  });

  test("the owner reads a member's chats and is signed in again afterwards; a refusal ends no session", async () => {
    await renderScreen('EmpManagerPage');
    const sessions = watchChatSessions();
    next(getNameTokenByStaffId, { code: 140010 });
    await press('聊天记录：林小满');
    await screen.findByText('获取聊天记录失败');
    // Without the way back in, the owner would stay out.
    next(getIMToken, 'lost');
    await press('聊天记录：林小满');
    await waitFor(() => expect(ToastBox.toast?.text).toBe('获取聊天记录失败'));
    expect(sessions).toEqual([]);
    await press('聊天记录：林小满');
    await waitFor(() => expect(shownScreen()?.name).toBe('ConversationListView'));
    await act(async () => (shownScreen()?.params as { goBackFun?: () => Promise<void> } | undefined)?.goBackFun?.());
    expect(sessions).toEqual(['out', 'velquor_2', 'out', 'velquor_1']);
  });

  test("a member's chats that come late sign nobody in, and a logout closes them for good", async () => {
    await renderScreen('EmpManagerPage');
    const sessions = watchChatSessions();
    await leaveBeforeAnswer(getNameTokenByStaffId, '聊天记录：林小满', 'RoleManage');
    expect(sessions).toEqual([]);

    await act(() => goBack());
    await press('聊天记录：林小满');
    await waitFor(() => expect(shownScreen()?.name).toBe('ConversationListView'));
    await act(() => endSession('settings'));
    expect(sessions).toEqual(['out', 'velquor_2', 'out']);
  });

  test.each([
    ['an administrator', 'admin', '白露', ['编辑：林小满']],
    ['staff', 'staff', '何家乐', []],
  ] as const)('offers %s no chats, and on the own row no removal', async (_, as, other, own) => {
    await renderScreen('EmpManagerPage', undefined, { as });
    await screen.findByLabelText(`删除：${other}`);
    expect(screen.queryByLabelText(/^聊天记录/)).toBeNull();
    expect(screen.queryAllByLabelText(/：林小满$/).map((button) => button.props.accessibilityLabel)).toEqual(own);
  });
});

describe('roles', () => {
  test('a new one has the ticked rights and those that every role has', async () => {
    await renderScreen('EmpAddRole');
    await press('保存');
    await screen.findByText('角色名称不可为空');
    await type('请输入角色名称', '一二三四五六七八九十百');
    await press('其他（2/2）');
    await screen.findByText('其他权限不能取消');
    await press('仓库（0/3）');
    await press('全部展开');
    await press('商品移库');
    await press('保存');
    await screen.findByText('保存成功');
    const role = { role_name: '一二三四五六七八九十', permission_ids: [601, 602, 301, 303] };
    expect(currentWorld().roles.at(-1)).toMatchObject(role);
  });

  test('a right that was taken away meanwhile does not come back with a new name', async () => {
    await renderScreen('RoleManage');
    await screen.findByText('仓管');
    const role = currentWorld().roles.find(({ id }) => id === 3);
    Object.assign(role ?? {}, { permission_ids: [201, 601, 602] });
    await press('仓管');
    await type('请输入角色名称', '二');
    await press('保存');
    await screen.findByText('仓管二');
    expect(role?.permission_ids).toEqual([201, 601, 602]);
    await delRole({ id: 3 });
    resetTapClock();
    await press('仓管二');
    await screen.findByText('角色不存在或已删除');
    await waitFor(() => expect(screen.queryByText('仓管二')).toBeNull());
  });

  test('a shop begins with the usual ones; a deleted one leaves the list', async () => {
    await renderScreen('RoleManage', undefined, { as: 'dealer' });
    await press('一键新增默认角色');
    await screen.findByText('仓管');
    resetTapClock();
    await press('仓管');
    await press('删除');
    await screen.findByText(/^当前角色已关联0个员工/);
    await press('确定');
    await screen.findByText('删除成功');
    await waitFor(() => expect(screen.getAllByText('人数：0人')).toHaveLength(2));
  });
});

const count = () => ({
  staff: currentWorld().staff.length,
  named: currentWorld().staff.filter((one) => one.staff_name === '苏禾' && one.staff_phone === '13900000001').length,
});

testSending([
  {
    name: 'adding a member',
    open: fillNewMember,
    taps: ['保存'],
    endpoint: addStaff,
    count,
    change: { staff: 1, named: 1 },
    done: () => shownScreen()?.name !== 'EmpAddPage',
    edit: () => type('请输入员工姓名', '子'),
  },
  {
    name: 'deleting a member',
    open: () => renderScreen('EmpManagerPage'),
    taps: ['删除：罗一帆', '确认'],
    isHarmless: true,
    endpoint: deleteEmp,
    count,
    change: { staff: -1 },
    done: '删除成功',
  },
]);
