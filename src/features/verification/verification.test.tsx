/*
 * Plays the verification screens against a simulated server. Most tests render a screen as a
 * certain user, tap what is visible and check what appears; several also look into the server's
 * records to see what was stored. `next` sets the coming answers of one endpoint, and `passTime`
 * lets a pending review come to its end. The last test mounts the permission checks by themselves
 * and calls them through their ref.
 */
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { waitingGifts } from '@platform/home/records';
import { currentWorld } from '@platform/server';
import { userOf } from '@platform/standing';
import { enrolments } from '@platform/verification/records';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg, inviteCertification, mineInfoAction } from '@/core/api';
import { registerScreens } from '@/core/navigation/registry';
import { resetTapClock } from '@/core/tap';
import { getAccountInfo } from '@/features/merchant/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { screens } from '@/shell/routes';
import { getIdentifyBasicUser, getTrustList, studentIdentifyV2, tradeIdentify, wxIdentifySelect } from './api';
import { wallLink } from './credit/honourShare';
import { trustPath } from './credit/rules';
import { hubStates } from './hub';
import { type PermissionChecks, PermissionDialog } from './shared/PermissionDialog';

/**
 * Resetting the clock first keeps a tap from depending on how soon it follows the one before.
 */
const tap = async (name: string | RegExp) => {
  resetTapClock();
  await press(name);
};
/**
 * Takes the first match, since a text may stand on the screen more than once, and waits for it to
 * appear.
 */
const sees = async (text: string | RegExp) => expect((await screen.findAllByText(text))[0]).toBeOnTheScreen();
const opens = (name: string) => waitFor(() => expect(shownScreen()?.name).toBe(name));
/**
 * The server knows this user as number 13, which the tests below look up.
 */
const newcomer = { as: 'newcomer' } as const;

describe('the hub', () => {
  // Builds a user with a real name and one course, so the rows differ just in the course status.
  const course = (stu_status: number) => ({ is_real_people: 1, courseRelation: [{ id: 1, stu_status }] });
  // Only the named keys are compared. In the fourth row key 7 expects 5 for a merchant although
  // the application has status 2; the last row, with the status 9 and no WeChat record, expects -1
  // for both keys.
  test.each([
    [{ is_real_people: 0 }, {}, { 3: 2, 2: 1, 7: 2, 1: 20, 5: 1 }],
    [course(3), {}, { 3: 5, 2: 13, 1: 2, 5: 2 }],
    [course(1), {}, { 2: 11, 1: 20 }],
    [{ is_merchant: 1, peerCertification: { status: 2 } }, { status: 0 }, { 7: 5, 1: 6 }],
    [{ peerCertification: { status: 9 } }, undefined, { 7: -1, 1: -1 }],
  ])('%j with the WeChat record %j', (user, wechat, states) => expect(hubStates(user, wechat)).toMatchObject(states));

  // The newcomer is stopped by a step that has to come first, the staff member by the kind of
  // account, with the text from `mayVerify`.
  test.each([
    ['newcomer', '学员认证', '请先实名认证'],
    ['newcomer', '微信认证', '请先学员认证或同行认证！'],
    ['newcomer', '加盟商入驻', '请先完成学员或同行认证！'],
    ['newcomer', '申请入驻', '请先完成实名认证！'],
    ['staff', '同行认证', '当前用户为员工账号，无法认证身份信息，请使用主账号操作'],
  ] as const)('%s is stopped at %s', async (as, row, told) => {
    await renderScreen('CreditIdentifyListPage', undefined, { as });
    await tap(row);
    await sees(told);
  });

  test('who has no account for online trade yet is led to it', async () => {
    // A good reply without data means that there is no account yet; it is not an error.
    next(getAccountInfo, { code: 0, data: null });
    await renderScreen('CreditIdentifyListPage');
    await tap('去开通');
    await waitFor(() => expect(shownScreen()?.name).toBe('SettleIn'));
  });

  test('a peer who passed by phone, and so without a code, sees the success', async () => {
    await renderScreen('CreditIdentifyListPage', undefined, newcomer);
    await tap('同行认证');
    // No way is tapped before, so this sends the preset way 1, which ends on the page with the
    // phone number.
    await tap('我已满足条件，提交申请');
    await sees('微信号手机号：13800000013');
    passTime();
    await tap('关闭');
    await sees('已认证');
    await tap('同行认证');
    await sees('认证成功');
  });

  test('a peer by invitation sees the success, whatever became of an earlier application', async () => {
    // Two equal answers, because the hub and the status page each ask once. They combine a
    // merchant with a failed application, the case that `stateOf` decides for the merchant.
    next(
      getIdentifyBasicUser,
      ...Array(2).fill({
        code: 0,
        data: { is_real_people: 1, is_merchant: 1, peerCertification: { status: 2, type: 1, remark: '朋友圈未开放' } },
      }),
    );
    await renderScreen('CreditIdentifyListPage', undefined, newcomer);
    await tap('同行认证');
    await sees('认证成功');
  });

  test('a peer is refused, applies again and passes, although the WeChat query fails', async () => {
    // The hub has to show the peer application even though its other query fails.
    next(wxIdentifySelect, 'unreachable');
    await renderScreen('CreditIdentifyListPage', undefined, { as: 'buyer' });
    await tap('同行认证');
    await tap('我已满足条件，提交申请');
    await sees('微信号手机号：13800000003');
    passTime();
    await tap('关闭');
    await sees('未通过');
    await tap('同行认证');
    await sees(/朋友圈未开放/);
    await tap('重新认证');
    // Way 2 this time, so the next page shows a code and no phone number.
    await tap('否');
    await tap('我已满足条件，提交申请');
    await sees(/^TH\d+$/);
    passTime();
    await tap('关闭');
    await sees('已认证');
    // The stored summary must follow as well, since `isNotIdent` reads its answer from there.
    expect(await SessionStore.getIdentifyStatus()).toMatchObject({ busStatue: 2, showIdentifyChoiceDialog: false });
    expect(waitingGifts(currentWorld())).toContainEqual({ user_id: 3, kind: 'merchant' });
  });
});

