/*
 * Turns a tap in the share sheet into a shared card, a shared poster, a saved picture or a copied
 * link. The sheet has two stages: choosing the poster sets `isPoster`, which shows the picture and
 * swaps the entries on offer. In both stages `share` picks the branch by the entry's id. Only a
 * card or poster whose sharing succeeds calls `onShareComplete`; copying and saving don't.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { getUserCertification, type LiveRoom } from '@/core/api';
import { AppConfig, buildSettings, isDebug } from '@/core/config';
import { savePictures } from '@/core/media/album';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getShopInfo } from '@/features/shopCard/shared/getShopInfo';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyUnmarked, linkPart } from '@/ui/share/link';
import { type ShareEntry, ShareSheet } from '@/ui/share/ShareSheet';
import { shareCardAndWait } from '@/ui/share/wechat';
import { colors } from '@/ui/theme';
import { shareLive } from '../api';

/**
 * Each field may be missing; liveLink then leaves its parameter empty.
 */
interface Sharer {
  avatar?: string;
  name?: string;
  invite_code?: string;
}

/** The room's page on the web site; it names the one who shares, not the host. */
function liveLink(id: number, { avatar = '', name = '', invite_code = '' }: Sharer) {
  const site = isDebug ? buildSettings.htmlUrlTest : AppConfig.htmlUrl;
  return `${site}/pages/live/index?&avatar=${linkPart(avatar)}&username=${linkPart(name)}&invite_code=${linkPart(invite_code)}&id=${id}`;
}

/** The signed-in user with their shop, as far as they can be had. */
async function askSharer() {
  // Filled by the callback of getShopInfo, so it must be read after the Promise.all. If the
  // callback isn't called, it stays empty and the link simply names nobody.
  let shop: Sharer = {};
  const [user] = await Promise.all([
    dataOf(getUserCertification({ loading: true })),
    getShopInfo((own) => {
      shop = own;
    }),
  ]);
  return { avatar: shop.avatar, name: shop.name, invite_code: user?.invite_code };
}

interface ShareBottomDialogProps {
  room: LiveRoom;
  onClose: () => void;
  onShareComplete?: () => void;
}

/** Shares a session as a card, a poster or a link. Draw it only while it is open: its poster belongs to one session. */
export function ShareBottomDialog({ room, onClose, onShareComplete }: ShareBottomDialogProps) {
  const { id } = room;
  const [isPoster, setIsPoster] = useState(false);
  // `read` takes the file path out of the answer, so `poster.data` is the one address used for
  // preview, saving and sharing.
  const poster = useRecord({ ask: () => shareLive({ id }), of: [id], read: (data) => data.file_path });

  // The order of the checks matters. Entry 2 only switches the stage; after that nothing goes on
  // without a finished poster, 6 saves it, and 0 and 1 share it as an image. In the first stage 3
  // copies the link, while 0 and 1 go on to the card.
  async function share({ id: entry }: ShareEntry) {
    if (entry === 2) return setIsPoster(true);
    if (isPoster && !poster.data) return ToastBox.show('海报还未生成，请稍后再试');
    if (entry === 6) return (await savePictures([poster.data ?? ''])) && ToastBox.show('图片保存成功');
    if (isPoster) {
      if (await shareCardAndWait('image', { imageUrl: poster.data ?? '' }, entry)) onShareComplete?.();
      return;
    }
    // Asked for only here, because the poster branches above don't need the sharer.
    const sharer = await askSharer();
    if (entry === 3) return copyUnmarked(liveLink(id, { ...sharer, name: encodeURI(sharer.name ?? '') }));
    const card = {
      webpageUrl: liveLink(id, sharer),
      title: `Velquor直播-${room.shop_name ?? ''}`,
      thumbImageUrl: `${room.broad_img ?? ''}?x-oss-process=style/list-img`,
      description: room.desc,
    };
    const isShared = await shareCardAndWait('web', card, entry, () => eventWithUserId('Trade.GoodsDetail.Share'));
    if (isShared) onShareComplete?.();
  }

  // An update closes the dialog unless it concerns position 2 of the first stage, the poster
  // entry, which has to stay open to show the picture. `!isPoster` is needed because in the second
  // stage, with [6, 0, 1], position 2 is an ordinary sharing entry.
  return (
    <ShareSheet
      obj={{ visible: true }}
      ids={isPoster ? [6, 0, 1] : [0, 1, 2, 3]}
      update={(_, position) => (!isPoster && position === 2) || onClose()}
      onShare={share}
    >
      {isPoster && (
        <View style={styles.frame}>
          <RecordView isSmall record={poster}>
            {(url) => <ImageCustom url={url} resizeMode="contain" style={styles.poster} />}
          </RecordView>
        </View>
      )}
    </ShareSheet>
  );
}

const styles = StyleSheet.create({
  frame: {
    width: scaleSizeW(493),
    height: scaleSizeW(686),
    alignSelf: 'center',
    justifyContent: 'center',
    marginBottom: scaleSizeW(48),
    overflow: 'hidden',
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  poster: { width: '100%', height: '100%' },
});
