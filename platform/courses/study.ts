/*
 * Answers what the signed-in user has in the way of courses, exercises, experience points,
 * recommendations and advisers. The lists of owned content start from ownedBy, which joins the
 * user's subscriptions with their goods, and differ in the filters they add. giveContent and
 * bindCourseAdviser change the world's shared records, and both finish their checks before they
 * write.
 */
import { pick, sumBy } from 'es-toolkit';
import {
  bindCourseAdviser,
  getBusinessCateList,
  getCourseAdviserList,
  getCourseRecommend,
  getMyCourseList,
  getMyExerciseList,
  getStudyExperience,
  giveContent,
  xetAlreadyOrder,
} from '@/features/courses/api';
import { answer, type Call, page, Refusal } from '../answer';
import { found, hasWord } from '../records';
import { settings } from '../settings';
import {
  advisers,
  boundAdvisers,
  courseGoods,
  courseGoodsOf,
  selections,
  subscribe,
  subscriptionOf,
  subscriptions,
} from './records';

/**
 * The position serves as the id, so the order matters: getMyCourseList compares it with the
 * subject of the goods. The first entry has id 0, which counts as no filter there.
 */
const subjects = ['全部', '鉴定教学', '养护教学', '维修教学', '二奢运营'];

function ownedBy({ world, session }: Call, name: unknown = '') {
  return subscriptions(world)
    .filter(({ user_id }) => user_id === session.userId)
    .map(({ id, goods_id, created_at, canGive }) => {
      const goods = courseGoodsOf(world, goods_id);
      return {
        id,
        goods_id,
        created_at,
        is_can_share: canGive,
        goods: pick(goods, ['id', 'type', 'name', 'cover_img_url', 'subject']),
      };
    })
    .filter(({ goods }) => hasWord(name, goods.name));
}

answer(xetAlreadyOrder, ({ type, name }, call) =>
  ownedBy(call, name).filter(({ goods }) => !type || goods.type === type),
);

answer(getBusinessCateList, () => subjects.map((name, id) => ({ id, name })));

answer(getMyCourseList, ({ type, name, ...paging }, call) =>
  page(
    ownedBy(call, name).filter(({ goods }) => goods.type !== 5 && (!type || goods.subject === type)),
    paging,
  ),
);

answer(getMyExerciseList, ({ title, ...paging }, call) => {
  const rows = ownedBy(call)
    .filter(({ goods }) => goods.type === 4)
    .map(({ id, goods }) => ({
      id,
      title: `${goods.name} · 随堂练习`,
      goods_name: goods.name,
      question_count: 20,
      url: `${settings.htmlUrl}/evaluation_wechat/exerciseList`,
    }));
  return page(
    rows.filter((row) => hasWord(title, row.title)),
    paging,
  );
});

answer(getStudyExperience, (_, call) => {
  const own = selections(call.world).filter(({ user_id }) => user_id === call.session.userId);
  // Each subscription counts 20 and each finished entry 10, so two subscriptions with three
  // entries done give 70.
  return { exp: ownedBy(call).length * 20 + sumBy(own, ({ done }) => done.length) * 10 };
});

answer(getCourseRecommend, (_, { world, session }) =>
  courseGoods(world)
    .filter(({ id, type }) => type === 4 && !subscriptionOf(world, session.userId, id))
    .slice(0, 3)
    .map((goods) => pick(goods, ['id', 'type', 'name', 'cover_img_url', 'sell_price'])),
);

answer(giveContent, ({ goods_id, phone }, { world, session }) => {
  const own = subscriptionOf(world, session.userId, goods_id);
  // A missing subscription and one whose gift is used up are refused alike.
  if (!own?.canGive) throw new Refusal(42510, '该内容已赠送或不可赠送');
  const friend = found(
    world.users.find((user) => user.phone === phone),
    '该手机号尚未注册',
  );
  // This also stops a gift to one's own phone number, since the giver holds a subscription.
  if (subscriptionOf(world, friend.id, goods_id)) throw new Refusal(42511, '对方已订阅该内容');
  // The giver keeps the subscription and loses just the right to give it again.
  own.canGive = false;
  subscribe(world, friend.id, goods_id);
});

answer(getCourseAdviserList, () => advisers);

answer(bindCourseAdviser, ({ staff_id }, { world, session }) => {
  // A binding is final here: a second one is refused, not replaced.
  if (boundAdvisers(world).has(session.userId)) throw new Refusal(42512, '您已绑定课程顾问');
  const { staff } = found(
    advisers.find((one) => one.staff.id === staff_id),
    '课程顾问不存在',
  );
  boundAdvisers(world).set(session.userId, staff.id);
});
