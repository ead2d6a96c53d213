import { useState } from 'react';
import { Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { getStaffList } from '@/erp/common/api';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, FormLine } from '@/ui/form/FormRow';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { requestXianYuSetSalesperson, requestXianYuShopList } from '../api';
import { HeaderLink } from '../HeaderLink';
import { SalespersonModal } from '../shops/SalespersonModal';
import { ShopCard } from '../shops/ShopCard';
import { useService } from '../shops/useService';

/** One bound shop: the ways to its goods, its salesperson, its renewal and its rule. */
export default function XianyuShopDetail({ route }: ScreenProps<'XianyuShopDetail'>) {
  const authorize_id = route.params?.authorize_id;
  const page = usePage();
  const service = useService();
  const [isChoosing, setIsChoosing] = useState(false);
  const shop = useRecord({
    ask: () => requestXianYuShopList(),
    read: (shops) => shops.find((one) => one.authorize_id === authorize_id),
    focus: true,
  });
  useOthersPaid(shop.reload);
  const staff = useRecord({
    ask: () => getStaffList({ is_enable: 1 }),
    read: (rows) => rows.map(({ id, staff_name, staff_phone }) => ({ id, name: staff_name, phone: staff_phone ?? '' })),
    isQuiet: true,
  });

  const openGoods = (is_sync: number) => skipPage(page, 'ErpXianYuGoodsList', { authorize_id, is_sync });
  const chooseSalesperson = () => {
    if (staff.failure) staff.reload();
    setIsChoosing(true);
  };
  const send = useSendOnce(authorize_id);
  const saveSalesperson = (staff_id: number) =>
    send({
      call: () => requestXianYuSetSalesperson({ authorize_id, staff_id, loading: true }),
      lookIn: '店铺详情',
      isEdit: true,
      form: staff_id,
      successToast: '设置成功',
      onDone() {
        shop.change({ staff_id });
        setIsChoosing(false);
      },
    });

  return (
    <PageFrame
      title="店铺详情"
      rightView={
        <HeaderLink
          icon="settings"
          text="自动同步设置"
          onPress={() => skipPage(page, 'SetSyncShopRules', { authorize_id })}
        />
      }
    >
      <RecordView record={shop}>
        {(data) => (
          <FormBody>
            <ShopCard shop={data} service={service} />
            <FormCard title="商品">
              <FormLine label="未同步商品" onPress={() => openGoods(0)}>
                <Text style={textStyles.caption}>批量同步到闲鱼</Text>
              </FormLine>
              <FormLine label="已同步商品" onPress={() => openGoods(1)}>
                <Text style={textStyles.caption}>改价、删除</Text>
              </FormLine>
            </FormCard>
            {isSettled(staff) && (
              <FormCard title="订单">
                <ChoiceRow
                  label="开单销售"
                  placeholder="请选择"
                  value={staff.data?.find(({ id }) => id === data.staff_id)?.name ?? ''}
                  onPress={chooseSalesperson}
                />
              </FormCard>
            )}
          </FormBody>
        )}
      </RecordView>
      <SalespersonModal
        visible={isChoosing}
        id={shop.data?.staff_id}
        list={staff.data ?? []}
        handleCancel={() => setIsChoosing(false)}
        handleConfirm={saveSalesperson}
      />
    </PageFrame>
  );
}
