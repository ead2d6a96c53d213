/*
 * Answers who vouches for whom and which certificates a user can show. The list and the counts
 * read the same rows of vouching, from one end or the other, and nothing here changes them. The
 * honour wall is put together on request from the user's graduated enrolments, identity and peer
 * status, so it follows any change in those at once.
 */
import { getHonorWall, getTrustCount, getTrustList } from '@/features/verification/api';
import { studentStatus } from '@/features/verification/codes';
import { maskIdCard } from '@/features/verification/credit/rules';
import { answer, page } from '../answer';
import { daysAgo } from '../clock';
import { pictureUrl } from '../pictures';
import { records } from '../records';
import { userOf } from '../standing';
import { courseGroups, identityOf } from './records';
import { coursesOf } from './students';

/**
 * Rows are giver, receiver and reason. Their dates step back by 23 days, at 6, 29, 52 days ago and
 * so on, so the list already runs from newest to oldest.
 */
const trusts = records(() =>
  (
    [
      [6, 1, '合作三年，成色描述从不夸大，打款很快'],
      [7, 1, '调过十几只包，每次都附鉴定报告，售后也爽快，是可以长期合作的同行'],
      [5, 1, '入行时的前辈，货源靠谱'],
      [3, 1, '买过两次，和照片一样'],
      [1, 6, '腕表行家，到店验货很放心'],
      [8, 6, '报价实在，发货及时'],
      [1, 7, '老同学，账期一向准时'],
      [7, 5, '同期学员，眼力很好'],
    ] as const
  ).map(([from, to, reason], index) => ({ id: index + 1, from, to, reason, created_at: daysAgo(6 + index * 23) })),
);

answer(getTrustList, ({ type, user_id, ...paging }, { world, session }) => {
  // Type 2 lists the trust a user gave; any other value lists what they received. `own` is the end
  // that must match the user, and `other` is the end whose profile is shown.
  const [own, other] = type === 2 ? (['from', 'to'] as const) : (['to', 'from'] as const);
  const rows = trusts(world)
    .filter((trust) => trust[own] === (user_id ?? session.userId))
    .map((trust) => {
      // Picks out the public fields, so the rest of the user's record, such as the phone number,
      // is not sent along.
      const { id, avatar, nickname, certifications } = userOf(world, trust[other]);
      const { is_real_people, is_merchant, is_student } = certifications;
      return { ...trust, user: { id, avatar, nickname, is_real_people, is_merchant, is_student } };
    });
  return page(rows, paging);
});

answer(getTrustCount, (_, { world, session: { userId } }) => ({
  received: trusts(world).filter(({ to }) => to === userId).length,
  given: trusts(world).filter(({ from }) => from === userId).length,
}));

/**
 * The text is encoded because it can hold Chinese characters or a slash, which would otherwise
 * alter the path.
 */
const honourPicture = (title: string, name: string) =>
  pictureUrl(`credit/honour-${encodeURIComponent(`${title}-${name}`)}.png`);

// A certificate for each finished course, and one for every verified peer.
answer(getHonorWall, ({ user_id }, { world, session }) => {
  const { id, nickname = '', avatar, certifications } = userOf(world, user_id ?? session.userId);
  // The identity number goes out in full to its owner; other viewers get it masked below.
  const { real_name, id_card } = identityOf(world, id);
  const courses = coursesOf(world, id)
    .filter(({ stu_status }) => stu_status === studentStatus.graduated)
    .map(({ id: number, student_number, users_course }) => {
      // A run's id is its course id times 100 plus the run number, so 132 is run 32 of course 1
      // and gets the new template, while 131 does not. An enrolment without a known run gets an
      // empty course name and the old template.
      const categories = courseGroups.flatMap(({ son_list }) => son_list);
      const course = categories.find((one) => one.id === users_course?.course_type)?.name ?? '';
      return {
        id: number,
        type: 1,
        name: `${course}结业证书`,
        img: honourPicture(`${course}优秀学员`, nickname),
        is_new_template: Number((users_course?.id ?? 0) % 100 > 31),
        data_json: {
          real_name,
          id_card: id === session.userId ? id_card : maskIdCard(id_card),
          class_category: course,
          student_number,
          certificate_num: `PLS${26_000 + number}`,
          receive_time: users_course?.end_at,
        },
      };
    });
  const peer = { id: 0, type: 2, name: '诚信商家', img: honourPicture('诚信商家', nickname) };
  return { id, nickname, avatar, list: certifications.is_merchant ? [...courses, peer] : courses };
});
