/*
 * Lists the states in which each workbench screen is sampled, by user, route params and the labels
 * to tap in order.
 */
import type { Samples } from '@test/samples';

/**
 * The taps depend on the screens' texts and steps: the loader has four pages, so three 下一步 come
 * before 我知道了.
 */
export const samples: Samples = {
  ErpTab: {
    home: {},
    staff: { as: 'trainee' },
    period: { tap: ['选择日期区间'] },
    perspective: { tap: ['店铺视角'] },
    share: { tap: ['分享小程序'] },
    functions: { params: { screen: '全部功能' }, hollow: true },
    editing: { as: 'franchisee', params: { screen: '全部功能' }, tap: ['常用功能'] },
    data: { params: { screen: '数据' }, tap: ['选择日期区间', '本月'], hollow: true },
    mine: { params: { screen: '我的' } },
  },
  HomeGuidePage: { empty: { as: 'newcomer' }, filled: { as: 'liteSeller' } },
  ManageAnalyPage: {
    month: { tap: ['近30天'] },
    staff: { tap: ['员工数据', '近30天'] },
    custom: { tap: ['入库', '自定义', '开始时间'] },
  },
  SaasHomePage: {
    first: { tap: ['关闭'] },
    guide: { tap: ['关闭', '下一步', '下一步', '下一步', '我知道了'] },
    known: { as: 'liteSeller', tap: ['关闭', '下一步', '下一步', '下一步', '我知道了', '跳过引导'] },
  },
};
