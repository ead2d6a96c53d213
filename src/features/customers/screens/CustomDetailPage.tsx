import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { phoneHide } from '@/core/format/input';
import { formatPrice } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { closePage, openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { BgPageTop } from '@/erp/common/header/BgPageTop';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { erpCustomerDetail } from '../api';
import { AccountIcon, GenderAvatar } from '../icons';
import { accountKinds, customerTypes } from '../rules';
import { accountTypes, type CustomerDetail, type PayeeAccount } from '../types';

const histories = [
  {
    field: 'goods_statistics',
    title: '回收数据',
    note: '删除、退货等不计数据',
    more: '商品明细',
    screen: 'CustomRecycleListPage',
    labels: ['累计回收数', '累计回收额'],
  },
  {
    field: 'order_statistics',
    title: '销售数据',
    note: '售后、关闭订单不计数据',
    more: '订单明细',
    screen: 'CustomOrderListPage',
    labels: ['累计购买数', '累计购买额'],
  },
] as const;

/** One customer: who it is, what the shop has bought and sold, and where money is paid. */
export default function CustomDetailPage({ route }: ScreenProps<'CustomDetailPage'>) {
  const page = usePage();
  const id = route.params?.id;
  const customer = useRecord({ ask: id ? () => erpCustomerDetail({ id }) : undefined, of: [id] });

  // The form sends the whole customer, accounts included: begun with what has been shown for a while, it would undo
  // newer changes.
  const edit = useLockFn(async () => {
    if (!(await hasPermisson('customer_manage'))) return noPermissionToast();
    const data = id && (await succeed(erpCustomerDetail({ id, loading: true })))?.data;
    if (data) openPage(page, 'BuildCustomPage', { data, callback: customer.reload });
  });

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <BgPageTop title="客户详情" goBack={() => closePage(page)} />
      <RecordView record={customer}>
        {(data) => (
          <ScrollView contentContainerStyle={cardStyles.page}>
            <Person data={data} onEdit={edit} />
            {histories.map(
              ({ field, screen, labels, ...heading }) =>
                data[field] && (
                  <View key={field} style={cardStyles.card}>
                    <SectionTitle {...heading} onMore={() => skipPage(page, screen, { c_id: data.id })} />
                    <FigureRow
                      figures={[
                        [labels[0], data[field].num],
                        [labels[1], `¥${formatPrice((data[field].total_price ?? 0) / 1_000_000)}万`],
                      ]}
                    />
                  </View>
                ),
            )}
            {Boolean(data.account?.length) && (
              <View style={cardStyles.card}>
                <SectionTitle title="收款账户" />
                {data.account?.map((account) => (
                  <Account key={account.id} {...account} />
                ))}
              </View>
            )}
            <View style={cardStyles.card}>
              <SectionTitle title="其他信息" />
              <View>
                <FactRow label="最后更新" value={data.updated_by_info?.staff_name} />
                <FactRow label="最后更新时间" value={data.updated_at} />
                <FactRow label="创建人" value={data.creator_info?.staff_name} />
                <FactRow label="创建时间" value={data.created_at} />
              </View>
            </View>
          </ScrollView>
        )}
      </RecordView>
    </View>
  );
}

const Person = ({ data, onEdit }: { data: CustomerDetail; onEdit: () => unknown }) => (
  <View style={cardStyles.card}>
    <View style={styles.head}>
      <GenderAvatar gender={data.gender} size={104} />
      <View style={styles.texts}>
        <View style={cardStyles.line}>
          <Text numberOfLines={2} style={styles.name}>
            {data.name}
          </Text>
          <Text style={styles.gender}>{ErpUtil.getGender(data.gender)}</Text>
          <Tag text={data.type === 0 ? '未知' : customerTypes[data.type]} />
        </View>
        {Boolean(data.phone) && <Text style={textStyles.label}>{phoneHide(data.phone)}</Text>}
      </View>
      {data.id !== 1 && <MainButton isSmall kind="outlined" title="编辑" onPress={onEdit} />}
    </View>
    <View style={cardStyles.foot}>
      <View style={styles.texts}>
        <Caption>微信号：{data.wechat}</Caption>
      </View>
      <View style={styles.texts}>
        <Caption>
          生日：{data.year ? `${data.year}年` : ''}
          {data.birthday_date}
        </Caption>
      </View>
    </View>
    <Text numberOfLines={3} style={textStyles.caption}>
      备注：{data.memo}
    </Text>
  </View>
);

const Account = ({ type = 0, account_name, account_number, bank_name }: PayeeAccount) => (
  <View style={styles.account}>
    <FactRow label="账户姓名" value={account_name} />
    <FactRow
      label="账户类型"
      value={
        <View style={cardStyles.line}>
          <AccountIcon type={type} size={30} />
          <Text style={textStyles.value}>{accountKinds[type - 1]}</Text>
        </View>
      }
    />
    {type === accountTypes.bankCard && <FactRow label="银行名称" value={bank_name} />}
    <FactRow label={type === accountTypes.bankCard ? '银行卡号' : '收款账号'} value={account_number} />
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  name: { ...textStyles.title, flexShrink: 1 },
  gender: { ...textStyles.caption, flexShrink: 0 },
  account: {
    paddingVertical: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(24),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
});
