import { pictureUrl } from '@platform/pictures';
import { userOf } from '@platform/standing';
import {
  certificateApplications,
  enrolments,
  peerApplications,
  wechatApplications,
} from '@platform/verification/records';
import type { Samples, Stage } from '@test/samples';
import { getIdentifyBasicUser } from './api';

/** Sets the stage for a screen without parameters. */
const after = (prepare: (stage: Stage) => unknown) => (stage: Stage) => {
  prepare(stage);
  return undefined;
};

const peer = (status: number) => ({
  as: 'newcomer' as const,
  params: after(({ world }) => {
    userOf(world, 13).certifications.peerCertification = { status };
    peerApplications(world).set(13, { type: 1, remark: '朋友圈未开放，无法核实近期的贸易信息' });
  }),
});

const wechat = (status: number) => ({
  params: after(({ world }) =>
    Object.assign(wechatApplications(world).get(1) ?? {}, { status, code: '730613', desc: '未搜索到该微信号' }),
  ),
});

const certificate = (status: number) => ({
  params: after(({ world }) =>
    certificateApplications(world).set(1, {
      status,
      student_img: pictureUrl('credit/diploma.png'),
      desc: '证书照片不清晰',
    }),
  ),
});

export const samples: Samples = {
  CreditIdentifyListPage: { merchant: {}, newcomer: peer(0), student: { as: 'student' } },
  NameIdentifyPage: { empty: { as: 'newcomer' } },
  NameIdentifyStatuePage: { passed: {}, failed: { as: 'newcomer' } },
  WxIdentityPage: { form: { as: 'student' }, review: wechat(0) },
  WxIdentifyStatuePage: { passed: {}, failed: wechat(2) },
  TradeIdentityPage: { phone: { as: 'newcomer' } },
  TradeIdentifyStatuePage: { review: peer(0), failed: peer(2), passed: {} },
  TradeWxIdentityPage: { code: { params: { code: 'TH482637' } } },
  invitePurchase: { newcomer: { as: 'newcomer' }, named: { as: 'student' } },
  StudentNewIdentityPage: {
    first: {},
    again: {
      as: 'student',
      params: async ({ ask }) => ({ data: (await ask(getIdentifyBasicUser, {})).courseRelation?.[0] }),
    },
  },
  StudentLessonListPage: {
    graduated: { as: 'student' },
    graduating: {
      as: 'student',
      params: after(({ world }) => Object.assign(enrolments(world)[0] ?? {}, { stu_status: 4 })),
    },
  },
  StudentApplyStatusPage: { sent: {}, refused: { params: { status: 1, phoneArray: ['13800000005', '13800000007'] } } },
  StudentKindSelectPage: {
    periods: { params: { type: 'courseNo', id: '133', obj: { type: 2, courseType: 1 } } },
    categories: { params: { type: 'courseType' }, hollow: true },
  },
  StudentIdentityPage: { refused: certificate(2), review: certificate(0), types: { tap: ['请选择'] } },
  StudentIdentifyStatuePage: { passed: certificate(1), refused: certificate(2) },
  FranchiseeIdentifyStatuePage: { refused: certificate(2) },
  BusIdentifyStatuePage: { waiting: {}, approved: { params: { statue: 1 } } },
  CreditCard: { own: {}, other: { params: { userId: 7, isSelf: false } } },
  CreditDetail: { peer: { params: { id: 6 } } },
  HonorWallPage: { wall: { as: 'franchisee' }, certificate: { as: 'franchisee', tap: ['诚信商家'] } },
};
