import type { Samples } from '@test/samples';

export const samples: Samples = {
  Tabbar: {
    home: {},
    school: { params: { screen: 'Web' }, hollow: true },
    franchisee: { as: 'special', params: { screen: 'Franchisee' }, hollow: true },
    market: { params: { screen: 'PurchaseTabGoodsList' }, hollow: true },
    mine: { params: { screen: 'Mine' }, hollow: true },
  },
};
