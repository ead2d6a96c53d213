/*
 * Adds goods to a shop's stock and edits them. Both calls turn the form into stored fields through
 * describedBy and check amounts with pricesOf, then differ: adding also checks warehouse, code and
 * market rules, while editing respects price rights and writes the history. Refusals are thrown
 * before the goods are created or changed, apart from what the called functions may throw. At the
 * end each tells its listeners through goodsBooked or goodsEdited.
 */
import { isEqual, mapValues } from 'es-toolkit';
import type { RoleRight } from '@/core/account/permission';
import type { CatalogueEntry } from '@/core/api';
import { goodsTypes, recoverStatus, shelfStatus, stockTypes } from '@/core/codes/goods';
import { erpAddGoods, erpEditGoods } from '@/features/inbound/api';
import { attributeFields } from '@/features/inbound/form/sections';
import type { InboundRequest, PriceKey } from '@/features/inbound/types';
import { answer, type Call, Refusal } from '../answer';
import { nowText } from '../clock';
import { recycleBin } from '../goods/records';
import { writeHistory } from '../history';
import { putOnMarket } from '../market/records';
import { byId, found } from '../records';
import { settingsOf } from '../shopSettings/records';
import { sellersShop } from '../shops';
import { hasRight, ownerIdOf } from '../standing';
import { addGoods, ownGoods } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import { checkService } from '../trade/book';
import type { Goods } from '../world';
import { accessoriesOf, blankGoods } from '../world/goods';
import { purseOf } from '../world/purses';
import { dictionaries, goodsBooked, goodsEdited } from './records';

const invalid = (message: string) => new Refusal(41110, message);

/**
 * Copies only id and name, so that children and other fields of the row don't end up in the goods.
 * An id that isn't found gives id 0 and an empty name, which callers can test for.
 */
function entry(rows: CatalogueEntry[], wanted?: number): CatalogueEntry {
  const { id = 0, name = '' } = rows.find((row) => row.id === wanted) ?? {};
  return { id, name };
}

/** The fields of a goods item that a form describes. What it leaves out is empty; what its category doesn't show stays. */
function describedBy(given: InboundRequest, { world, session }: Call, stored = blankGoods()) {
  // The defaults apply to fields that are undefined.
  const {
    goods_title,
    front_pic,
    source = 0,
    account_type = 0,
    account_number,
    account_name = '',
    bank_name = '',
  } = given;
  if (!goods_title || !front_pic) throw invalid('请上传商品图片并填写标题');
  // Records with shop id 0 are open to each shop, besides the shop's own.
  const ofShop = ({ shop_id }: { shop_id: number }) => [0, session.shopId].includes(shop_id);
  const category = byId(world.categories, given.category_id, '类目不存在');
  // A shop's own brand wins over the platform's: when it is found, brand_id is ignored and the
  // brand becomes the empty entry with id 0. One of the two must exist.
  const ownBrand = world.ownBrands.find((brand) => ofShop(brand) && brand.id === given.erp_brand_id);
  const brand = entry(world.brands, ownBrand ? undefined : given.brand_id);
  if (!ownBrand && !brand.id) throw invalid('品牌不存在，请重新选择');
  // No customer is fine, but an id that matches none is passed to found with an error message. An
  // unknown staff member, by contrast, is simply stored as null.
  const customer = given.customer_id
    ? found(
        world.customers.find((one) => ofShop(one) && one.id === given.customer_id),
        '客户不存在',
      )
    : null;
  const staff = world.staff.find(({ id, boss_shop_id }) => boss_shop_id === session.shopId && id === given.staff_id);
  // The ids come as text joined by commas, so "3,5" becomes 3 and 5. A missing value turns into
  // NaN, which equals no id, and leaves the goods without accessories.
  const parts = String(given.accessories).split(',').map(Number);
  // Attributes found in these lists are stored as an entry, the others as text. The series are
  // reachable under both names that an attribute may use.
  const lists: Record<string, CatalogueEntry[]> = { ...dictionaries, p_series: world.series, series: world.series };
  const read = (key: string) => given[key as keyof InboundRequest];
  const shown = attributeFields(category.id).map(({ key }) => String(key));
  // Three cases for each attribute: one that the category doesn't show keeps the held value; one
  // with a list is looked up by its id field, as color_classification by color_classification_id;
  // any other takes the form's text, or becomes empty.
  const attributes = mapValues(stored.erp_goods_attribute, (held, key) => {
    if (!shown.includes(key)) return held;
    return lists[key] ? entry(lists[key], Number(read(`${key}_id`))) : String(read(key) ?? '');
  });
  // The child category follows the same rule as the attributes: if the form doesn't show it, the
  // stored one stays.
  const kind = shown.includes('child_category') ? given.child_category_id : stored.child_category.id;
  // Accessories that don't belong to the category are dropped, even if their ids were sent. A
  // source outside the three names gets an empty name.
  return {
    goods_title,
    front_pic,
    replenish_pic: given.replenish_pic ?? '',
    category_id: category.id,
    category: entry([category], category.id),
    child_category: entry(category.children, kind),
    brand_id: brand.id,
    brand,
    erp_brand_id: ownBrand?.id ?? null,
    erp_brand: ownBrand ? { id: ownBrand.id, name: ownBrand.chinese_brand_name } : null,
    degree: given.degree ?? 0,
    source,
    source_name: ['其他', '同行', '散客'][source] ?? '',
    customer: customer && entry([customer], customer.id),
    payee: account_number ? { account_type, account_number, account_name, bank_name } : null,
    staff: staff ? { id: staff.id, staff_name: staff.staff_name } : null,
    position_id: world.positions.find((position) => ofShop(position) && position.id === given.position_id)?.id,
    pledge_time: given.pledge_time,
    accessories: accessoriesOf(category.id).filter(({ id }) => parts.includes(id)),
    erp_goods_attribute: attributes as Goods['erp_goods_attribute'],
    word_description: given.word_description ?? '',
    inner_code: given.inner_code ?? '',
    inner_code_img: given.inner_code_img ?? '',
    detail_img: given.detail_img ?? '',
    remark: given.remark ?? '',
    remark_img: given.remark_img ?? '',
    ...(given.ai_goods_id && { ai_goods_id: given.ai_goods_id }),
  } satisfies Partial<Goods>;
}

