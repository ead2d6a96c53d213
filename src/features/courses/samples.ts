/*
 * Lists named cases for the pages of the course feature, keyed by page name. A case gives the
 * route params that its page reads, and where needed a role in `as` and button or tab texts in
 * `tap`. Several cases share a page and differ just by one param or tap, so that its separate
 * states are covered.
 */
import { pictureUrl } from '@platform/pictures';
import type { Samples } from '@test/samples';

/**
 * Shared by the cases of both pay result pages. The checkout pages pass the same two fields when
 * they move on after an order; the `PayResultPage` cases add the course flags to them.
 */
const paid = { status: 0, order_num: 'KC20260000104' };

/**
 * The `tap` texts repeat labels on the screens, so a changed label, such as the tab title 选课 in
 * `ChooseLesson`, has to change here too. In `MyLesson` the `tab` param is an index: 3 opens the
 * course orders, 4 the offline ones, and no params at all means 0.
 */
export const samples: Samples = {
  XetOrderConfirmPage: {
    presents: { params: { id: 1 }, as: 'buyer' },
    coupons: { params: { id: 1 }, as: 'buyer', tap: ['优惠券'] },
    offline: { params: { id: 11 }, tap: ['查看明细'] },
    student: { params: { id: 2 }, as: 'student' },
  },
  ExpoOrderConfirmOffline: { tail: { params: { id: 102 } } },
  XetAgreementPage: { course: { params: { class_name: '箱包鉴定实操班', price: 1980 } } },
  PayResultPage: {
    offline: { params: { ...paid, is_offline_class: 1, course_type: 8 } },
    gift: { params: { ...paid, is_can_share: 1, is_offline_class: 0 }, hollow: true },
    giftLater: { params: { ...paid, is_can_share: 1, is_offline_class: 0 }, tap: ['稍后再说'] },
  },
  PayResultPageOffline: { paid: { params: paid } },
  MyLesson: {
    courses: {},
    notes: { params: { tab: 1 }, hollow: true },
    exercises: { params: { tab: 2 }, hollow: true },
    orders: { params: { tab: 3 }, hollow: true },
    paying: { params: { tab: 3 }, tap: ['去支付'] },
    offline: { params: { tab: 4 }, hollow: true },
  },
  XetOrderBuyFinishPage: { bought: {}, none: { as: 'buyer' } },
  GivePage: {
    course: {
      params: {
        item: {
          goods: {
            id: 3,
            type: 4,
            name: '箱包鉴定入门：从皮料到五金',
            cover_img_url: pictureUrl('course/bags-topic.jpg'),
          },
          is_can_share: true,
        },
      },
    },
  },
  NoteEditPage: {
    own: { params: { user_course_id: 1, task_id: 3 } },
    link: { params: { user_course_id: 1, task_id: 6 }, tap: ['插入链接'] },
    others: { params: { user_course_id: 1, task_id: 3 }, tap: ['同学作业'], hollow: true },
  },
  NoteDetail: {
    note: { params: { id: 2, name: '陆思齐' } },
    corrections: { params: { id: 2, name: '陆思齐' }, tap: ['查看助教批改'] },
  },
  ShareNote: { note: { params: { id: 1 } } },
  ChooseLesson: { own: {}, open: { tap: ['选课'] }, refused: { tap: ['查看原因'] } },
  OfflineTraining: { running: { params: { users_course_id: 1 } } },
  ByScanCodePlan: { task: { params: { plan: { user_id: 1, task_num: 'T1-4', task: { name: '第二天 · 课堂签到' } } } } },
  SpecialDetailView: { bags: { params: { id: 1 } }, catalogue: { params: { id: 2 }, tap: ['课程目录'] } },
  BindAdviserPage: { free: {}, bound: { as: 'student' } },
};
