/** Where a sale came from; 6, the trade market, is never chosen by hand. */
export const saleSources = [
  { id: 1, name: '微信' },
  { id: 2, name: '抖音' },
  { id: 3, name: '闲鱼' },
  { id: 4, name: '到店' },
  { id: 5, name: '小红书' },
  { id: 8, name: '淘宝' },
  { id: 7, name: '其他途径' },
];
