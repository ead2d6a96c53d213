import { StyleSheet, Text, View } from 'react-native';
import { currentShopId } from '@/core/account/session';
import { requestShopCurrencyShareQrcode } from '@/core/api';
import { saveFile } from '@/core/media/album';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ImagePre } from '@/ui/image/ImagePre';
import { isDevServer, sendMiniCard } from '@/ui/share/wechat';
import { textStyles } from '@/ui/theme';
import { useShopCard } from '../shared/useShopCard';
import { showTip } from './tip';

/** Asks others to review the shop, by a card or by a code for the album. */
export function useInvitation(cover: string) {
  const { overlay, makeImage: drawCard } = useShopCard();
  return {
    overlay,
    problem: '',
    body: (
      <View style={styles.body}>
        <ImagePre url={cover} style={styles.cover} />
        <Text style={textStyles.label}>邀请客户和同行评价店铺，好评会展示在店铺主页</Text>
      </View>
    ),

    async sendCard() {
      const card = {
        title: '邀请您对店铺进行评价, 求好评! 求肯定',
        path: `/pages/userShop/index?shopId=${await currentShopId()}&boolComment=true`,
        thumbImageUrl: (await drawCard()) || cover,
        webpageUrl: cover,
      };
      if (!(await sendMiniCard(card, isDevServer))) showTip('分享失败');
    },
    async makeImage() {
      const params = { query_page: 'pages/userShop/index', code_params: { shopId: (await currentShopId()) ?? 0 } };
      const code = await dataOf(requestShopCurrencyShareQrcode({ ...params, loading: true }));
      if (code) ToastBox.show((await saveFile(code.qrcode_url)) ? '图片保存成功' : '保存图片失败，请开启相册权限重试');
    },
  };
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: scaleSizeW(24) },
  cover: { width: scaleSizeW(450), height: scaleSizeW(360), borderRadius: scaleSizeW(20) },
});
