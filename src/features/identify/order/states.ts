/**
 * Maps order state numbers to labels; 0 and 5 read alike, and other numbers give undefined.
 */
export const estimateStates: Record<number, string> = { 0: '待付款', 5: '待付款', 1: '待估价', 4: '已关闭' };
