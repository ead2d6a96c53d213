/*
 * Answers the requests by which a user proves a real name, a WeChat account or standing as a peer,
 * and reports how far they have come. A face check is stored first and takes effect when its
 * result is asked for. WeChat and peer applications are put under review at once and decided later
 * by a callback given to `review`. The outcome is written to the same records that the profile
 * answer reads. Importing the credit module also registers its answers.
 */
import {
  getBasicUserV2,
  getFaceId,
  getIdentifyBasicUser,
  getResultFace,
  tradeIdentify,
  wxIdentify,
  wxIdentifySelect,
} from '@/features/verification/api';
import { reviewStatus } from '@/features/verification/codes';
import type { IdentifyBasicUser } from '@/features/verification/types';
import { answer, type Call, Refusal } from '../answer';
import { daysAgo } from '../clock';
import { found, records } from '../records';
import { standingOf, userOf } from '../standing';
import './credit';
import {
  checkCodeOf,
  identities,
  identityOf,
  isRefused,
  passAs,
  peerApplications,
  refusedSamples,
  wechatApplications,
} from './records';
import { mainAccountOnly, review } from './reviewer';
import { coursesOf } from './students';

/**
 * The zeros come first so that flags missing from `certifications` are still sent. The name and
 * identity number are added only once the real name is verified. The peer application is spread
 * over its review state, which adds the type and any remark, and the check code is filled for type
 * 2 alone.
 */
function basicUser(_: object, { world, session }: Call): IdentifyBasicUser {
  const { id, certifications, phone } = userOf(world, session.userId);
  const application = peerApplications(world).get(id);
  const code = application?.type === 2 ? checkCodeOf(id) : '';
  return {
    is_real_people: 0,
    is_student: 0,
    is_temporary: 0,
    is_merchant: 0,
    ...certifications,
    ...(certifications.is_real_people ? identityOf(world, id) : {}),
    phone,
    type: application?.type,
    is_franchisee: standingOf(world, id).is_franchisees,
    peerCertification: certifications.peerCertification && {
      ...certifications.peerCertification,
      ...application,
      code,
    },
    courseRelation: coursesOf(world, id),
  };
}

answer(getIdentifyBasicUser, basicUser);
answer(getBasicUserV2, basicUser);

// The real name

const faceChecks = records((): { certify_id: string; userId: number; real_name: string; id_card: string }[] => []);

/** A check without a name, as the developers' page makes it: it verifies nobody. */
const trial = 'face-trial';

answer(
  getFaceId,
  ({ cert_name, cert_no = '' }, { world, session: { userId } }) => {
    // A trial leaves no stored check, and `getResultFace` answers its id without verifying
    // anybody.
    if (cert_name === undefined) return { certify_id: trial };
    if (userOf(world, userId).certifications.is_real_people) throw new Refusal(41800, '您已完成实名认证');
    // Upper case is needed before the pattern below, which accepts a final X but not a small x.
    const [real_name, id_card] = [cert_name.trim(), cert_no.trim().toUpperCase()];
    if (!real_name) throw new Refusal(41801, '请填写真实姓名');
    if (!/^\d{17}[\dX]$/.test(id_card)) throw new Refusal(41801, '身份证号格式不正确');
    // Checks are not removed from the list, so its length gives a fresh id: the first is face-1,
    // the next face-2.
    const certify_id = `face-${faceChecks(world).length + 1}`;
    faceChecks(world).push({ certify_id, userId, real_name, id_card });
    return { certify_id };
  },
  mainAccountOnly,
);

// A check is found only for the user who began it; for anyone else it does not exist. The refusal
// comes before the writes, so a failed check changes neither the identity nor the flag.
answer(getResultFace, ({ certify_id = trial }, { world, session }) => {
  if (certify_id === trial) return null;
  const { userId, real_name, id_card } = found(
    faceChecks(world).find((check) => check.certify_id === certify_id && check.userId === session.userId),
    '认证记录不存在',
  );
  if (isRefused(id_card)) throw new Refusal(41802, '姓名与身份证号不一致');
  identities(world).set(userId, { real_name, id_card });
  userOf(world, userId).certifications.is_real_people = 1;
  return null;
});

// The WeChat account

answer(wxIdentifySelect, (_, { world, session }) => wechatApplications(world).get(session.userId) ?? null);

answer(
  wxIdentify,
  ({ wechat_account, wechat_is_show }, { world, session: { userId } }) => {
    const all = wechatApplications(world);
    // No application counts as a failed one, so both may apply. One that is waiting or has passed
    // is left as it is, and the repeat is answered quietly.
    if ((all.get(userId)?.status ?? reviewStatus.failed) !== reviewStatus.failed) return null;
    const account = wechat_account.trim();
    if (!account) throw new Refusal(41810, '请填写微信号');
    // A failed application does not hold its account. The user's own earlier one can only be a
    // failed one here, so it cannot stand in the way.
    if ([...all.values()].some((other) => other.status !== reviewStatus.failed && other.wechat_account === account)) {
      throw new Refusal(41811, '该微信号已被其他账号认证');
    }
    // The code follows from the user id: user 3 gets 730000 + 3 * 613 = 731839. A negative number
    // of days ago sets the expiry one day ahead.
    const application = {
      status: reviewStatus.underReview,
      wechat_account: account,
      code: String(730_000 + userId * 613),
      code_expiration: daysAgo(-1),
      desc: '',
      isShown: wechat_is_show === 1,
    };
    all.set(userId, application);
    const reason = isRefused(account) ? '未搜索到该微信号，请确认填写的是微信号而非手机号' : '';
    review(world, userId, { title: '微信认证', reason }, () => {
      // Changes the object already in the map, so the decision shows up without storing it again.
      // The reason was settled on submission, before the wait.
      Object.assign(application, { status: reason ? reviewStatus.failed : reviewStatus.passed, desc: reason });
    });
    return null;
  },
  mainAccountOnly,
);

// Peers

answer(
  tradeIdentify,
  ({ type }, { world, session: { userId } }) => {
    const { certifications, phone } = userOf(world, userId);
    const code = checkCodeOf(userId);
    if (certifications.is_merchant) return { code };
    // Must be read before the state is overwritten below, because the sample refusal applies only
    // to someone with no earlier application.
    const earlier = certifications.peerCertification;
    // The type is stored even while a review is running, so a repeat can change it; the next line
    // then keeps a second review from starting.
    peerApplications(world).set(userId, { type });
    if (earlier?.status === reviewStatus.underReview) return { code };
    certifications.peerCertification = { status: reviewStatus.underReview };
    const reason = phone === refusedSamples.peerPhone && !earlier ? '朋友圈未开放，无法核实近期的贸易信息' : '';
    review(world, userId, { title: '同行认证', reason }, () => {
      // The user may have become a peer by other means during the wait, and a refusal must not
      // take that away.
      if (!reason || certifications.is_merchant) return passAs(world, userId, 'merchant');
      certifications.peerCertification = { status: reviewStatus.failed };
      // The stored application is spread after `type`, so a type changed during the review wins
      // over the one this review began with.
      peerApplications(world).set(userId, { type, ...peerApplications(world).get(userId), remark: reason });
    });
    return { code };
  },
  mainAccountOnly,
);
