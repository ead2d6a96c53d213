/*
 * Signs users in by SMS code, by one-click token or by choosing an identity, and answers the calls
 * around a login. Each of these ways ends in a new session whose token goes back to the client.
 * The codes live in a map of this module, keyed by region, phone and purpose, while users, staff
 * and shops stand in the world. A login by code checks the code before it looks up or registers a
 * user. It opens a session on the user's own account; choosing a shop afterwards replaces that
 * session by one for the shop.
 */
import {
  getCountryList,
  getIMToken,
  getSms,
  getUserIMInfo,
  handleLogin,
  type LoginResult,
  type NotRegistered,
  pushRIDLogout,
  type RegisterParams,
  reportUserOffline,
  reportUserOnline,
  requestAutoLogin,
  selectIdentityLogin,
  uploadPushRID,
} from '@/core/api';
import { randomText } from '@/core/request/signature';
import { answer, Refusal } from './answer';
import { chatNameOf, hostNameOf } from './chat/records';
import { newUsers } from './home/records';
import { nextId } from './records';
import { endSession, openSession } from './sessions';
import { openShop } from './shops';
import { permissionsOf, type World } from './world';

type User = World['users'][number];

/** Accounts that tests and pictures of screens sign in by name, each in one of the shops it works for. */
const samples = {
  owner: { id: 1 },
  staff: { id: 2, shop: 101 },
  admin: { id: 2, shop: 102 },
  trainee: { id: 4, shop: 101 },
  buyer: { id: 3 },
  student: { id: 5 },
  franchisee: { id: 7 },
  dealer: { id: 8 },
  peer: { id: 6 },
  liteSeller: { id: 12 },
  newcomer: { id: 13 },
  desk: { id: 16 },
  special: { id: 9 },
  foreigner: { id: 10 },
} satisfies Record<string, { id: number; shop?: number }>;
export type SampleAccount = keyof typeof samples;

/**
 * The region taken when a request names none; it also selects the stricter phone pattern in
 * isPhone.
 */
const home = '86';

// SMS codes

const lifetime = 5 * 60_000;
const allowedTries = 5;
/**
 * Holds one entry per number, outside the world, so it is shared by whatever worlds this module
 * serves.
 */
const codes = new Map<string, { code: string; time: number; tries: number }>();
/** A code for another `purpose` is passed on to somebody else, so it must never log in. */
export const numberOf = (phone: string, region = home, purpose = '') => `+${region} ${phone} ${purpose}`.trim();

/**
 * Does nothing until onSms sets a receiver. There is one receiver at a time, and a later one
 * replaces it.
 */
let showSms: (number: string, code: string) => void = () => undefined;

/** Where the codes are shown, in the place of the SMS. */
export function onSms(show: typeof showSms) {
  showSms = show;
}

/**
 * Uses up no try and does not look at the age, so an expired code is still returned until it is
 * spent or replaced.
 */
export const lastSmsCode = (...number: Parameters<typeof numberOf>) => codes.get(numberOf(...number))?.code ?? '';

/**
 * At home a number has 11 digits and begins with 1; elsewhere 6 to 15 digits pass.
 */
export const isPhone = (phone: string, region = home) => (region === home ? /^1\d{10}$/ : /^\d{6,15}$/).test(phone);

export function sendCode(number: string) {
  const code = randomText(6, '0123456789');
  // Overwrites the entry, so an earlier code for the same number stops working and the tries start
  // again at 0.
  codes.set(number, { code, time: Date.now(), tries: 0 });
  showSms(number, code);
}

/** A code that moves money works once. */
export function spendCode(number: string, typed: string) {
  // Throws on a wrong code before the delete, so a mistyped code keeps its entry and the failed
  // try is counted.
  checkCode(number, typed);
  codes.delete(number);
}

/**
 * Returns silently or throws. A right code stays in the map, because a newcomer's login needs the
 * same code twice: once to learn that the number is unknown, once more with register_params.
 */
export function checkCode(number: string, typed: string) {
  const sent = codes.get(number);
  // A wrong code raises tries by one. After the fifth, tries is 5, and the sixth call gets 40011
  // even with the right code, until a new one is sent.
  if (!sent || Date.now() - sent.time > lifetime || sent.tries >= allowedTries) {
    throw new Refusal(40011, '验证码已失效，请重新获取');
  }
  if (sent.code === typed) return;
  sent.tries += 1;
  throw new Refusal(40012, '验证码错误，请重新输入');
}

answer(
  getSms,
  ({ phone, region = home, is_register }, { world }) => {
    if (!isPhone(phone, region)) throw new Refusal(40010, '手机号格式不正确');
    // Tested before sending, so a registration on a known number ends here without a code.
    if (is_register && findUser(world, phone, region)) throw new Refusal(21003, '该手机号已注册，请返回登录');
    sendCode(numberOf(phone, region));
  },
  { open: true },
);

// Logins

export const findUser = (world: World, phone: string, region = home) =>
  world.users.find((user) => user.phone === phone && user.region === region);

/** The user's own account, also one without a shop, then the shops they work for; without a job there is no choice. */
function shopsOf(world: World, user: User) {
  const jobs = world.staff.filter((one) => one.staff_user_id === user.id && !one.is_default && one.is_enable);
  if (jobs.length === 0) return [];
  // Identity type 1 is the user's own account, 2 a job. Where no shop has the id, as for a user
  // without one, the user's own nickname and avatar stand in.
  const entry = (id: number, identity_type: number, staff_name = '') => {
    const shop = world.shops.find((one) => one.id === id);
    return {
      id,
      name: shop?.shop_name ?? user.nickname ?? '',
      avatar: shop?.new_avatar ?? user.avatar ?? '',
      identity_type,
      staff_name,
    };
  };
  return [entry(user.shop_id ?? 0, 1), ...jobs.map((job) => entry(job.boss_shop_id, 2, job.staff_name))];
}

