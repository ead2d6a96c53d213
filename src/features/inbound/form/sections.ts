/*
 * Describes the goods form as lists of fields and converts between a stored item, the form data
 * and the request. dataFromDetail merges what three sections read from the item; getSubmitValue
 * merges what they send, after withoutDebt has settled the payment status. On the way out,
 * submitValues drops hidden fields, sentAs gives the rest their request key and format, and
 * removeEmptyValues strips what is empty. The mode runs through all of this, as an edit, a copy
 * and a new booking show and keep different fields. The conversions build new records and leave
 * their input unchanged.
 */
import { categoryIds } from '@/core/codes/categories';
import { goodsTypes, recoverStatus, stockTypes } from '@/core/codes/goods';
import { isHiddenPrice, yuanToFen } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { GoodClass } from '@/core/grades';
import { joinRecords } from '@/core/joinRecords';
import type { ErpGoodsAttribute } from '@/erp/common/api';
import type { EntryKey, InboundDetail, InboundMode, InboundRequest, PriceKey, StorageData, TextKey } from '../types';
import { entryOf, removeEmptyValues, standardStock, toPictures, uniqueStock } from './rules';

/** What each section of the goods form shows, sends and reads of a stored goods item. */

export type FieldKey = keyof StorageData;

/** These are chosen from a list, but sent as texts and not by an id. */
const chosenTexts = ['pledge_time', 'in_stock_time', 'watch_movement', 'watch_dial_shape'] as const;

/**
 * Together with TextKey and CodeKey this ties a key to its kind of field, which lets sentAs narrow
 * the key by testing `type`.
 */
type ChoiceKey = EntryKey | (typeof chosenTexts)[number] | 'customer' | 'warehouse' | 'parts';
type CodeKey = 'goods_type' | 'source' | 'is_recover';

interface FieldOptions {
  placeholder?: string;
  required?: boolean;
  /** A hidden field is neither checked nor sent. */
  isShow?: (data: StorageData, type: InboundMode) => boolean;
}

export type Field = FieldOptions & { name: string } & (
    | { type: 'select'; key: ChoiceKey }
    | { type: 'input'; key: TextKey }
    | { type: 'radio'; key: CodeKey }
  );

/**
 * A section handles a part of the form, and its two results are partial records that get merged.
 * Reading and sending needn't split alike: in_stock_type is sent by priceStock but read by main.
 */
interface Section {
  getSubmitValue(data: StorageData, type: InboundMode): InboundRequest;
  setDataFromDetail(detail: InboundDetail, attributes: ErpGoodsAttribute, type: InboundMode): StorageData;
}

/**
 * `more` is spread last, so its placeholder replaces the generated one, as with in_stock_time.
 */
const choice = (key: ChoiceKey, name: string, more?: FieldOptions): Field => ({
  key,
  name,
  type: 'select',
  placeholder: `请选择${name}`,
  ...more,
});
const input = (key: TextKey, name: string, more?: FieldOptions): Field => ({
  key,
  name,
  type: 'input',
  placeholder: `请输入${name}`,
  ...more,
});
/**
 * Required unless `more` says otherwise, unlike the two helpers above.
 */
const radio = (key: CodeKey, name: string, more?: FieldOptions): Field => ({
  key,
  name,
  type: 'radio',
  placeholder: `请选择${name}`,
  required: true,
  ...more,
});

/** Without a cost nothing can be due; the choice itself is kept and returns with the cost. */
export const withoutDebt = (data: StorageData): StorageData =>
  data.is_recover === recoverStatus.unpaid && !(Number(data.cost_price) > 0)
    ? { ...data, is_recover: recoverStatus.paid }
    : data;

export const isShown = (field: Field, data: StorageData, type: InboundMode) => field.isShow?.(data, type) ?? true;

const priceKeys: PriceKey[] = ['cost_price', 'peer_price', 'agent_price', 'retail_price'];
/**
 * A type guard: it narrows the key for the lines after it, where `includes` on the narrower list
 * would not accept any FieldKey.
 */
