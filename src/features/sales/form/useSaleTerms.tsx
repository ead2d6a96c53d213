import { useRef, useState } from 'react';
import { getUserCertification } from '@/core/api';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useToday } from '@/core/useToday';
import { requestShopAppList } from '@/erp/common/filter/api';
import { DateModal } from '@/erp/common/filter/DateModal';
import type { ReceiverAddress } from '@/erp/common/order/types';
import type { GoodsLock } from '@/features/locks/types';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { receiverOf } from '../rules';
import { channels, type SaleOrder } from '../types';
import { type Entry, InBoundTypeModal, SaleRoadModal } from './ChoiceSheets';

/** What a sale is apart from its goods. */
export interface SaleTerms {
  customer?: Entry & { type?: number };
  channel?: Entry;
  /** The shop's account on the marketplace, for that channel. */
  xianYuShop?: Entry;
  subShop?: Entry;
  salesperson?: Entry;
  sales_time: string;
  /** 1 to be shipped, 2 not. */
  is_send: number;
  receiver: ReceiverAddress;
  remark: string;
  pictures: string[];
}

export const sendChoices = ['需要发货', '无需发货'];

export const entryOf = (id?: number | null, name = '') => (id ? { id, name } : undefined);

/** What an order and a lock both tell. */
export const termsOf = (record: SaleOrder | GoodsLock, staff?: { id: number; staff_name: string } | null) => ({
  customer: entryOf(record.c_id, record.c_name),
  salesperson: entryOf(staff?.id, staff?.staff_name),
  // A shop with the id 0 is a choice too.
  subShop: record.sub_shop_id == null ? undefined : { id: record.sub_shop_id, name: record.sub_shop_name ?? '' },
  pictures: commaList(record.leave_bottom_img),
});

const permitted = (shops: { id: number; shop_name: string; has_permission: number }[]) =>
  shops.filter(({ has_permission }) => has_permission === 1).map(({ id, shop_name }) => ({ id, name: shop_name }));

/** The terms on both sale forms, with the ways to choose them. Draw `overlay` inside the screen. */
export function useSaleTerms({ takesOnlyShop = false } = {}) {
  const page = usePage();
  const [entered, setTerms] = useSetState<Omit<SaleTerms, 'sales_time'> & { sales_time?: string }>({
    is_send: 1,
    receiver: receiverOf(),
    remark: '',
    pictures: [],
  });
  const terms: SaleTerms = { sales_time: useToday(), ...entered };
  const [sheet, setSheet] = useState<'channel' | 'subShop' | 'date'>();

  const account = useRecord({ ask: () => getUserCertification(), isQuiet: true });
  const isFranchisee = account.data?.is_franchisee === 1;
  const staff_id = terms.salesperson?.id;
  // An order or a lock keeps its sub-shop until another salesperson is chosen, whatever the first may sell for now.
  const isOtherSeller = useRef(false);
  const shops = useRecord({
    ask: isFranchisee && staff_id ? () => requestShopAppList({ staff_id }) : undefined,
    of: [staff_id],
    isQuiet: true,
    onLoaded(loaded) {
      const allowed = permitted(loaded);
      const [only, ...others] = allowed;
      if (takesOnlyShop && only && others.length === 0) return setTerms({ subShop: only });
      const { subShop } = terms;
      if (!isOtherSeller.current || !subShop?.id || allowed.some(({ id }) => id === subShop.id)) return;
      setTerms({ subShop: undefined });
      ToastBox.show('该销售员无此渠道店铺权限，请重新选择！');
    },
  });

  // Where one sheet follows another, the first tells that it has closed when the second is open already.
  const hide = (name: typeof sheet) => () => setSheet((open) => (open === name ? undefined : open));
  const take = (chosen: Partial<SaleTerms>) => {
    setTerms(chosen);
    setSheet(undefined);
  };

  return {
    terms,
    setTerms,
    /** Tells whether a sub-shop is among the terms. */
    account,
    isFranchisee,
    mustChooseShop: (shops.data?.length ?? 0) > 1,
    /** The answer may fill in a sub-shop, ask for one, or take away what another salesperson may not sell for. */
    shopWait: !isSettled(shops) && '正在获取渠道店铺，请稍后再试',
    /** As every way of selling sends them. */
    fields: {
      order_source: terms.channel?.id ?? 0,
      sales_time: terms.sales_time,
      is_send: terms.is_send,
      sale_staff_id: staff_id,
      sub_shop_id: ((!account.data || isFranchisee) && terms.subShop?.id) || undefined,
      ...(terms.receiver.express_name ? terms.receiver : {}),
    },
    openSheet: setSheet,
    chooseSalesperson: () =>
      skipPage(page, 'ErpSelectEmpSingleListPage', {
        callback({ id, staff_name }) {
          isOtherSeller.current ||= id !== staff_id;
          setTerms({ salesperson: { id, name: staff_name } });
        },
      }),
    chooseReceiver: () =>
      skipPage(page, 'InputAddressPage', { address: terms.receiver, callback: (receiver) => setTerms({ receiver }) }),
    overlay: (
      <>
        <SaleRoadModal
          visible={sheet === 'channel'}
          value={terms.channel}
          handleClose={hide('channel')}
          handleConfirm={(channel) =>
            take({ channel, ...(channel?.id !== channels.xianYu && { xianYuShop: undefined }) })
          }
        />
        <InBoundTypeModal
          visible={sheet === 'subShop'}
          list={permitted(shops.data ?? [])}
          value={terms.subShop}
          handleClose={hide('subShop')}
          handleConfirm={(subShop) => take({ subShop })}
        />
        <DateModal
          visible={sheet === 'date'}
          date={terms.sales_time}
          handleCancel={hide('date')}
          handleConfirm={(sales_time) => take({ sales_time })}
        />
      </>
    ),
  };
}
