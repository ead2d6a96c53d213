import { isEqual } from '@/core/format/text';
import { isMobile } from '@/core/format/validator';
import { addNewOrUpdateAddress, addressDel, getMyAddressList } from '@/features/address/api';
import { answer, page, Refusal } from '../answer';
import { nextId } from '../records';
import { addresses, addressesOf, ownAddress } from './records';

answer(getMyAddressList, (paging, { world, session }) => page(addressesOf(world, session.userId), paging));

answer(addNewOrUpdateAddress, ({ id, name, phone, province, city, area, address, is_default }, { world, session }) => {
  const fields = { name, phone, province, city, area, address };
  if (!Object.values(fields).every(Boolean) || !isMobile(phone)) throw new Refusal(40001, '地址信息不完整');
  const book = addressesOf(world, session.userId);
  // The same address sent again, as after a lost answer, stays one entry.
  const known =
    id === undefined ? book.find((one) => isEqual(one, { ...one, ...fields })) : ownAddress(world, session.userId, id);
  if (is_default) for (const one of book) one.is_default = 0;
  const saved = { id: known?.id ?? nextId(addresses(world)), user_id: session.userId, ...fields, is_default };
  if (known) Object.assign(known, saved);
  else addresses(world).push(saved);
  return { id: saved.id };
});

answer(addressDel, ({ id }, { world, session }) => {
  const all = addresses(world);
  const index = all.findIndex((one) => one.id === id && one.user_id === session.userId);
  if (index >= 0) all.splice(index, 1);
});
