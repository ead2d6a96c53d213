/*
 * Keeps a shop's customer book: lists it with filters, counts it, shows one customer in detail and
 * saves new or changed ones. Reads go through bookOf, which limits them to the session's shop and
 * the shared customers, and the list and its counts use the same matching, so they agree. Trade
 * figures are worked out from goods and sales at each request and not stored. Saving changes the
 * customer in place and records in stamps who did it and when.
 */
import dayjs from 'dayjs';
import { sumBy } from 'es-toolkit';
import { saleStatus } from '@/core/codes/sales';
import { isMobile } from '@/core/format/validator';
import { type CustomerQuery, getCustomerList } from '@/erp/common/api';
import { erpCustomerDetail, getCustomerListCount, saveCustomer } from '@/features/customers/api';
import { answer, type Call, page, Refusal } from '../answer';
import { daysAgo, now, nowText } from '../clock';
import { byId, hasWord, nextId, records } from '../records';
import { figuresOf, salesOf, takenBackNum } from '../sales/records';
import { staffOf } from '../standing';
import type { Customer, PayeeAccount } from '../world/customers';
import { piecesOf } from '../world/goods';

interface Stamp {
  staff_name: string;
  at: string;
}

/** Who added a customer and who changed it last; the sample customers are the owner's. */
const stamps = records(() => new Map<number, { created: Stamp; updated: Stamp }>());

/**
 * A customer without an entry in stamps gets a computed one: id 5 counts as added 395 days ago, so
 * higher ids look younger. It also counts as last updated at that time.
 */
function stampsOf({ world, session }: Call, { id }: Customer) {
  const owner = world.staff.find(({ boss_shop_id, is_default }) => boss_shop_id === session.shopId && is_default);
  const created = { staff_name: owner?.staff_name ?? '', at: daysAgo(400 - id) };
  return stamps(world).get(id) ?? { created, updated: created };
}

/** Days until the next birthday, which is written as MM-DD. */
function daysUntil(birthday: string) {
  // Cutting to the start of the day makes a birthday today count as 0 days away; with the time
  // left in, it would lie before now and move to next year.
  const today = dayjs(now()).startOf('day');
  // On 10 March 2025, 03-12 gives 2, while 03-09 is already past and gives 364.
  const next = dayjs(`${today.year()}-${birthday}`);
  return (next.isBefore(today) ? next.add(1, 'year') : next).diff(today, 'day');
}

/** `within` 30 means in the next 30 days, a smaller number exactly that day. */
const hasBirthday = (birthday: string, within: number) =>
  birthday !== '' && (within === 30 ? daysUntil(birthday) <= 30 : daysUntil(birthday) === within);

/**
 * Customers with shop_id 0 belong to every shop's book.
 */
const bookOf = ({ world, session }: Call) =>
  world.customers.filter(({ shop_id }) => [0, session.shopId].includes(shop_id));

const ownCustomer = (call: Call, id: number) => byId(bookOf(call), id, '客户不存在');

/** The default customer, then those added since the start, the newest first, then the others. */
function matching(call: Call, { keyword, type, gender, birthday_number }: CustomerQuery) {
  const since = (customer: Customer) => stampsOf(call, customer).created.at;
  // The times are compared as text, so they must be written in a form that sorts by time. An edit
  // does not make a customer new, because the time of creation is used.
  const isNew = (customer: Customer) => since(customer) > daysAgo(30);
  // The default customer is taken to be the first in the book. It passes the filters below like
  // the others, so a search can leave it out.
  const [standard, ...others] = bookOf(call);
  return [
    ...(standard ? [standard] : []),
    ...others.filter(isNew).reverse(),
    ...others.filter((one) => !isNew(one)),
  ].filter(
    (customer) =>
      (type === undefined || customer.type === type) &&
      (gender === undefined || customer.gender === gender) &&
      (birthday_number === undefined || hasBirthday(customer.birthday, Number(birthday_number))) &&
      hasWord(keyword, customer.name, customer.phone),
  );
}

/**
 * A shared customer has dealings with several shops, so both goods and sales are limited to the
 * session's shop. Closed sales don't count, and pieces taken back are subtracted: a sale of 3 with
 * 1 returned adds 2.
 */
function dealingsOf({ world, session }: Call, { id }: Customer) {
  const goods = world.goods.filter(({ shop_id, customer }) => shop_id === session.shopId && customer?.id === id);
  const sales = salesOf(world, session.shopId).filter(
    ({ c_id, order_status }) => c_id === id && order_status !== saleStatus.closed,
  );
  return {
    goods_statistics: {
      num: sumBy(goods, piecesOf),
      total_price: sumBy(goods, (one) => one.cost_price * piecesOf(one)),
    },
    order_statistics: {
      num: sumBy(sales, (sale) => sale.goods_num - takenBackNum(sale)),
      total_price: sumBy(sales, (sale) => figuresOf(sale).money),
    },
  };
}