function welcome(world: World, account: User, sample?: { shop?: number }): LoginResult {
  // Takes region, certifications and area out of the user that is sent back; shopsOf still gets
  // the full account.
  const { region: _, certifications: __, area: ___, ...user } = account;
  // The session starts with the user's own shop, or 0, and no staff record; a job takes effect
  // through selectIdentityLogin. For a sample with a shop, the list is cut down to that shop.
  return {
    is_register: 1,
    access_token: openSession({
      userId: user.id,
      // Several pictures of screens may be taken at once: samples don't end each other's sessions.
      device: sample && 'sample',
      staff: null,
      shopId: user.shop_id ?? 0,
    }).token,
    ident_look: 1,
    dezuv_token: `course-${user.id}`,
    user,
    staff: null,
    shop_list: shopsOf(world, account).filter(({ id }) => !sample?.shop || id === sample.shop),
    nickname: user.nickname,
    avatar: user.avatar,
  };
}

/**
 * Adds a user without checking whether the number is taken, so the caller must do that first.
 * Identity 2 also opens a shop with the given address and categories; others skip this step.
 */
export function register(world: World, region: string, given: RegisterParams): User {
  const id = nextId(world.users);
  const { phone, username: nickname, avatar = '', province = '', city = '', area = '' } = given;
  const user: User = {
    id,
    phone,
    region,
    nickname,
    avatar,
    province,
    city,
    area,
    label: '',
    jpush: `velquor_${id}`,
    shop_id: 0,
    introduction: '',
    certifications: {},
  };
  world.users.push(user);
  newUsers(world).add(id);
  if (given.identity === 2) {
    const { address = '', category: category_ids = [] } = given;
    openShop(world, user, { address, category_ids });
  }
  return user;
}

answer(
  handleLogin,
  ({ phone, captcha, region = home, register_params }, { world }): LoginResult | NotRegistered => {
    checkCode(numberOf(phone, region), captcha);
    const user = findUser(world, phone, region);
    // An unknown number is no error here: is_register 0 tells the client to ask for the
    // registration details and call again.
    if (!register_params) return user ? welcome(world, user) : { is_register: 0, phone };
    if (user) throw new Refusal(40013, '该手机号已注册，请返回登录');
    // The phone is spread last, so the number whose code was checked wins over one inside
    // register_params.
    return welcome(world, register(world, region, { ...register_params, phone }));
  },
  { open: true },
);

/** A token of the one-click service: it names a sample account, or the phone number that it was asked on. */
answer(
  requestAutoLogin,
  ({ token }, { world }) => {
    // A token that does not match gives an empty name and is refused. 'one-click-owner' gives
    // owner, which is the sample with user id 1.
    const [, name = ''] = /^one-click-(\w+)$/.exec(token) ?? [];
    if (!name) throw new Refusal(40014, '一键登录失败，请使用验证码登录');
    const sample: { id: number; shop?: number } | undefined = samples[name as SampleAccount];
    // A name that is no sample is taken as a phone number in the home region.
    const user = sample ? world.users.find(({ id }) => id === sample.id) : findUser(world, name);
    return user ? welcome(world, user, sample) : { is_register: 0, phone: name };
  },
  { open: true },
);

answer(selectIdentityLogin, ({ shop_id }, { world, session }) => {
  const { userId, device } = session;
  // A user without a shop counts as shop 0, so choosing 0 leads back to their own account.
  const isOwn = world.users.some((user) => user.id === userId && (user.shop_id ?? 0) === shop_id);
  const job = world.staff.find((one) => one.staff_user_id === userId && one.boss_shop_id === shop_id && one.is_enable);
  if (!isOwn && !job) throw new Refusal(40015, '您已不是该店铺的员工');
  // The user's own shop goes before a job there: staff is then null and the permission list empty.
  const staff = isOwn || !job ? null : job;
  const staff_permission = staff ? permissionsOf(staff, world) : [];
  // Reached after the refusal above, so a refused choice leaves the old session open. The device
  // is passed on, which keeps a sample login marked as a sample.
  endSession(session.token);
  return { access_token: openSession({ userId, device, staff, shopId: shop_id }).token, staff, staff_permission };
});

// Around a login

answer(getCountryList, (_, { world }) => world.countries, { open: true });
answer(reportUserOnline, () => null);
answer(reportUserOffline, (_, { session }) => {
  endSession(session.token);
});
answer(uploadPushRID, () => null);
answer(pushRIDLogout, () => null);
answer(getIMToken, (_, { world, session }) => ({
  username: chatNameOf(session.userId),
  access_token: `chat-${session.userId}`,
  shop_name: world.shops.find(({ id }) => id === session.shopId)?.shop_name ?? '',
}));
answer(getUserIMInfo, ({ user_id }, { world, session }) => {
  const user = world.users.find(({ id }) => id === user_id);
  if (!user) throw new Refusal(40016, '该用户暂不支持聊天');
  // The test for 0 is needed because a user without a shop and a session without one both hold 0
  // and would otherwise match.
  const isColleague = user.shop_id !== 0 && user.shop_id === session.shopId;
  return { username: isColleague ? chatNameOf(user.id) : hostNameOf(world, user.id) };
});
