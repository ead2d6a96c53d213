/**
 * Told to staff accounts when `ownerOnly` keeps them from paying.
 */
export const staffCantPay = '仅主账号可缴纳保证金！';