function rowOf(call: Call, customer: Customer) {
  // The payee accounts stay out of the list rows; the detail answer includes them.
  const { account, ...fields } = customer;
  const { goods_statistics, order_statistics } = dealingsOf(call, customer);
  // Counts full years: born 1990-05-20, a customer is 34 on 2025-05-19. Without a year the age is
  // 0, and a date in the future is raised to 0 below.
  const age = customer.year ? dayjs(now()).diff(`${customer.year}-${customer.birthday}`, 'year') : 0;
  return { ...fields, age: Math.max(0, age), goods_count: goods_statistics.num, order_count: order_statistics.num };
}

answer(getCustomerList, (query, call) => {
  // The page is cut first, so the dealings are computed just for the customers on it.
  const { data, ...place } = page(matching(call, query), query);
  return { ...place, data: data.map((customer) => rowOf(call, customer)) };
});

answer(getCustomerListCount, (query, call) => {
  // Sums over all matching customers, whatever page the list shows.
  const rows = matching(call, query).map((customer) => rowOf(call, customer));
  return {
    customer_num: rows.length,
    recycle_num: sumBy(rows, ({ goods_count }) => goods_count),
    buy_num: sumBy(rows, ({ order_count }) => order_count),
  };
});

answer(erpCustomerDetail, ({ id }, call) => {
  const customer = ownCustomer(call, id);
  const { created, updated } = stampsOf(call, customer);
  // The birthday is formatted in 2024, a leap year, so 02-29 keeps its date. An empty birthday
  // stays an empty string.
  return {
    ...customer,
    ...dealingsOf(call, customer),
    birthday_date: customer.birthday && dayjs(`2024-${customer.birthday}`).format('M月D日'),
    creator_info: { staff_name: created.staff_name },
    created_at: created.at,
    updated_by_info: { staff_name: updated.staff_name },
    updated_at: updated.at,
  };
});

const invalid = (message: string) => new Refusal(41600, message);

answer(
  saveCustomer,
  ({ id, name, phone, type, gender, wechat = '', memo = '', year = '', birthday = '', account }, call) => {
    const { world, session } = call;
    // No id means a new customer; an id outside the shop's book is refused here.
    const old = id === undefined ? undefined : ownCustomer(call, id);
    // The default customer is shared by all shops, so a change by one would show in the others.
    if (old?.shop_id === 0) throw invalid('默认客户不能修改');
    if (!name?.trim() || ![1, 2, 3].includes(type) || ![1, 2].includes(gender)) throw invalid('客户信息不完整');
    if (phone && !isMobile(phone)) throw invalid('请输入正确的手机号');
    // The form sends the full date. Day.js rolls an impossible one over, 2023-02-30 to 2023-03-02,
    // so a text that changes on the way back is not a real date.
    if (birthday && dayjs(birthday).format('YYYY-MM-DD') !== birthday) throw invalid('生日不正确');
    // The comparison with old lets a customer be saved again with the same number.
    if (phone && bookOf(call).some((other) => other !== old && other.phone === phone)) {
      throw invalid('该手机号的客户已存在');
    }
    // Without a phone number, name and WeChat together tell customers apart. This is checked for
    // new customers, not for edits.
    const isTwin = (other: Customer) => other.name === name.trim() && !other.phone && (other.wechat ?? '') === wechat;
    if (!old && !phone && bookOf(call).some(isTwin)) throw invalid('已有同名客户，请填写手机号或微信号以区分');
    // Accounts are numbered across all customers. New ones add their index, so with 20 as the
    // first free id the accounts 7, none, none become 7, 21, 22: gaps can occur, clashes within
    // the form cannot.
    const firstFree = nextId(world.customers.flatMap((customer) => customer.account));
    // A customer with a customer_shop_id keeps the old phone, whatever the form says. The birthday
    // loses its year, 1990-05-20 becoming 05-20, the form that daysUntil expects.
    const fields = {
      name: name.trim(),
      phone: old?.customer_shop_id ? old.phone : phone,
      type: type as Customer['type'],
      gender: gender as Customer['gender'],
      wechat,
      memo,
      year,
      birthday: birthday.slice(5),
      account: account.map(
        (one, index) => ({ bank_name: '', ...one, id: one.id ?? firstFree + index }) as PayeeAccount,
      ),
    };
    const customer = old
      ? Object.assign(old, fields)
      : { ...fields, id: nextId(world.customers), shop_id: session.shopId, customer_shop_id: null };
    // New customers must go to the end, because matching reverses the new ones to show the newest
    // first.
    if (!old) world.customers.push(customer);
    // Goods carry their own copy of the customer's name, which would otherwise go stale after a
    // rename.
    for (const goods of world.goods) if (goods.customer?.id === customer.id) goods.customer.name = customer.name;

    const updated = { staff_name: staffOf(call)?.staff_name ?? '', at: nowText() };
    // An edit keeps the first stamp, even a computed one, and replaces the second.
    stamps(world).set(customer.id, { created: old ? stampsOf(call, old).created : updated, updated });
  },
  { right: 'customer_manage' },
);
