/** A guarantee that the user can buy for an order by photos. */
export interface GuaranteeTier {
  id: number;
  name: string;
  /** In yuan. */
  insured_amount: number;
  /** The fee for it in fen: 3 % of the amount, for members 2 %. */
  price: number;
  member_price: number;
}

const tier = (id: number, name: string, yuan: number): GuaranteeTier => ({
  id,
  name,
  insured_amount: yuan,
  price: Math.round(yuan * 3),
  member_price: Math.round(yuan * 2),
});

export const guaranteeTiers = [
  tier(1, '兜底2000', 2000),
  tier(2, '兜底5000', 5000),
  tier(3, '兜底1万', 10000),
  tier(4, '兜底3万', 30000),
  tier(5, '兜底5万', 50000),
  tier(6, '兜底10万', 100000),
];
/** Stands for any other amount until the user has named one. */
export const customTier = tier(7, '自定义兜底金额', 0);

export const guaranteeFee = (chosen: GuaranteeTier, isMember: boolean) =>
  isMember ? chosen.member_price : chosen.price;

/** The guarantee that an order already has; `insured_amount` is the server's, in fen. */
export function restoreGuarantee({ is_insured, insured_amount = 0 }: { is_insured?: number; insured_amount?: number }) {
  if (!is_insured) return undefined;
  const yuan = insured_amount / 100;
  return guaranteeTiers.find((one) => one.insured_amount === yuan) ?? tier(customTier.id, `兜底金额${yuan}`, yuan);
}

const least = 2000;
const most = 300000;

/** The guarantee for a typed amount in yuan, and what to tell the user when the amount had to be changed. */
export function customGuarantee(typed: number) {
  const yuan = Math.min(most, Math.max(least, typed));
  const notice = typed > most ? `兜底金额不能大于${most}` : typed < least ? `兜底金额不能小于${least}` : undefined;
  return { chosen: tier(customTier.id, `兜底金额 ${yuan}`, yuan), notice };
}
