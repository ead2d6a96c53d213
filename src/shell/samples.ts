import type { Samples } from '@test/samples';

export const samples: Samples = {
  Tabbar: {
    home: {},
    buyer: { as: 'buyer' },
    newcomer: { as: 'newcomer' },
    gifts: { as: 'franchisee' },
    estimate: { tap: ['专家估价'] },
    shops: { as: 'buyer', tap: ['店铺'], hollow: true },
    posts: { as: 'buyer', tap: ['社区'], hollow: true },
    ranking: { as: 'buyer', tap: ['行情'], hollow: true },
    articles: { as: 'buyer', tap: ['干货'], hollow: true },
    school: { params: { screen: 'Web' }, hollow: true },
    franchisee: { as: 'special', params: { screen: 'Franchisee' }, hollow: true },
    market: { params: { screen: 'PurchaseTabGoodsList' }, hollow: true },
    mine: { params: { screen: 'Mine' }, hollow: true },
    mineOfStaff: { as: 'staff', params: { screen: 'Mine' }, hollow: true },
    mineOfBuyer: { as: 'buyer', params: { screen: 'Mine' } },
    mineOfNewcomer: { as: 'newcomer', params: { screen: 'Mine' } },
  },
};
