/** What an order by photos is called in each state. */
export const authenStates: Record<number, string> = {
  0: '待付款',
  6: '待付款',
  1: '待鉴定',
  2: '鉴定中',
  5: '待补图',
  3: '已完成',
  4: '已关闭',
  [-1]: '已退款',
};
export const realStates: Record<number, string> = { 30: '待付款', 35: '待发货', 40: '已关闭' };
export const estimateStates: Record<number, string> = { 0: '待付款', 5: '待付款', 1: '待估价', 4: '已关闭' };
