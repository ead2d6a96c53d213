/** Where a customer is paid: `type` 1 微信, 2 支付宝, 3 银行卡. */
export interface PayeeAccount {
  /**
   * The same as the customer's id, which works because a sample customer has at most one account.
   */
  id: number;
  type: 1 | 2 | 3;
  account_name: string;
  /**
   * A made-up card number for type 3, otherwise the customer's phone number.
   */
  account_number: string;
  bank_name: string;
}

export interface Customer {
  id: number;
  /** 0: the default customer, which every shop has as its own. */
  shop_id: number;
  name: string;
  phone: string;
  /** 0 unknown, 1 peer, 2 walk-in, 3 member. */
  type: 0 | 1 | 2 | 3;
  /** 0 undisclosed, 1 male, 2 female. */
  gender: 0 | 1 | 2;
  /**
   * Filled for walk-ins only, from the last four digits of the phone number.
   */
  wechat: string;
  /** Empty when unknown. */
  year: string;
  /** MM-DD, or empty. */
  birthday: string;
  memo: string;
  /** Set for a shop that gives goods on consignment. */
  customer_shop_id: number | null;
  account: PayeeAccount[];
}

/**
 * `birth` is a full date, MM-DD or empty: 1990-05-20 gives year 1990 and birthday 05-20, while
 * 03-21 gives no year.
 */
type Row = [
  shop: number,
  name: string,
  type: Customer['type'],
  gender: Customer['gender'],
  birth?: string,
  memo?: string,
  payee?: [PayeeAccount['type'], bank?: string],
  consigningShop?: number,
];

/**
 * The order sets the ids, so new rows belong at the end. Goods draw their customer from the rows
 * of their own shop; a shop without rows, such as 105, has goods without a customer.
 */
const rows: Row[] = [
  [101, '苏婉清', 2, 2, '1990-05-20', '偏爱小号链条包', [1]],
  [101, '程野', 2, 1, '1986-11-02', '', [2]],
  [101, '玲珑名品', 1, 2, '', '同行，月结', [3, '招商银行']],
  [101, '方以宁', 3, 2, '1993-03-19', '老客户，每年换季寄卖'],
  [101, '宋执', 2, 1, '', '只收腕表'],
  [101, '乔木二奢', 1, 1, '', '', [3, '工商银行']],
  [101, '江予禾', 3, 2, '03-21'],
  [101, '魏长歌', 2, 1, '1978-08-30', '', [1]],
  [101, '温如许', 2, 2, '1996-12-12'],
  [101, '万象寄卖行', 1, 0, '', '先款后货', [3, '建设银行'], 104],
  [101, '欧阳青禾', 3, 2, '1989-04-01', '', [2]],
  [101, '季晨', 0, 0],
  [102, '高崇', 2, 1, '1982-06-18', '', [3, '交通银行']],
  [102, '叶蓁蓁', 3, 2, '1991-09-09', '', [1]],
  [103, '邱泽言', 2, 1],
  [104, '罗绮', 2, 2, '1998-02-14'],
];

export const makeCustomers = (): Customer[] => [
  {
    id: 1,
    shop_id: 0,
    name: '默认客户',
    phone: '',
    type: 0,
    gender: 0,
    wechat: '',
    year: '',
    birthday: '',
    memo: '',
    customer_shop_id: null,
    account: [],
  },
  ...rows.map(([shop_id, name, type, gender, birth = '', memo = '', payee, consigningShop = null], index): Customer => {
    // Id 1 is the default customer's, so the first row gets 2.
    const id = index + 2;
    // Nine fixed digits and two from the id make eleven, as long as ids stay below 100.
    const phone = `139000000${String(id).padStart(2, '0')}`;
    // Without a payee `kind` is undefined, and the account list below stays empty.
    const [kind, bank_name = ''] = payee ?? [];
    const number = kind === 3 ? `62220000000000${String(id).padStart(4, '0')}` : phone;
    return {
      id,
      shop_id,
      name,
      phone,
      type,
      gender,
      wechat: type === 2 ? `wx_${phone.slice(-4)}` : '',
      year: birth.length > 5 ? birth.slice(0, 4) : '',
      birthday: birth.slice(-5),
      memo,
      customer_shop_id: consigningShop,
      account: kind ? [{ id, type: kind, account_name: name, account_number: number, bank_name }] : [],
    };
  }),
];
