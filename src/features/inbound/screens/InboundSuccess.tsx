import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { categoryIds } from '@/core/codes/categories';
import { goodsTypes } from '@/core/codes/goods';
import { useLockFn } from '@/core/lock';
import { goPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { toIdentifyChooseSerial } from '@/features/identify/shared/IdentHelper';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { OutcomeMark } from '@/ui/page/ResultPage';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';

/** Says that a goods item is booked in, and offers what usually comes next. */
export default function InboundSuccess({ route }: ScreenProps<'GoodsOk'>) {
  const { id, stock_code, goods_code = '', type, goods_type, category_id, callBack } = route.params ?? {};
  const freeCount = Number(route.params?.erp_ident_card_num);
  const page = usePage();
  useEffect(() => {
    eventWithUserId('SAAS.PutInGoods.PutSuccess');
  }, []);

  // The simple stock book names its goods by their code alone, and has no workbench to go on in.
  const isLite = stock_code && id === undefined;

  const identify = useLockFn(async () => {
    if (!(await SessionStore.isBoss())) return ToastBox.show('员工不能进行图片鉴定！');
    const goods = isLite
      ? (await succeed(nonePSAGoodsDetail({ stock_code, loading: true })))?.data
      : (route.params ?? {});
    if (!goods) return;
    await toIdentifyChooseSerial(page, goods.brand_id ?? 0, Number(goods.category_id) || 0, goods_code);
  });

  return (
    <PageFrame title="入库成功">
      <ScrollView>
        <View style={styles.card}>
          <OutcomeMark outcome="success" />
          <Text style={styles.heading}>入库成功</Text>
          <Text selectable style={textStyles.label}>
            商品编码：{stock_code}
          </Text>
          {type === 'sync' && <Tag text="已同步Quor贸易" tone="success" />}
          <View style={styles.buttons}>
            {isLite ? (
              <>
                <MainButton title="继续入库" onPress={() => swapPage(page, 'PutInGoods', { callBack })} />
                <MainButton
                  kind="outlined"
                  title="查看商品"
                  onPress={() => goPage('StockGoodsDetailView', { stock_code })}
                />
              </>
            ) : (
              <>
                <MainButton
                  title="继续入库"
                  onPress={() =>
                    swapPage(page, 'Inbound', { goods_type: goods_type ?? undefined, category_id, type: 'in' })
                  }
                />
                {Number(goods_type) !== goodsTypes.pledged && (
                  <MainButton kind="outlined" title="打印标签" onPress={() => skipPage(page, 'PrintLabel', { id })} />
                )}
                <MainButton kind="outlined" title="回到工作台" onPress={() => goPage('ErpTab', { screen: '工作台' })} />
              </>
            )}
          </View>
        </View>
        {Number(category_id) !== categoryIds.other && (
          <>
            <Touch style={styles.identify} onPress={identify}>
              <Icon name="shield-check" size={36} color={colors.accent} />
              <Text style={[textStyles.value, freeCount > 0 && styles.wide]}>图片鉴定，为您保驾护航</Text>
              {freeCount > 0 && <Text style={styles.count}>店铺剩余免费次数({freeCount})</Text>}
            </Touch>
            <Text style={styles.hint}>温馨提示：已入库的商品可以在商品详情页发起鉴定</Text>
          </>
        )}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, alignItems: 'center', gap: scaleSizeW(16), padding: scaleSizeW(48), paddingTop: scaleSizeW(72) },
  heading: { ...textStyles.title, marginTop: scaleSizeW(12), fontSize: scaleSizeW(40) },
  buttons: { alignSelf: 'stretch', gap: scaleSizeW(24), marginTop: scaleSizeW(40) },
  identify: {
    ...card,
    minHeight: scaleSizeW(104),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(12),
    borderWidth: 1,
    borderColor: colors.line,
  },
  wide: { flex: 1 },
  count: { ...textStyles.caption, color: colors.accent },
  hint: { ...textStyles.caption, margin: scaleSizeW(24), textAlign: 'center' },
});
