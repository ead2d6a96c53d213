import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type View } from 'react-native';
import { requestShopCurrencyShareQrcode } from '@/core/api';
import { getParameterByName } from '@/core/format/text';
import { isOk } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { makePoster, shareThumb } from '@/ui/share/picture';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { ShotView } from '@/ui/share/ShotView';
import { isDevServer, shareCard, wechatReady } from '@/ui/share/wechat';
import { colors, textStyles } from '@/ui/theme';
import { requestActivityRankInfo, requestShopActivityRankCheck } from '../api';
import { ShareButton } from '../shared/ShareButton';

const miniPage = 'pages/web-view/webView';

const count = (id: string, num_type: 1 | 2) =>
  requestShopActivityRankCheck({ activity_rank_id: id, source: 1, num_type }).catch(() => undefined);

async function loadCard(id: string) {
  const reply = await requestActivityRankInfo({ id });
  if (!isOk(reply)) return;
  const { share_url, head_url, share_paperwork: title } = reply.data;
  return { title, icon: await shareThumb(share_url || head_url) };
}

async function loadCode(requestUrl: string) {
  const reply = await requestShopCurrencyShareQrcode({ query_page: miniPage, code_params: { requestUrl } });
  return isOk(reply) ? reply.data.qrcode_url : '';
}

/** Shares a store ranking with friends as a page of the mini-program, and in the moments as a poster. */
export function RankingShare({ url }: { url: string }) {
  const [rankIngShareObj, setRankIngShareObj] = useState({ visible: false });
  const [card, setCard] = useState<{ title: string; icon: string }>();
  const [appletQRCode, setAppletQRCode] = useState('');
  const poster = useRef<ComponentRef<typeof View>>(null);
  const id = getParameterByName('id', url);
  const requestUrl = encodeURIComponent(url);

  useEffect(() => {
    if (!id) return;
    count(id, 1);
    loadCard(id).then(setCard, () => undefined);
    loadCode(requestUrl).then(setAppletQRCode, () => undefined);
  }, [id, requestUrl]);

  if (!card) return null;
  const { title, icon } = card;

  const shareWithFriend = () => {
    const path = `/${miniPage}?requestUrl=${requestUrl}`;
    const texts = { title, description: title, thumbImageUrl: icon };
    shareCard('mini', { ...texts, path, webpageUrl: url }, { test: isDevServer });
  };

  const shareInMoments = async () => {
    if (!(await wechatReady())) return;
    const release = holdSpinner();
    const imageUrl = await makePoster(poster);
    release();
    if (imageUrl) shareCard('image', { imageUrl }, { scene: 1 });
  };

  const share = (position: number) => {
    count(id, 2);
    if (position === 0) shareWithFriend();
    else shareInMoments();
  };

  return (
    <>
      <ShotView ref={poster} style={styles.poster}>
        <ImageCustom url={icon} style={styles.picture} />
        <Text style={styles.title}>{title}</Text>
        <ImageCustom url={appletQRCode} style={styles.code} />
        <Text style={styles.hint}>微信扫码查看荣誉榜单</Text>
      </ShotView>
      <ShareButton onPress={() => setRankIngShareObj({ visible: true })} />
      <ShareDialog
        obj={rankIngShareObj}
        update={setRankIngShareObj}
        notincludeentries={[2, 3]}
        shareWithIndex={share}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // Drawn beside the screen, only for its picture.
  poster: {
    position: 'absolute',
    left: -scaleSizeW(1500),
    width: scaleSizeW(750),
    alignItems: 'center',
    paddingBottom: scaleSizeW(60),
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(750), height: scaleSizeW(600) },
  title: {
    margin: scaleSizeW(40),
    color: colors.text,
    fontSize: scaleSizeW(36),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  code: { width: scaleSizeW(240), height: scaleSizeW(240) },
  hint: { ...textStyles.caption, marginTop: scaleSizeW(20) },
});