const isOneOf = <K extends FieldKey>(keys: readonly K[], key: FieldKey): key is K => keys.some((one) => one === key);

/** One field of the request. The function checks its value, which TypeScript doesn't do for a computed key. */
const sent = <K extends keyof InboundRequest>(key: K, value: InboundRequest[K] | null): InboundRequest => ({
  [key]: value ?? undefined,
});

/**
 * Turns one field into its part of the request. An entry goes out as its id under a key with
 * `_id`, so erp_brand { id: 3 } becomes erp_brand_id: 3; degree and in_stock_type keep their own
 * key. Prices come first because they are input fields too and would otherwise leave as yuan.
 */
function sentAs({ key, type }: Field, data: StorageData): InboundRequest {
  if (isOneOf(priceKeys, key)) {
    const text = data[key] ?? '';
    // Who may not see a price must not overwrite it.
    if (isHiddenPrice(text)) return {};
    // '19.99' becomes '1999'. A text that doesn't start with a digit, such as an empty one,
    // becomes '0'. That is why the hidden price must be caught before: '-' would end up here as
    // '0' and replace the stored amount.
    return sent(key, (/^\d/.test(text) && yuanToFen(text, { text: true })) || '0');
  }
  if (type !== 'select') return sent(key, data[key]);
  if (isOneOf(chosenTexts, key)) return sent(key, data[key]);
  // Parts 3 and 7 give '3,7'. An empty list gives '', which getSubmitValue strips later.
  if (key === 'parts') return { accessories: data.parts?.map(({ id }) => id).join() };
  return sent(key === 'degree' || key === 'in_stock_type' ? key : `${key}_id`, data[key]?.id);
}

/**
 * The visibility test of the form decides here as well. A value typed before its field was hidden
 * stays in the form data but isn't sent, such as a pledge_time after the type changed to
 * consigned.
 */
const submitValues = (fields: Field[], data: StorageData, type: InboundMode) =>
  joinRecords(fields.filter((field) => isShown(field, data, type)).map((field) => sentAs(field, data)));

/**
 * The inner lists are the groups of the form; the request uses them flattened. brand and erp_brand
 * share a label and have opposite conditions, so one of them is shown at a time.
 */
export const priceStockGroups: Field[][] = [
  [
    choice('brand', '品牌', { required: true, isShow: ({ erp_brand }) => !erp_brand }),
    choice('erp_brand', '品牌', { required: true, isShow: ({ erp_brand }) => Boolean(erp_brand) }),
    choice('degree', '成色'),
  ],
  [
    input('cost_price', '成本价'),
    input('peer_price', '同行价'),
    input('agent_price', '代理价'),
    input('retail_price', '零售价'),
  ],
  [
    choice('in_stock_type', '入库类型', { required: true }),
    input('stock_num', '库存数量', {
      required: true,
      // Without a stock type the optional chaining gives undefined, so the quantity stays hidden
      // until standard stock is chosen.
      isShow: ({ in_stock_type }, type) => in_stock_type?.id === stockTypes.standard && type !== 'edit',
    }),
    input('stock_code', '系统编码', { placeholder: '字母、数字，不填自动生成' }),
    choice('pledge_time', '质押到期时间', { isShow: ({ goods_type }) => goods_type === goodsTypes.pledged }),
  ],
];

const priceStock: Section = {
  getSubmitValue: (data, type) => submitValues(priceStockGroups.flat(), data, type),
  setDataFromDetail(detail, _, type): StorageData {
    // An edit keeps the hidden marker, by which sentAs later skips the price. In other modes there
    // is no stored amount to protect, so it starts as '0'.
    const price = (key: PriceKey) => (isHiddenPrice(detail[key]) && type !== 'edit' ? '0' : String(detail[key] ?? ''));
    // A degree of 0 means none and becomes null. A stock of 0 becomes '1', since the quantity is
    // for the next booking and not the stock on hand. stock_code is read for an edit alone, so a
    // copy doesn't take over the code of its model.
    return {
      brand: entryOf(detail.brand),
      erp_brand: entryOf(detail.erp_brand),
      degree: detail.degree ? { id: detail.degree, name: GoodClass[detail.degree] } : null,
      ...Object.fromEntries(priceKeys.map((key) => [key, price(key)])),
      stock_num: String(detail.available_stock_num || 1),
      pledge_time: detail.pledge_time || null,
      ...(type === 'edit' && { stock_code: detail.stock_code }),
    };
  },
};

