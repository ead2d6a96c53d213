/*
 * Loads one item by its stock code and lets the user collect it, share it or save its poster. The
 * outer component owns the record; `Detail` draws it and reports a new collect flag, which goes
 * into the record through `change`. `Detail` also asks quietly for the poster and the share link
 * as it appears, so that both can be ready before a tap. The share handlers use what has come and
 * otherwise ask once more.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { saveImageToPhotoTwo } from '@/core/media/album';
import type { ScreenProps } from '@/core/navigation/routes';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import {
  cancelCollectGoodsAction,
  collectGoodsAction,
  getCommercialPort,
  getCommercialShareLink,
} from '@/features/market/api';
import { cleanTitle, coverOf } from '@/features/market/shared/goods';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyUnmarked } from '@/ui/share/link';
import { launchMini, shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getCommercialDetail } from '../api';
import { Gallery } from '../item/Gallery';
import { factsOf } from '../item/rules';
import { ShareDialog } from '../item/ShareDialog';
import type { SourceGoods } from '../types';

/**
 * Shown when neither the early request nor the one made at the tap has brought an address.
 */
const noShare = '分享内容加载失败，请重试';

/** One item of the chain's goods source, to collect and to share. */
export default function CommercialDetailView({ route }: ScreenProps<'CommercialDetailView'>) {
  const stock_code = route.params?.stock_code;
  // The request reads `stock_code` from this scope, so `of` names it as the value the record
  // belongs to.
  const goods = useRecord({ ask: () => getCommercialDetail({ stock_code }), of: [stock_code] });
  return (
    <PageFrame title="商品详情">
      <RecordView record={goods}>
        {(data) => <Detail goods={data} onCollected={(is_collect) => goods.change({ is_collect })} />}
      </RecordView>
    </PageFrame>
  );
}

function Detail({ goods, onCollected }: { goods: SourceGoods; onCollected: (is_collect: number) => void }) {
  const { stock_code, shop_id, is_collect } = goods;
  // One value serves both dialogs, so at most one is open: choosing the poster replaces the list
  // of ways, and undefined closes either.
  const [sheet, setSheet] = useState<'ways' | 'poster'>();
  const posterFile = useRecord({ ask: () => getCommercialPort({ stock_code }), isQuiet: true });
  const poster = posterFile.data?.file_path;
  const link = useRecord({ ask: () => getCommercialShareLink({ stock_code }), isQuiet: true }).data?.result;
  const title = cleanTitle(goods.goods_title);
  /** Asks again when the link or the poster is tapped before it has come, or after it has failed. */
  const again = { stock_code, loading: true };

  // The current flag decides which request goes out, and the new one is reported only after
  // success: 0 after a cancelled collection, 1 after a new one. A failed request leaves the star
  // as it was.
  const collectAction = useLockFn(async () => {
    const send = is_collect ? cancelCollectGoodsAction : collectGoodsAction;
    if (await succeed(send({ shop_id, stock_code }))) onCollected(is_collect ? 0 : 1);
  });
  // Index 2 opens the poster dialog, 3 copies the link, and other values are handed to `shareCard`
  // as the scene. The poster branch returns before a link is looked for, so it works without one.
  const shareWithIndex = useLockFn(async (index: number) => {
    if (index === 2) {
      // A poster that failed to load gets another try here. While the first request is still
      // running, no second one is started.
      if (!poster && !posterFile.loading) posterFile.reload();
      return setSheet('poster');
    }
    // Waits for a request only if the early one has left no link. An answer without a link ends in
    // the toast, so neither the copy nor the card is given an empty address.
    const url = link || (await dataOf(getCommercialShareLink(again)))?.result;
    if (!url) return ToastBox.show(noShare);
    if (index === 3) return copyUnmarked(url);
    return shareCard('web', { webpageUrl: url, title, thumbImageUrl: coverOf(goods) }, { scene: index });
  });
  // Falls back in the same way as the link does. An address fetched here goes into the card alone;
  // `posterFile` does not learn of it, so the picture in the dialog still depends on that record.
  const shareImgWithIndex = useLockFn(async (scene: number) => {
    const imageUrl = poster || (await dataOf(getCommercialPort(again)))?.file_path;
    return imageUrl ? shareCard('image', { imageUrl }, { scene }) : ToastBox.show(noShare);
  });
  const savePoster = useLockFn(async () => {
    // Without a poster nothing is saved, and a save that throws counts as false. In both cases the
    // dialog stays open and no success message appears.
    if (!poster || !(await saveImageToPhotoTwo(poster).catch(() => false))) return;
    ToastBox.show('图片保存成功');
    setSheet(undefined);
  });

  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <Gallery urls={commaList(goods.front_pic)} />
        <View style={styles.card}>
          <View style={layout.row}>
            <Price fen={goods.peer_price} size={48} />
            <Tag tone="grey" text={getLevel(goods.degree)} />
          </View>
          <Text style={textStyles.title}>{title}</Text>
        </View>
        <View style={card}>
          {factsOf(goods).map(([label, value]) => (
            <FactRow key={label} label={label} value={value} />
          ))}
        </View>
        {Object.entries({ 配件图片: goods.accessories, 瑕疵图片: goods.defective }).map(
          ([heading, urls]) =>
            urls &&
            urls.length > 0 && (
              <View key={heading} style={styles.card}>
                <SectionTitle title={heading} />
                <Gallery isSmall urls={urls} />
              </View>
            ),
        )}
      </ScrollView>
      <BottomBar style={layout.row}>
        <Touch style={styles.action} onPress={() => OnceTap(collectAction)}>
          <Icon
            name="star"
            color={is_collect ? colors.orange : colors.body}
            fill={is_collect ? colors.orange : 'none'}
          />
          <Text style={textStyles.caption}>{is_collect ? '已收藏' : '收藏'}</Text>
        </Touch>
        <Touch style={styles.action} onPress={() => launchMini('/pages/mine/hjCode', false)}>
          <Icon name="qr-code" color={colors.body} />
          <Text style={textStyles.caption}>小程序码</Text>
        </Touch>
        <MainButton title="分享" style={styles.share} onPress={() => setSheet('ways')} />
      </BottomBar>
      <ShareDialog
        showShare={sheet === 'ways'}
        shareWithIndex={shareWithIndex}
        onTapDismiss={() => setSheet(undefined)}
        postShow={sheet === 'poster'}
        postUrl={poster}
        shareImgWithIndex={shareImgWithIndex}
        onTapDismiss2={() => setSheet(undefined)}
        onLongPress={savePoster}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(16) },
  action: { width: scaleSizeW(110), alignItems: 'center', gap: scaleSizeW(4) },
  share: { flex: 1 },
});
