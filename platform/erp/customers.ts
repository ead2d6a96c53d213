import dayjs from 'dayjs';
import { getCustomerList } from '@/erp/common/api';
import { answer, page } from '../answer';

/** Days until the next birthday, which is written as MM-DD. */
function daysUntil(birthday: string) {
  const today = dayjs().startOf('day');
  const next = dayjs(`${today.year()}-${birthday}`);
  return (next.isBefore(today) ? next.add(1, 'year') : next).diff(today, 'day');
}

/** `within` 30 means in the next 30 days, a smaller number exactly that day. */
const hasBirthday = (birthday: string, within: number) =>
  birthday !== '' && (within === 30 ? daysUntil(birthday) <= 30 : daysUntil(birthday) === within);

answer(getCustomerList, ({ keyword = '', type, gender, birthday_number, ...paging }, { world, session }) =>
  page(
    world.customers.filter(
      (customer) =>
        [0, session.shopId].includes(customer.shop_id) &&
        (type === undefined || customer.type === type) &&
        (gender === undefined || customer.gender === gender) &&
        (birthday_number === undefined || hasBirthday(customer.birthday, Number(birthday_number))) &&
        `${customer.name}${customer.phone}`.includes(keyword),
    ),
    paging,
  ),
);