export const mainFields: Field[] = [
  radio('goods_type', '商品类型'),
  radio('source', '商品来源'),
  choice('customer', '客户', { required: true }),
  choice('warehouse', '入库仓库', { required: true, isShow: (_, type) => type !== 'edit' }),
  choice('in_stock_time', '回收时间', { required: true, placeholder: '选择回收时间' }),
  choice('staff', '回收人员', { required: true }),
  radio('is_recover', '回收打款', {
    // On an edit the field is hidden whatever the type, so is_recover is read from the item but
    // not sent back.
    isShow: ({ goods_type }, type) =>
      goods_type !== goodsTypes.consigned && goods_type !== goodsTypes.pledged && type !== 'edit',
  }),
];

/**
 * 0 is a valid code and must survive, so this compares instead of testing for truth; a negative or
 * missing code becomes null.
 */
const codeOf = (code?: number) => (code !== undefined && code >= 0 ? code : null);

const main: Section = {
  getSubmitValue(data, type): InboundRequest {
    // The customer field itself yields just customer_id, so name, phone and account are added
    // flat. With no customer or account they are undefined and get stripped from the request.
    const { customer_name, customer_phone, account } = data.customer ?? {};
    return {
      ...submitValues(mainFields, data, type),
      customer_name,
      customer_phone,
      account_type: account?.type,
      account_number: account?.account_number,
      account_name: account?.account_name,
      bank_name: account?.bank_name ?? undefined,
    };
  },
  setDataFromDetail(detail, _, type): StorageData {
    const { customer, staff, account_type, account_number, account_name, bank_name } = detail;
    // The account is rebuilt only when there is an account number. staff_name is moved to `name`
    // because entryOf reads that property. A copy gets no goods_type, so it has to be chosen
    // again, and starts as paid.
    return {
      source: codeOf(detail.source),
      customer: {
        id: customer?.id,
        customer_name: detail.customer_name ?? customer?.name,
        customer_phone: detail.customer_phone,
        account: account_number
          ? { type: account_type, account_number, account_name, bank_name: bank_name || null }
          : null,
      },
      in_stock_time: detail.in_stock_time,
      staff: staff ? entryOf({ ...staff, name: staff.staff_name }) : null,
      in_stock_type: [standardStock, uniqueStock].find(({ id }) => id === detail.in_stock_type) ?? null,
      ...(type === 'copy'
        ? { is_recover: recoverStatus.paid }
        : { is_recover: detail.is_recover || null, goods_type: codeOf(detail.goods_type) }),
    };
  },
};

/** A brand of the shop's own has no series. */
const ofCatalogueBrand: FieldOptions = { isShow: ({ erp_brand }) => !erp_brand };
/**
 * Fields that several categories share. `size` is a typed text and is sent as it is, whereas
 * size_classification in the table below is an entry and is sent by its id.
 */
const kind = choice('child_category', '二级类目');
const series = choice('p_series', '系列', ofCatalogueBrand);
const style = choice('series', '款式', ofCatalogueBrand);
const colour = choice('color_classification', '颜色');
const size = input('size', '尺码');

/**
 * A row decides which attributes a category sends and which are read from a stored item. A value
 * left over from elsewhere is ignored: a watch with a color_classification sends no
 * color_classification_id.
 */
