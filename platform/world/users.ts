/*
 * Holds the sample accounts and gives them out in two forms. `makeUsers` fills the rows up to full
 * user records, new on each call, for a world to change as it likes. `sampleAccounts` is computed
 * once on loading and lists only the accounts that have a note. Both read the same rows, so an
 * account is added in one place.
 */
import type { Certifications, UserMsg } from '@/core/account/session';
import { pictureUrl } from '../pictures';

export interface User extends UserMsg {
  /** Calling code of the phone. */
  region: string;
  /** The district, beside `province` and `city`. */
  area?: string;
  certifications: Certifications;
}

/**
 * The omitted fields are either derived in `makeUsers` or declared again here in a looser form.
 */
interface Row extends Omit<User, 'region' | 'avatar' | 'certifications' | 'jpush'> {
  nickname: string;
  /**
   * Left out for a phone with code 86. `makeUsers` fills that in, but `sampleAccounts` reads the
   * row as it stands, so `region` is undefined there unless the row gives one.
   */
  region?: string;
  /**
   * Path of the avatar without its ending: "man/1" becomes `man/1.jpg`.
   */
  picture: string;
  /**
   * Left out for an account without any; the user then gets an empty object.
   */
  certifications?: Certifications;
  /** Names the account in the start text. */
  note?: string;
}

/**
 * Several rows share this object, which is why `makeUsers` clones it for each user.
 */
const merchant: Certifications = { is_real_people: 1, is_merchant: 1, peerCertification: { status: 1 } };
/**
 * Can be merged with `merchant`, as user 7 does: the only key they share, `is_real_people`, has
 * the same value in both, so nothing is lost.
 */
const student: Certifications = { is_real_people: 1, is_student: 1, studentCertification: { status: 1 } };

/**
 * Staff, shops and purses refer to these ids. They need not be consecutive, as 16 follows 13,
 * because users are found by id and not by place. A `shop_id` has to match the shop whose
 * `user_id` names this account; without a shop it is left out and becomes 0.
 */
const rows: Row[] = [
  {
    id: 1,
    phone: '13800000001',
    nickname: '沈知远',
    picture: 'man/1',
    shop_id: 101,
    province: '浙江省',
    city: '杭州市',
    area: '上城区',
    introduction: '做中古包十二年，只收自己看得懂的',
    certifications: merchant,
    note: '店主，云栖中古',
  },
  {
    id: 2,
    phone: '13800000002',
    nickname: '林小满',
    picture: 'woman/6',
    province: '浙江省',
    city: '杭州市',
    note: '员工，云栖中古；拾光名品的管理员',
  },
  {
    id: 3,
    phone: '13800000003',
    nickname: '周予安',
    picture: 'woman/3',
    province: '江苏省',
    city: '南京市',
    note: '买家，没有店铺',
  },
  {
    id: 4,
    phone: '13800000004',
    nickname: '何家乐',
    picture: 'man/4',
    province: '浙江省',
    city: '杭州市',
    note: '实习员工，看不到成本价',
  },
  {
    id: 5,
    phone: '13800000005',
    nickname: '陆思齐',
    picture: 'man/6',
    province: '四川省',
    city: '成都市',
    certifications: student,
    note: '商学院学员',
  },
  {
    id: 6,
    phone: '13800000006',
    nickname: '陈曼',
    picture: 'woman/1',
    shop_id: 102,
    province: '上海市',
    city: '上海市',
    area: '静安区',
    introduction: '腕表与珠宝，支持到店验货',
    certifications: merchant,
    note: '店主，拾光名品',
  },
  {
    id: 7,
    phone: '13800000007',
    nickname: '蒋川',
    picture: 'man/2',
    shop_id: 103,
    label: '加盟商',
    province: '四川省',
    city: '成都市',
    area: '锦江区',
    introduction: '加盟店，箱包鞋履每周上新',
    certifications: { ...merchant, ...student },
    note: '加盟店店主，南巷奢品',
  },
  {
    id: 8,
    phone: '13800000008',
    nickname: '黎晚棠',
    picture: 'woman/8',
    shop_id: 104,
    province: '广东省',
    city: '广州市',
    area: '天河区',
    introduction: '小而美的二奢工作室，线上同步发货',
    certifications: merchant,
    note: '已认证的同行，半糖二奢店主',
  },
  {
    id: 9,
    phone: '13800000009',
    nickname: '顾明哲',
    picture: 'man/8',
    label: '内部',
    province: '北京市',
    city: '北京市',
    note: '连锁专用账号，第二个标签页不同',
  },
  { id: 10, phone: '80000010', region: '65', nickname: 'Grace Tan', picture: 'woman/2', note: '海外手机号' },
  { id: 11, phone: '13800000011', nickname: '许清和', picture: 'woman/5', province: '浙江省', city: '杭州市' },
  {
    id: 12,
    phone: '13800000012',
    nickname: '叶青禾',
    picture: 'woman/4',
    shop_id: 105,
    province: '福建省',
    city: '厦门市',
    area: '思明区',
    introduction: '一个人的小店，件件亲手挑',
    certifications: merchant,
    note: '小卖家，用简易库存，没有工作台',
  },
  {
    id: 13,
    phone: '13800000013',
    nickname: '夏初',
    picture: 'woman/7',
    shop_id: 106,
    note: '新人，未认证、未开户，每道门槛都会拦下',
  },
  {
    id: 16,
    phone: '13800000016',
    nickname: '韩立秋',
    picture: 'man/3',
    shop_id: 107,
    label: '内部',
    province: '北京市',
    city: '北京市',
    area: '朝阳区',
    introduction: '接收各门店的寄卖商品，统一陈列销售',
    certifications: merchant,
    note: '连锁寄卖中心的收货台',
  },
];

/**
 * `picture` and `note` are taken out here and do not reach the user. The three empty values stand
 * before `...user` so that a row can replace them; the fields after it are always set here. User
 * 10 keeps its region 65 and gets `shop_id` 0, while `province` and `city` stay absent, as they
 * have no default. The clone is deep because the certifications hold nested objects: with a
 * shallow copy, a new `status` for one merchant would show up in the others and in later worlds.
 */
export const makeUsers = (): User[] =>
  rows.map(({ picture, note, region = '86', certifications = {}, ...user }) => ({
    label: '',
    shop_id: 0,
    introduction: '',
    ...user,
    region,
    jpush: `velquor_${user.id}`,
    avatar: pictureUrl(`${picture}.jpg`),
    certifications: structuredClone(certifications),
  }));

/** Who can sign in to look around; every SMS code stands in the terminal. */
export const sampleAccounts = rows.flatMap(({ phone, region, nickname, note }) =>
  note ? [{ phone, region, name: nickname, note }] : [],
);
