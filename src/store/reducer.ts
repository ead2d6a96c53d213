export interface TradeInfo {
  is_franchisees: number;
  is_inside: number;
  is_member: number;
  is_student: number;
  erp_goods_count: number;
  goods_permission: number;
}

/** A Bluetooth device; `connected` is known of the chosen label printer. */
export interface PrintDevice {
  name: string;
  uuid: string;
  connected?: boolean;
}

export interface StoreState {
  isLogin: boolean;
  isFirstLogin: boolean;
  /** The result record of the last login. */
  userInfo: object;
  tabbarshow: boolean;
  phone: string;
  UnReadIMMessageCount: number;
  isPlayingLive: boolean;
  looknewtrade: boolean;
  /** 2: the owner's or administrator's view of the workbench; 1: the staff's. */
  perspective: 1 | 2;
  staff_permission: unknown[];
  connectedPrintDevice: PrintDevice | null;
  bidMessage: unknown[];
  lockVisible: boolean;
  tradeInfo: TradeInfo;
  showTop: boolean;
  isPadLogin: boolean;
  unReadCommunity?: number;
  UpdateUnReadCommunity?: Record<string, number>;
  scrollToTopGo?: unknown;
}

const nobody = { token_key: '', token_value: '' };

export const initialState: StoreState = {
  isLogin: false,
  isFirstLogin: false,
  userInfo: nobody,
  tabbarshow: true,
  phone: '',
  UnReadIMMessageCount: 0,
  isPlayingLive: false,
  looknewtrade: false,
  perspective: 2,
  staff_permission: [],
  connectedPrintDevice: null,
  bidMessage: [],
  lockVisible: false,
  tradeInfo: { is_franchisees: 0, is_inside: 0, is_member: 0, is_student: 0, erp_goods_count: 0, goods_permission: 0 },
  showTop: false,
  isPadLogin: false,
};

/** Each action sets the one field named here, from its own field of the same name. */
const fields = {
  SET_LOGIN: 'isLogin',
  SET_FIRST_LOGIN: 'isFirstLogin',
  SET_USERINFO: 'userInfo',
  SET_TABBARSHOW: 'tabbarshow',
  SET_PHONE: 'phone',
  UnReadIMMessageCountUpdate: 'UnReadIMMessageCount',
  UpdateIsPlayingLive: 'isPlayingLive',
  UpdateLookNewTrade: 'looknewtrade',
  UnReadCommunity: 'unReadCommunity',
  UpdateUnReadCommunity: 'UpdateUnReadCommunity',
  CHANGE_PERSPECTIVE: 'perspective',
  SET_PRINT_DEVICE: 'connectedPrintDevice',
  UnReadBidMessage: 'bidMessage',
  SHOW_LOCK: 'lockVisible',
  TRADE_INFO: 'tradeInfo',
  TOP_UPDATE: 'showTop',
  SETTING_TOP: 'scrollToTopGo',
  SET_PAD_LOGIN: 'isPadLogin',
} as const satisfies Record<string, keyof StoreState>;

type Fields = typeof fields;
type FieldAction = { [T in keyof Fields]: { type: T } & { [F in Fields[T]]: StoreState[F] } }[keyof Fields];
export type Action = FieldAction | { type: 'SET_LOGIN_OUT'; isLogin?: boolean };

export function LoginReducer(state: StoreState = initialState, action: Action): StoreState {
  if (action.type === 'SET_LOGIN_OUT') return { ...state, isLogin: false, userInfo: nobody };
  const field: keyof StoreState | undefined = fields[action.type];
  return field ? { ...state, [field]: (action as Partial<StoreState>)[field] } : state;
}