const priceKeys: PriceKey[] = ['cost_price', 'peer_price', 'agent_price', 'retail_price'];

function pricesOf(given: InboundRequest, keys = priceKeys): Partial<Record<PriceKey, number>> {
  // Only undefined counts as not sent, so a price of 0 is kept and can overwrite an older one.
  const sent = keys.filter((key) => given[key] !== undefined);
  // Whole amounts of digits alone pass: "1200" is accepted, while "12.5", "-1" and empty text are
  // refused.
  if (sent.some((key) => !/^\d+$/.test(String(given[key])))) throw invalid('价格不正确');
  return Object.fromEntries(sent.map((key) => [key, Number(given[key])]));
}

/** A day without an hour gets the present one, so that the day's goods keep their order. */
const timeOf = (text = nowText()) => (text.length > 10 ? text : text + nowText().slice(10));

function checkCode(call: Call, code: string) {
  const { world, session } = call;
  // With code padding open, codes in the recycle bin are free again; otherwise they count as taken
  // too.
  const holders = settingsOf(call.world, call.session.shopId).is_open_code_padding
    ? world.goods
    : [...world.goods, ...recycleBin(world)];
  const isTaken = holders.some(({ stock_code }) => stock_code === code);
  // Codes of this form are the platform's to give, also those that it hasn't given yet.
  if (
    isTaken ||
    (/^VQ\d+$/.test(code) &&
      !recycleBin(world).some((one) => one.stock_code === code && one.shop_id === session.shopId))
  ) {
    throw invalid('该系统编码已被使用');
  }
}

answer(
  erpAddGoods,
  (given, call) => {
    const { goods_type = goodsTypes.other, warehouse_id, stock_code, is_sync_trade } = given;
    const prices = pricesOf(given);
    // Anything but the standard type is treated as unique, also when the field is missing.
    const in_stock_type = given.in_stock_type === stockTypes.standard ? stockTypes.standard : stockTypes.unique;
    // A payout can be open only for goods types below consigned; for the others the request is
    // ignored and the goods are booked as paid.
    const isUnpaid = given.is_recover === recoverStatus.unpaid && goods_type < goodsTypes.consigned;
    if (in_stock_type === stockTypes.standard && goods_type === goodsTypes.consigned) throw invalid('标品不支持寄卖');
    // A cost of 0 is refused like a missing one, because the payout slip needs an amount.
    if (isUnpaid && !prices.cost_price) throw invalid('成本未填不可生成打款单');
    if (is_sync_trade && !prices.peer_price) throw invalid('请先填写同行价');
    // If both kinds of identification are ticked, the first wins; 0 means none.
    const service = given.ident_type ? 1 : given.ident_type_detection ? 2 : 0;
    // The market's terms are checked before addGoods, so that a refusal doesn't leave goods in
    // stock that were never offered.
    if (is_sync_trade) checkService(call.world, service, prices.peer_price ?? 0, ownerIdOf(call));
    if (goods_type === goodsTypes.pledged && (given.goods_status_v2 === shelfStatus.on || is_sync_trade))
      throw invalid('质押商品不能上架');
    // A warehouse that doesn't exist gives undefined, which differs from 1 and leads to the same
    // refusal as a disabled one.
    if (call.world.warehouses.find(({ id }) => id === warehouse_id)?.status !== 1) throw invalid('仓库不存在或已停用');
    if (stock_code) checkCode(call, stock_code);

    const fields: Parameters<typeof addGoods>[1] = {
      ...describedBy(given, call),
      ...prices,
      shop_id: sellersShop(call).id,
      goods_type,
      in_stock_type,
      in_stock_time: timeOf(given.in_stock_time),
      goods_status_v2: given.goods_status_v2,
      recover_status: isUnpaid ? recoverStatus.unpaid : recoverStatus.paid,
    };
    // Only standard goods come in numbers; a unique item counts as 1 whatever stock_num says.
    const goods = addGoods(call, fields, {
      warehouse_id,
      count: in_stock_type === stockTypes.standard ? Number(given.stock_num) : 1,
    });
    // The chosen code replaces the one from addGoods before the goods go on the market and the
    // listeners are told, so that both meet the final code.
    if (stock_code) goods.stock_code = stock_code;
    if (is_sync_trade) putOnMarket(call, goods, { service });
    goodsBooked.tell(call.world, goods);
    const { id, goods_code, category_id, brand_id } = goods;
    const erp_ident_card_num = purseOf(call.world.purses, ownerIdOf(call)).ident_card_num;
    return { id, stock_code: goods.stock_code, goods_code, category_id, brand_id, erp_ident_card_num };
  },
  { right: 'goods_in' },
);

