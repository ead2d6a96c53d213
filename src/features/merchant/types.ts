export interface AccountInfo {
  /** 1: a receiving account is bound. */
  is_open_account?: number;
  /** 1: the shop is open for online trade. */
  is_join?: number;
  /** The shop's bail, in fen. */
  bond?: number;
}

/** Whose bail it is. */
export type BailChannel = 1 | 2;

export interface BailRecord {
  id: number;
  change_type: number;
  /** In fen, with its sign. */
  change: number;
  created_at: string;
  change_reason?: string;
  /** The return behind the row. */
  order?: { order_status: number; order_type: number; fail_reason?: string } | null;
}

export interface AdminDivision {
  name: string;
  code: string | number;
  children?: AdminDivision[];
}

export interface ReceivingAccount {
  idStartdate: string;
  idEnddate: string;
  /** Who issued the identity card. */
  signName: string;
  idAddress: string;
  accountName: string;
  idNo: string;
  /** The bank card's number. */
  primaryAccount: string;
  mobile: string;
  verifyCode: string;
  bankName: string;
  bankNo: string;
  /** The code of the identity card's district. */
  signNo: AdminDivision['code'];
}

/** What is read off one side of an identity card. */
export interface CardReading {
  face?: { data?: { name?: string; idNumber?: string }; figure?: { x: number; y: number; w: number; h: number }[] };
  /** `validPeriod`: "2019.05.20-2039.05.20", or with "长期" as its end. */
  back?: { data?: { validPeriod?: string; issueAuthority?: string } };
}
