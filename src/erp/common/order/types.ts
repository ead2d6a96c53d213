export interface ReceiverAddress {
  express_name: string;
  express_phone: string;
  /** Province, city and district, joined by "-". */
  express_area: string;
  express_address: string;
}

/** The goods of an order as its cards show them; pictures are joined by commas. */
export interface SoldGoods {
  goods_title?: string;
  goods_stock_code?: string;
  front_pic?: string;
}

/** A step of a parcel; the first one of a list is the latest. */
export interface TraceRow {
  time: string;
  context: string;
}
