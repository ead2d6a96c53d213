/** The codes by which a screen does more than show the reply's text. */
export const replyCodes = {
  /** The server sends no SMS to this number. */
  numberBlocked: 21003,
  bumpsUsedUp: 30001,
  /** An earlier order of the same is still to be paid. */
  unpaidOrder: 100001,
  stockChanged: 100002,
  /** The shop's bail doesn't cover what it wants to list. */
  bailLacking: 120103,
  goodsDeleted: 120132,
  /** The order can't be paid as asked: it is paid, closed, or costs another amount. */
  orderChanged: 121009,
  /** `data` names the rows of goods that lack pieces. */
  piecesLacking: 160000,
} as const;

/** Refusals of a change of staff. */
export const isStaffCode = (code: number) => code >= 140000 && code <= 140099;

/**
 * What the client does with a reply. After `done`, `told` and `outdated` nothing is left to say; `pass` and `throw` leave
 * it to the caller; `refuse` shows the text, which is then all that the caller gets.
 */
type Handling = 'done' | 'told' | 'outdated' | 'pass' | 'throw' | 'refuse' | 'loggedOut' | 'replaced';

const handlings: Record<number, Handling> = {
  0: 'done',
  10006: 'told',
  10007: 'told',
  10008: 'told',
  12001: 'outdated',
  12002: 'outdated',
  12003: 'outdated',
  13001: 'pass',
  13002: 'pass',
  20001: 'loggedOut',
  20002: 'loggedOut',
  21001: 'replaced',
  [replyCodes.bailLacking]: 'pass',
  [replyCodes.goodsDeleted]: 'pass',
  [replyCodes.piecesLacking]: 'pass',
  [replyCodes.numberBlocked]: 'throw',
  [replyCodes.bumpsUsedUp]: 'throw',
  [replyCodes.unpaidOrder]: 'throw',
  [replyCodes.stockChanged]: 'throw',
  [replyCodes.orderChanged]: 'throw',
};

export const handlingOf = (code: number): Handling => (isStaffCode(code) ? 'pass' : (handlings[code] ?? 'refuse'));
