/*
 * Keeps the payout accounts of the shops and answers the calls that list, add, edit, delete and
 * choose the default among them. The accounts of different shops share one array per world, and
 * payeesOf narrows it to the shop of the session. That filter hands on the stored objects
 * themselves, so writing to one changes the record.
 */
import {
  addConsignmentAccount,
  delConsignmentAccount,
  editConsignmentAccount,
  getConsignmentAccountList,
  setDefaultConsignmentAccount,
} from '@/features/consignment/api';
import type { PayeeFields } from '@/features/consignment/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { paying } from '../finance/rules';
import { byId, nextId, records } from '../records';
import { shopOf, userOf } from '../standing';

type Payee = PayeeFields & { id: number; shop_id: number; is_default: number };

/** The accounts into which the chain pays the shops. */
export const payees = records((world): Payee[] => {
  const own = { shop_id: 101, account_name: userOf(world, 1).nickname ?? '' };
  return [
    {
      ...own,
      id: 1,
      account_type: 0,
      bank_name: '招商银行杭州湖滨支行',
      account_number: '6225880100002601',
      is_default: 1,
    },
    { ...own, id: 2, account_type: 1, bank_name: '', account_number: '13800000001', is_default: 0 },
  ];
});

export const payeesOf = (call: Call) => payees(call.world).filter(({ shop_id }) => shop_id === call.session.shopId);

const ownPayee = (call: Call, payeeId: number) => byId(payeesOf(call), payeeId, '收款账号不存在');

/**
 * Returns just the four editable fields, so an id, shop_id or is_default in the request never
 * reaches the record. A bank card (0) needs a bank name, type 1 doesn't. ownId leaves the edited
 * account out of the duplicate check, or saving it with its number unchanged would be refused.
 */
function checked(call: Call, { account_type, account_name, bank_name, account_number }: PayeeFields, ownId?: number) {
  refuseUnless(
    account_name && account_number && (account_type === 1 || (account_type === 0 && bank_name)),
    '请填写完整的账号信息',
  );
  refuseUnless(
    !payeesOf(call).some((one) => one.id !== ownId && one.account_number === account_number),
    '该收款账号已存在',
  );
  return { account_type, account_name, bank_name, account_number };
}

answer(getConsignmentAccountList, (paging, call) =>
  page(
    payeesOf(call)
      .sort((one, other) => other.is_default - one.is_default || other.id - one.id)
      .map((payee) => ({ ...payee, account_type_text: payee.account_type === 0 ? '银行卡' : '支付宝' })),
    paging,
  ),
);

answer(
  addConsignmentAccount,
  (fields, call) => {
    const all = payees(call.world);
    // The argument is built before push runs, so a shop's first account counts 0 others and
    // becomes the default (1).
    all.push({
      ...checked(call, fields),
      id: nextId(all),
      shop_id: shopOf(call).id,
      is_default: Number(payeesOf(call).length === 0),
    });
  },
  paying,
);

answer(
  editConsignmentAccount,
  (fields, call) => {
    Object.assign(ownPayee(call, fields.id), checked(call, fields, fields.id));
  },
  paying,
);

answer(
  delConsignmentAccount,
  ({ id }, call) => {
    const all = payees(call.world);
    all.splice(all.indexOf(ownPayee(call, id)), 1);
  },
  paying,
);

answer(
  setDefaultConsignmentAccount,
  ({ id }, call) => {
    const chosen = ownPayee(call, id);
    // Clears the old default in the same pass, so the shop ends with exactly one.
    for (const payee of payeesOf(call)) payee.is_default = Number(payee === chosen);
  },
  paying,
);