const attributeTable: Record<number, Field[]> = {
  [categoryIds.bags]: [
    kind,
    series,
    style,
    choice('material_classification', '材质'),
    colour,
    choice('size_classification', '尺寸'),
  ],
  [categoryIds.watches]: [
    series,
    style,
    choice('watch_movement', '机芯类型'),
    input('watch_dial_diameter', '表盘直径'),
    input('watch_dial_color', '表盘颜色'),
    input('watch_shell_material', '表壳材质'),
    input('watch_belt_material', '表带材质'),
    choice('watch_dial_shape', '表盘形状'),
  ],
  [categoryIds.clothes]: [kind, colour, size],
  [categoryIds.jewellery]: [kind, series, input('jewelry_material', '首饰材质'), size],
  [categoryIds.shoes]: [kind, colour, size],
  [categoryIds.accessories]: [kind],
};

/**
 * A category without a row gives an empty list, so callers can map over the result without a
 * check.
 */
export const attributeFields = (category_id?: number) => attributeTable[category_id ?? 0] ?? [];

export const commonFields: Field[] = [
  choice('parts', '配件'),
  choice('position', '商品位置'),
  input('inner_code', '内码'),
];

/**
 * These are copied by name in both directions, whether or not a field shows them. inner_code is
 * also in commonFields; both send the same value.
 */
const noteKeys = ['word_description', 'inner_code', 'inner_code_img', 'detail_img', 'remark', 'remark_img'] as const;

const attribute: Section = {
  getSubmitValue: (data, type) =>
    joinRecords([
      submitValues([...attributeFields(data.category_id), ...commonFields], data, type),
      ...noteKeys.map((key) => sent(key, data[key])),
    ]),
  setDataFromDetail(detail, attributes): StorageData {
    // Attributes win over properties of the same name on the item. The row of the category then
    // picks from this mix, and what is absent becomes null.
    const all: Partial<Record<FieldKey, unknown>> = { ...detail, ...attributes };
    return {
      position: entryOf({ id: detail.position_id ?? undefined, name: detail.position_name ?? '' }),
      parts: detail.accessories,
      ...Object.fromEntries(noteKeys.map((key) => [key, detail[key]])),
      ...Object.fromEntries(attributeFields(detail.category_id).map(({ key }) => [key, all[key] ?? null])),
    };
  },
};

const sections = [priceStock, main, attribute];

/** The form as a request. */
export function getSubmitValue(data: StorageData, type: InboundMode): InboundRequest {
  // The first picture is the main one and the rest are joined by commas, so the order of the list
  // matters. dataFromDetail puts front_pic first for the same reason. Without pictures both values
  // are empty and stripped.
  const [front_pic, ...others] = (data.goods_pic_list ?? []).map(({ img }) => img);
  // Stripping comes last, as the steps before rely on undefined, null and '' to mean "don't send";
  // a code of 0 stays. withoutDebt runs before the sections, so an unpaid item with a cost of '0'
  // is sent as paid while the form data keeps the choice.
  return removeEmptyValues<InboundRequest>({
    ...joinRecords(sections.map((section) => section.getSubmitValue(withoutDebt(data), type))),
    ai_goods_id: data.ai_goods_id ?? undefined,
    goods_title: data.goods_title ?? undefined,
    category_id: data.category_id,
    front_pic,
    replenish_pic: others.join(),
  });
}

/** A stored goods item as a form; the record itself stays as it is. */
export const dataFromDetail = (detail: InboundDetail, type: InboundMode): StorageData => ({
  goods_title: detail.goods_title ?? '',
  category_id: detail.category_id,
  goods_pic_list: toPictures([...commaList(detail.front_pic), ...commaList(detail.replenish_pic)]),
  ...(type === 'copy' && { ai_goods_id: detail.ai_goods_id }),
  ...joinRecords(sections.map((one) => one.setDataFromDetail(detail, detail.erp_goods_attribute ?? {}, type))),
});

/** What changes when an edit goes on as a copy; prices that were hidden can then be typed. */
export const copyOf = (data: StorageData): StorageData => ({
  goods_type: null,
  stock_code: '',
  is_recover: recoverStatus.paid,
  ...Object.fromEntries(priceKeys.filter((key) => isHiddenPrice(data[key])).map((key) => [key, '0'])),
});