describe('the real name', () => {
  // Each failing row has one cause: in the second the face passes but the number does not, in the
  // third the number is the good one and the face fails.
  test.each([
    ['android', '330102199003071234', '识别通过', '实名认证成功'],
    ['ios', '330102199003070000', '识别通过', '实名认证失败'],
    ['ios', '330102199003071234', '识别失败', '认证失败，请检查姓名和身份证号码是否正确!'],
  ] as const)('on %s, %s and %s end in %s', async (system, number, face, told) => {
    playSystem(system);
    await renderScreen('NameIdentifyPage', undefined, newcomer);
    await type('请输入姓名', '夏初');
    await type('请输入身份证号', number);
    await tap('下一步');
    await tap(face);
    await sees(told);
    // The flag on the server must agree with the message, so a failure may not leave the user
    // certified.
    expect(Boolean(userOf(currentWorld(), 13).certifications.is_real_people)).toBe(told === '实名认证成功');
  });

  test('a result that could not be loaded is no failure', async () => {
    // Just the first request fails; the reload gets the regular answer and shows the success.
    next(getIdentifyBasicUser, 'unreachable');
    await renderScreen('NameIdentifyStatuePage');
    await tap('重新加载');
    await sees('实名认证成功');
  });
});

// An empty answer has to be told apart from a passed one.
test.each(['StudentIdentifyStatuePage', 'FranchiseeIdentifyStatuePage'] as const)(
  '%s without a record is no pass',
  async (name) => {
    await renderScreen(name);
    await sees('暂无认证记录');
  },
);

test('a WeChat account gets its passcode, which counts down', async () => {
  await renderScreen('WxIdentityPage', undefined, { as: 'student' });
  await tap('提交审核');
  await sees('请输入微信号！');
  await type(/请使用微信号/, 'siqi_lu');
  await tap('提交审核');
  // The pattern leaves the time open because it keeps running.
  await sees(/^剩余.+秒$/);
});

