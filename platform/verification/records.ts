import { reviewStatus, studentStatus } from '@/features/verification/codes';
import type {
  CourseGroup,
  CourseRelation,
  StudentIdentifyRecord,
  WxIdentifyRecord,
} from '@/features/verification/types';
import { daysAgo } from '../clock';
import { waitingGifts } from '../home/records';
import { pictureUrl } from '../pictures';
import { records } from '../records';
import { userOf } from '../standing';
import type { World } from '../world';

/** What the reviewer refuses: an identity number, WeChat account or student number with this end, and one peer, once. */
export const refusedSamples = { ending: '0000', peerPhone: '13800000003' };

export const isRefused = (text = '') => text.endsWith(refusedSamples.ending);

/** The identity cards shown since the start, by user. */
export const identities = records(() => new Map<number, { real_name: string; id_card: string }>());

/** What stands on a user's identity card. */
export const identityOf = (world: World, userId: number) =>
  identities(world).get(userId) ?? {
    real_name: userOf(world, userId).nickname ?? '',
    id_card: `33010219900307${String(userId).padStart(4, '0')}`,
  };

export const checkCodeOf = (userId: number) => `TH${String(482_600 + userId * 37)}`;

/** How each user applied as a peer; the state of the review stands in the user's `certifications`. */
export const peerApplications = records(
  (world) =>
    new Map<number, { type: number; remark?: string }>(
      world.users.flatMap(({ id, certifications }) => (certifications.peerCertification ? [[id, { type: 2 }]] : [])),
    ),
);

export const wechatApplications = records(
  (world) =>
    new Map<number, WxIdentifyRecord & { isShown: boolean }>(
      world.users
        .filter(({ certifications }) => certifications.is_merchant)
        .map(({ id }) => [
          id,
          { status: 1, wechat_account: `velquor_${id}`, code: '', code_expiration: daysAgo(90), isShown: true },
        ]),
    ),
);

/** Applications by the older student form, by user. */
export const certificateApplications = records(() => {
  const student_img = pictureUrl('credit/diploma.png');
  return new Map<number, StudentIdentifyRecord>([
    [5, { status: 1, student_img }],
    [7, { status: 1, student_img }],
    [8, { status: 2, student_img, desc: '证书照片不清晰，请重新拍摄后提交' }],
  ]);
});

export const courseGroups = [
  {
    name: '鉴定课程',
    son_list: [
      { id: 1, name: '箱包鉴定班' },
      { id: 2, name: '腕表鉴定班' },
      { id: 3, name: '珠宝鉴定班' },
    ],
  },
  {
    name: '经营课程',
    son_list: [
      { id: 11, name: '精品店长班' },
      { id: 12, name: '皮具护理班' },
      { id: 20, name: '学员进阶班' },
    ],
  },
] satisfies CourseGroup[];

/** Every course has had four runs, and two are going on. */
export const courseRuns = records(() =>
  courseGroups
    .flatMap(({ son_list }) => son_list)
    .flatMap(({ id }) =>
      [36, 35, 34, 33, 32, 31].map((number) => ({
        id: id * 100 + number,
        course_type: id,
        period: `第${number}期`,
        end_at: daysAgo((34.5 - number) * 60).slice(0, 10),
        isOver: number < 35,
      })),
    ),
);

export interface Enrolment extends Omit<CourseRelation, 'users_course'> {
  user_id: number;
  run_id: number;
}

export const enrolments = records((): Enrolment[] => {
  const graduated = { stu_status: 5, student_graduate_img: pictureUrl('credit/diploma.png') };
  const student_img = pictureUrl('credit/badge.png');
  return [
    { id: 1, user_id: 5, run_id: 132, student_number: 'PL2032018', ...graduated },
    { id: 2, user_id: 5, run_id: 236, stu_status: 3, student_img },
    {
      id: 3,
      user_id: 5,
      run_id: 1135,
      stu_status: 7,
      student_img,
      users_audit_student_log_only: { desc: '胸牌上的期数与所选期数不一致，请核对后重新提交' },
    },
    { id: 4, user_id: 7, run_id: 131, student_number: 'PL2031006', ...graduated },
    { id: 5, user_id: 7, run_id: 1133, student_number: 'PL2033021', ...graduated },
  ];
});

/** Makes the user a student or a peer; the first time, a gift waits on the home tab. */
export function passAs(world: World, user_id: number, kind: 'student' | 'merchant') {
  const { certifications } = userOf(world, user_id);
  if (!certifications[`is_${kind}`]) waitingGifts(world).push({ user_id, kind });
  certifications[`is_${kind}`] = 1;
  certifications[kind === 'student' ? 'studentCertification' : 'peerCertification'] = { status: reviewStatus.passed };
  if (kind === 'merchant' && !peerApplications(world).has(user_id)) peerApplications(world).set(user_id, { type: 2 });
}

/** The user whom a search for a WeChat account finds. */
export const userIdOfWechat = (world: World, account: string) =>
  [...wechatApplications(world)].find(
    ([, { status, isShown, wechat_account }]) =>
      status === reviewStatus.passed && isShown && wechat_account === account,
  )?.[0];

/** What a user's credit card says. */
export function creditOf(world: World, userId: number, askerId: number) {
  const { id, nickname, avatar, introduction, province, shop_id } = userOf(world, userId);
  const wechat = wechatApplications(world).get(id);
  const isWechatShown = wechat?.status === reviewStatus.passed && (wechat.isShown || id === askerId);
  const traded = new Set(world.goods.flatMap((goods) => (goods.shop_id === shop_id ? goods.category_id : [])));
  return {
    id,
    nickname,
    avatar,
    introduction,
    province,
    wechat_account: isWechatShown ? wechat.wechat_account : '',
    category: world.categories.filter((one) => traded.has(one.id)).map(({ name }) => ({ name })),
    studentCertImage: enrolments(world)
      .filter(({ user_id, stu_status }) => user_id === id && stu_status === studentStatus.graduated)
      .map(({ student_graduate_img }) => ({ student_img: student_graduate_img })),
  };
}
