/** The price that those who open a shared card are shown, by `show_price`. */
export const sharePrices = [
  { id: 1, name: '零售价' },
  { id: 2, name: '同行价' },
  { id: 3, name: '代理价' },
  { id: 4, name: '不展示价格' },
];

/** For how many days a shared card opens. */
export const shareDays = [1, 3, 7, 30];
export const usualShareDays = 7;