describe('a student', () => {
  test('adds a finished course, and is not led back to the outdated list', async () => {
    playPhotos([{}, {}]);
    await renderScreen('CreditIdentifyListPage', undefined, { as: 'student' });
    await tap('学员认证');
    await tap('我还有一门课程');
    await sees('多课程申报');
    // The stage is chosen first because choosing it clears the category and the run.
    await tap('已毕业');
    // Sent too early on purpose, to see the check for the category; the second early attempt below
    // meets the one for the student number.
    await tap('提交审核');
    await sees('请选择课程类目！');
    await tap(/^课程类目/);
    // Confirms without turning the wheel, which takes the first category of the first group.
    await tap(/^确[定认]$/);
    await tap(/^课程期数/);
    await tap('第34期');
    await tap('完成');
    await tap('提交审核');
    await sees('请输入您的学号！');
    await tap('请填写结业证书上的学号');
    await type('请输入', 'PL34');
    await tap('完成');
    await tap('上传证书');
    await tap('相册');
    // Waits until the picture is in the form; otherwise the check for pictures could stop the
    // application.
    await screen.findByLabelText('删除图片');
    await tap('提交审核');
    await sees('申请成功');
    passTime();
    // The pattern allows no comma, so exactly one picture may have been sent.
    expect(enrolments(currentWorld()).at(-1)).toMatchObject({
      run_id: 134,
      stu_status: 5,
      student_number: 'PL34',
      student_graduate_img: expect.stringMatching(/^http[^,]+$/),
    });
    await tap('关闭');
    // Closing must lead to the hub, not to the course list passed on the way, which lacks the new
    // course.
    await opens('CreditIdentifyListPage');
    await tap('学员认证');
    await sees('PL34');
  });
});

test('a new student who was refused reads why from the hub, and applies again with the same picture', async () => {
  // Two pictures in one string: the form shows the first, yet both must be sent back.
  const student_img = 'https://cdn/badge.png,https://cdn/more.png';
  // Set directly on the server, because the hub stops a student application without a real name.
  userOf(currentWorld(), 13).certifications.is_real_people = 1;
  enrolments(currentWorld()).push({
    id: 99,
    user_id: 13,
    run_id: 136,
    stu_status: 2,
    student_img,
    users_audit_student_log_only: { desc: '胸牌不清晰' },
  });
  await renderScreen('CreditIdentifyListPage', undefined, newcomer);
  await sees('新学员审核失败');
  await tap('学员认证');
  await sees('胸牌不清晰');
  await tap('重新认证');
  expect((await screen.findByLabelText('图片1')).props.source).toMatchObject([{ uri: 'https://cdn/badge.png' }]);
  await tap('提交审核');
  await sees('申请成功');
  // The id is still 99, so the refused entry itself was renewed, and its pictures are the same
  // string as before.
  expect(enrolments(currentWorld()).at(-1)).toMatchObject({ id: 99, stu_status: 1, student_img });
});

// Each entry names a screen to open, the taps that send, the endpoint, and a count of the records;
// `change` is the difference expected in that count.
testSending([
  {
    name: 'applying as a peer',
    open: () => renderScreen('TradeIdentityPage', undefined, newcomer),
    taps: ['我已满足条件，提交申请'],
    isHarmless: true,
    endpoint: tradeIdentify,
    // Turns the presence of an application into 0 or 1, so that it can be compared as a number.
    count: () => ({ applied: Number(Boolean(userOf(currentWorld(), 13).certifications.peerCertification)) }),
    change: { applied: 1 },
    // A function, because the end is recognised by the page and not by a text.
    done: () => shownScreen()?.name === 'TradeIdentifyStatuePage',
  },
  {
    name: 'applying again for a failed course',
    async open() {
      await renderScreen('StudentLessonListPage', undefined, { as: 'student' });
      await tap('重新认证');
    },
    taps: ['提交审核'],
    isHarmless: true,
    endpoint: studentIdentifyV2,
    // Counting both shows that applying again adds no course: the total changes by 0 while one
    // more is waiting.
    count: () => ({
      courses: enrolments(currentWorld()).length,
      waiting: enrolments(currentWorld()).filter(({ stu_status }) => stu_status === 6).length,
    }),
    change: { courses: 0, waiting: 1 },
    done: '申请成功',
  },
  {
    name: 'sending an invitation code',
    async open() {
      await renderScreen('invitePurchase', undefined, { as: 'student' });
      await type('请输入同行邀请码', 'VQ8801');
    },
    taps: ['提交认证'],
    isHarmless: true,
    endpoint: inviteCertification,
    // A missing flag counts as 0, so the change to 1 can be measured.
    count: () => ({ peers: userOf(currentWorld(), 5).certifications.is_merchant ?? 0 }),
    change: { peers: 1 },
    done: '认证成功！',
  },
]);

