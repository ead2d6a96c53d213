import { StyleSheet, Text, View } from 'react-native';
import { isDebug } from '@/core/config';
import { lacksWorkbench, neededGoods } from '@/core/gates';
import { frontPage, goBack, goPage, isInFront, openPage } from '@/core/navigation/navigation';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { dispatch, useStore } from '@/store/store';
import { Window } from '../dialog/Window';
import { Icon } from '../Icon';
import { MainButton } from '../MainButton';
import { launchMini } from '../share/wechat';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

const hide = () => dispatch({ type: 'SHOW_LOCK', lockVisible: false });

async function openWorkbench() {
  const page = frontPage();
  const needsForm = await dataOf(lacksWorkbench());
  if (needsForm === undefined || !isInFront(page)) return;
  hide();
  if (needsForm) openPage(page, 'HomeGuidePage');
  else goPage('ErpTab', { screen: '工作台' });
}

const goConnect = () => launchMini('/pages/vip/connect?name=chat_wx_1', isDebug);

/** Stands before the goods of the peer market: says what the shop still lacks, and leads there. */
export function UnLockModal() {
  const visible = useStore((state) => state.lockVisible);
  const count = useStore((state) => state.tradeInfo.erp_goods_count ?? 0);
  const leave = () => {
    hide();
    goBack();
  };
  return (
    <Window visible={visible} onRequestClose={leave}>
      <View style={styles.dim}>
        <View style={styles.card}>
          <View style={styles.badge}>
            <Icon name="lock-keyhole" size={60} color={colors.accent} />
          </View>
          <Text style={styles.title}>{`${count > 0 ? '再' : ''}入库 ${neededGoods - count} 件商品，解锁同行货源`}</Text>
          <Text
            style={styles.text}
          >{`工作台满 ${neededGoods} 件商品的店铺，可以查看全国同行的货源，直接议价、下单。`}</Text>
          {count > 0 && <Progress count={count} />}
          <MainButton title="去工作台入库" style={styles.button} onPress={openWorkbench} />
          <MainButton title="联系顾问开通" kind="outlined" style={styles.button} onPress={goConnect} />
          <Text style={styles.note}>会员、加盟商、商学院学员无需满足件数</Text>
          <Touch label="关闭" style={styles.close} onPress={hide}>
            <Icon name="x" size={44} color={colors.caption} />
          </Touch>
        </View>
      </View>
    </Window>
  );
}

const Progress = ({ count }: { count: number }) => (
  <View style={styles.progress}>
    <View style={styles.figures}>
      <Text style={styles.caption}>工作台商品</Text>
      <Text style={styles.caption}>
        <Text style={styles.count}>{count}</Text>
        {` / ${neededGoods} 件`}
      </Text>
    </View>
    <View style={styles.track}>
      <View style={[styles.bar, { width: `${(count / neededGoods) * 100}%` }]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.45)' },
  card: {
    width: scaleSizeW(638),
    alignItems: 'center',
    paddingTop: scaleSizeW(56),
    paddingHorizontal: scaleSizeW(40),
    paddingBottom: scaleSizeW(40),
    borderRadius: scaleSizeW(32),
    backgroundColor: colors.card,
  },
  badge: {
    width: scaleSizeW(128),
    height: scaleSizeW(128),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(64),
    backgroundColor: colors.accentSoft,
  },
  title: { marginTop: scaleSizeW(32), color: colors.text, fontSize: scaleSizeW(34), fontWeight: 'bold' },
  text: {
    marginTop: scaleSizeW(16),
    color: colors.body,
    fontSize: scaleSizeW(26),
    lineHeight: scaleSizeW(40),
    textAlign: 'center',
  },
  progress: {
    alignSelf: 'stretch',
    marginTop: scaleSizeW(32),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.page,
  },
  figures: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  caption: textStyles.caption,
  count: { color: colors.text, fontSize: scaleSizeW(36), fontWeight: 'bold' },
  track: {
    height: scaleSizeW(12),
    marginTop: scaleSizeW(16),
    borderRadius: scaleSizeW(6),
    backgroundColor: colors.line,
  },
  bar: { height: '100%', borderRadius: scaleSizeW(6), backgroundColor: colors.accent },
  button: { alignSelf: 'stretch', marginTop: scaleSizeW(24) },
  note: { ...textStyles.caption, marginTop: scaleSizeW(24) },
  close: { position: 'absolute', top: 0, right: 0, padding: scaleSizeW(24) },
});
