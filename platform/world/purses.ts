/** What an account has for services, beside money. */
interface Purse {
  user_id: number;
  /** Cards for authentications by photos, for those of the item itself, for CCIC listings, and for price estimates. */
  ident_card_num: number;
  all_card_num: number;
  listing_card_num: number;
  valuation_card_num: number;
  points: number;
  /** Free authentications of workbench goods. */
  erp_ident_card_num: number;
}

const nothing = {
  ident_card_num: 0,
  all_card_num: 0,
  listing_card_num: 0,
  valuation_card_num: 0,
  points: 0,
  erp_ident_card_num: 0,
} as const;

/** Only cards pay an estimate, and nobody sells them: every account begins with some, a new one gets its own. */
export const makePurses = (): Purse[] => [
  {
    user_id: 1,
    ident_card_num: 12,
    all_card_num: 2,
    listing_card_num: 1,
    valuation_card_num: 5,
    points: 26800,
    erp_ident_card_num: 3,
  },
  { ...nothing, user_id: 3, valuation_card_num: 3 },
  { ...nothing, user_id: 5, valuation_card_num: 1, points: 1200 },
  { ...nothing, user_id: 6, ident_card_num: 1, valuation_card_num: 1, points: 90 },
  { ...nothing, user_id: 7, valuation_card_num: 1 },
  { ...nothing, user_id: 8, valuation_card_num: 1 },
  { ...nothing, user_id: 12, valuation_card_num: 1 },
];

/** The authentication cards of every kind, as the card list has them. */
export const identCardsIn = ({ ident_card_num, all_card_num, listing_card_num, erp_ident_card_num }: Purse) =>
  ident_card_num + all_card_num + listing_card_num + erp_ident_card_num;

/** Whoever has nothing yet gets an empty purse. */
export function purseOf(purses: Purse[], user_id: number): Purse {
  const purse = purses.find((one) => one.user_id === user_id) ?? { ...nothing, user_id };
  if (!purses.includes(purse)) purses.push(purse);
  return purse;
}