describe('credit', () => {
  test('an empty search or a record without id never shows the own trust list', async () => {
    await renderScreen('CreditSearch');
    const asked = watchRequests();
    await tap('查询');
    await sees('请输入微信号');
    await type('请输入对方的微信号', 'velquor_6');
    // A good reply that has no id, so there is nobody whose trust list could be asked for.
    next(getBaseMsg, { code: 0, data: { nickname: '某人' } });
    await tap('查询');
    await sees('未查询到该微信号的信用信息');
    // Neither the empty search nor the one without an id may have asked for a list.
    expect(asked(getTrustList)).toEqual([]);
    // The prepared answer is used up, so the same search now finds the user and shows the list.
    await tap('查询');
    await sees('腕表行家，到店验货很放心');
  });

  test('a trust from somebody without an id opens nothing', async () => {
    // The user in this entry has a name but no id, so the tap has no card to lead to.
    next(getTrustList, { code: 0, data: { data: [{ id: 1, user: { nickname: '某人' }, reason: '可靠' }] } });
    await renderScreen('CreditCard');
    await tap(/可靠/);
    expect(shownScreen()?.name).toBe('CreditCard');
  });

  test("another user's card has no tabs and no whole identity number", async () => {
    await renderScreen('CreditCard', { userId: 7, isSelf: false });
    await sees('老同学，账期一向准时');
    // Just the first three and the last four digits may be readable.
    await sees('330***********0007');
    // `queryByText` gives null where `getByText` would throw, so absence can be checked.
    expect(screen.queryByText(/给出的授信/)).toBeNull();
  });

  test('a card that names no WeChat account is not shared', async () => {
    await renderScreen('CreditCard', undefined, newcomer);
    await tap('求信誉');
    await sees('请先完成微信认证');
  });

  test('links', () => {
    // Unescaped, "&" would end the parameter and "#" the whole query.
    expect(trustPath('a&b#c')).toBe('/pages/home/trust?wechat_account=a%26b%23c');
    // The id is written as text in Base64: "1000" becomes "MTAwMA==".
    expect(wallLink(1000)).toMatch(/honorWall\?id=MTAwMA==$/);
  });

  test('a certificate of the wall is shared under its name', async () => {
    // Plays a phone with WeChat installed, whose share call succeeds.
    answerHost('WeChat', 'isWXAppInstalled', async () => true);
    answerHost('WeChat', 'shareWebpage', async () => undefined);
    await renderScreen('HonorWallPage');
    await tap('诚信商家');
    await sees('分享证书');
    await tap('分享证书');
    // This choice has to reach the host as scene 1, together with the certificate's name as the
    // title.
    await tap('朋友圈');
    await waitFor(() =>
      expect(hostCalls.find(({ method }) => method === 'shareWebpage')?.args[0]).toMatchObject({
        title: '诚信商家',
        scene: 1,
      }),
    );
  });
});

const gate = createRef<PermissionChecks>();
const Gated = () => <PermissionDialog ref={gate} />;

test('the single checks stop a newcomer with their prompts, and fail with their request', async () => {
  // The dialog needs a page around it, so it borrows the entry of an existing screen; the original
  // is kept here to be put back in `finally`.
  const host = screens.BusIdentifyStatuePage;
  screens.BusIdentifyStatuePage = { screen: Gated };
  registerScreens(screens);
  try {
    await renderScreen('BusIdentifyStatuePage', undefined, newcomer);
    for (const [check, button] of [
      ['isNotIdent', '关闭'],
      ['isNotAddress', '取消'],
      ['isNotBindAccount', '继续入库'],
    ] as const) {
      // `act` lets the state changes of the spinner and the prompt settle before the button is
      // tapped.
      await act(async () => expect(await gate.current?.[check]()).toBe(true));
      // Closes the prompt, so that the next check starts on a clear screen.
      await tap(button);
    }
    // An unreachable server makes the check reject, whereas a refused reply would open the prompt
    // and answer true.
    next(mineInfoAction, 'unreachable');
    await act(() => expect(gate.current?.isNotAddress()).rejects.toBeDefined());
    // The spinner must be gone after a failure too, which the `finally` in the dialog's own
    // `waitFor` sees to.
    expect(screen.queryByLabelText('加载中')).toBeNull();
  } finally {
    if (host) screens.BusIdentifyStatuePage = host;
  }
});