/** How the history names what an edit has changed; it tells no amounts, since not all who read it may see them. */
const labels: Partial<Record<keyof Goods, string>> = {
  goods_title: '商品标题',
  front_pic: '商品主图',
  replenish_pic: '商品图片',
  category_id: '类目',
  brand_id: '品牌',
  degree: '成色',
  cost_price: '成本价',
  peer_price: '同行价',
  agent_price: '代理价',
  retail_price: '零售价',
  goods_type: '商品类型',
  source: '商品来源',
  customer: '客户',
  staff: '回收人员',
  in_stock_time: '回收时间',
  pledge_time: '质押到期时间',
  position_id: '商品位置',
  accessories: '配件',
  erp_goods_attribute: '商品属性',
  word_description: '商品描述',
  remark: '备注',
};

/**
 * Prices that aren't listed here need no more than the right to edit goods.
 */
const priceRights: Partial<Record<PriceKey, RoleRight>> = {
  cost_price: 'goods_cost_price',
  peer_price: 'goods_peer_price',
};

answer(
  erpEditGoods,
  (given, call) => {
    const goods = ownGoods(call, { id: given.id });
    // Goods in a running stock check can't be edited, and this is tested before anything is
    // changed.
    refuseWhileCounted(call.world, goods.id);
    // A price that the user has no right to is left out without an error, so the stored amount
    // stays as it was.
    const prices = pricesOf(
      given,
      priceKeys.filter((key) => !priceRights[key] || hasRight(call, priceRights[key])),
    );
    // Only a 0 that was sent is refused; a cost left out is undefined and keeps the stored one.
    // The same holds for the peer price below.
    if (goods.recover_status === recoverStatus.unpaid && prices.cost_price === 0)
      throw invalid('回收打款单未打款，成本价最小为1');
    if (goods.is_sync_trade && prices.peer_price === 0) throw invalid('商品已同步至贸易，同行价不能为空');
    // With the category unchanged, the stored goods supply what the form doesn't show; otherwise
    // blank goods do. The type can be set only while it is still open, and the stock time stays
    // unless a new one is sent.
    const fields: Partial<Goods> = {
      // Another category takes nothing over from the last one.
      ...describedBy(given, call, given.category_id === goods.category_id ? goods : undefined),
      ...prices,
      in_stock_time: timeOf(given.in_stock_time ?? goods.in_stock_time),
      ...(goods.goods_type === goodsTypes.notSet && { goods_type: given.goods_type ?? goodsTypes.notSet }),
    };
    // The comparison must run before the assignment below, after which nothing would differ. It
    // looks inside objects, so an accessory list with equal content doesn't count as changed.
    // Fields without a label change unmentioned.
    const changed = (Object.keys(labels) as (keyof Goods)[]).filter(
      (key) => key in fields && !isEqual(fields[key], goods[key]),
    );
    Object.assign(goods, fields);
    writeHistory(
      call,
      goods,
      { entry: '编辑商品' },
      changed.map((key) => `修改了${labels[key]}`),
    );
    // Listeners are told last, when the goods hold the new values and the history is written.
    goodsEdited.tell(call.world, goods);
    return null;
  },
  { right: 'goods_edit' },
);
