import { StyleSheet, Text, View } from 'react-native';
import { buildSettings, isDebug } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { shareThumb } from '@/ui/share/picture';
import { shareCard, wechatReady } from '@/ui/share/wechat';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { shareShopLog } from '../api';

interface ShareFGoodsModalProps {
  visible: boolean;
  /** May come twice for one closing. */
  handleCancel?: () => void;
  /** The goods' picture. */
  shareUrl: string;
  shareTitle?: string;
  stock_code: string;
}

/** Sends franchise goods to a WeChat friend, as a card of the mini-program. */
export function ShareFGoodsModal({ visible, handleCancel, shareUrl, shareTitle, stock_code }: ShareFGoodsModalProps) {
  const share = useLockFn(async () => {
    handleCancel?.();
    if (!(await wechatReady())) return;
    const log = await dataOf(shareShopLog({ stock_code }));
    if (!log) return ToastBox.show('分享失败');
    const picture = await shareThumb(shareUrl);
    const path = `pages/index/check?scene=${encodeURIComponent(`id=${stock_code}&t=2&uid=${log.result}`)}`;
    shareCard(
      'mini',
      { title: shareTitle ?? '', webpageUrl: picture, thumbImageUrl: picture, path },
      { test: isDebug, program: buildSettings.shopSetUpMiniProgram },
    );
  });
  return (
    <CustomModal noAnimation animationType="fade" visible={visible} title="分享商品" onRequestClose={handleCancel}>
      <Touch style={styles.entry} onPress={share}>
        <View style={styles.icon}>
          <Icon name="message-circle" size={48} color={colors.inverse} />
        </View>
        <Text style={textStyles.value}>微信好友</Text>
      </Touch>
      <Text style={styles.notice}>用户通过该方式进入商品后仅可查看当前商品信息</Text>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  entry: { alignSelf: 'center', alignItems: 'center', gap: scaleSizeW(16), margin: scaleSizeW(40) },
  icon: { padding: scaleSizeW(20), borderRadius: scaleSizeW(24), backgroundColor: '#07C160' },
  notice: { ...textStyles.caption, marginBottom: scaleSizeW(40), color: colors.danger, textAlign: 'center' },
});
