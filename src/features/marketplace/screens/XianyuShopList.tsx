import { ScrollView, StyleSheet, Text } from 'react-native';
import { isSpecialAccount } from '@/core/gates/account';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { requestXianYuShopList } from '../api';
import { HeaderLink } from '../HeaderLink';
import { Introduction } from '../shops/Introduction';
import { ShopCard } from '../shops/ShopCard';
import { mayOpen, useService } from '../shops/useService';

const mostShops = 30;

/** The shops bound on the marketplace; without any, what the service is and the way to bind one. */
export default function XianyuShopList() {
  if (isSpecialAccount()) {
    return (
      <PageFrame title="闲鱼">
        <Text style={styles.soon}>敬请期待！</Text>
      </PageFrame>
    );
  }
  return (
    <ShopOnly title="闲鱼">
      <BoundShops />
    </ShopOnly>
  );
}

function BoundShops() {
  const page = usePage();
  const service = useService();
  const shops = useRecord({ ask: () => requestXianYuShopList(), blank: [], focus: true });
  useOthersPaid(shops.reload);

  if (shops.data?.length === 0) {
    return (
      <Introduction>
        <BottomBar>
          <MainButton title="绑定闲鱼店铺" onPress={service.bind} />
        </BottomBar>
      </Introduction>
    );
  }

  return (
    <PageFrame
      title="闲鱼"
      rightView={<HeaderLink icon="file-text" text="同步记录" onPress={() => skipPage(page, 'SyncRecordList')} />}
    >
      <RecordView record={shops}>
        {(list) => (
          <ScrollView refreshControl={<PullDown refreshing={shops.pulling} onRefresh={shops.pull} />}>
            <Touch style={styles.notice} onPress={() => skipPage(page, 'SyncRules')}>
              <Text style={styles.noticeText}>闲鱼商品 / 订单互通 / 省时又省力，详细规则说明</Text>
              <Text style={styles.noticeLink}>点击查看</Text>
            </Touch>
            {list.map((shop) => (
              <ShopCard
                key={shop.authorize_id}
                shop={shop}
                service={service}
                onPress={() => mayOpen(shop) && skipPage(page, 'XianyuShopDetail', { authorize_id: shop.authorize_id })}
              />
            ))}
            {list.length <= mostShops && (
              <Touch style={styles.add} onPress={service.bind}>
                <Icon name="link" size={36} color={colors.accent} />
                <Text style={styles.addText}>绑定店铺</Text>
              </Touch>
            )}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  soon: { ...textStyles.title, marginVertical: 'auto', textAlign: 'center' },
  notice: {
    minHeight: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  noticeText: { ...textStyles.caption, flex: 1, color: colors.body },
  noticeLink: { ...textStyles.caption, color: colors.accent },
  add: {
    ...card,
    marginTop: 0,
    marginBottom: scaleSizeW(24),
    height: scaleSizeW(120),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(12),
  },
  addText: { ...textStyles.value, color: colors.accent },
});
