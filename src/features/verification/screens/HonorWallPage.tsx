/*
 * Loads one user's honours and lays them over two layers: the wall of certificates, and an
 * enlarged certificate on top while one is selected. Both open the same share sheet through
 * showPanel, which remembers what is being shared, and share() then sends the chosen way to the
 * matching helper. A poster is the slow case, as it must be drawn before it can be saved or made
 * into a picture, so it runs under a busy flag. One timer closes the sheet after a choice and has
 * to be cleared before the sheet is opened again.
 */
import { delay } from 'es-toolkit/promise/delay';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useBusy } from '@/core/lock';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { Avatar } from '@/ui/image/Avatar';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { makePoster, type Shot } from '@/ui/share/picture';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { saveShot } from '@/ui/share/saveShot';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getHonorWall } from '../api';
import { CertificateDisplay } from '../credit/CertificateDisplay';
import { saveCertificate, sharePicture, shareWall, shareWays } from '../credit/honourShare';
import { BottomButton } from '../form/BottomButton';
import { Body, Section } from '../form/layout';
import { look } from '../form/styles';
import type { HonourCertificate } from '../types';

type ShareKind = 'poster' | 'picture' | 'wall';

const guideKey = 'honorWallGuide';

/** A user's certificates as a wall; the wall, one certificate or a poster of it can be shared. */
export default function HonorWallPage({ route }: ScreenProps<'HonorWallPage'>) {
  const user_id = route.params?.userId;
  const record = useRecord({
    ask: () => getHonorWall({ user_id }),
    of: [user_id],
    // A wall with a missing or empty list is read as no record, so RecordView gets the empty case
    // and the page never draws a wall with nothing on it.
    read: (wall) => (wall.list?.length ? wall : undefined),
  });
  // Undefined means that just the wall is shown. While it is set, the frame's goBack clears it, so
  // going back there leads to the wall first and not out of the page.
  const [selected, setSelected] = useState<HonourCertificate>();
  const [panel, setPanel] = useState<ShareKind>();
  const [showsGuide, setShowsGuide] = useState(false);
  const [isPosing, pose] = useBusy();
  const poster: Shot = useRef(null);
  // Holds the pending close of the share sheet in a ref, so that starting or clearing it draws
  // nothing anew.
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const wall = record.data;

  // The hint starts hidden and appears after storage has answered that no certificate was ever
  // opened, so returning users don't see it flash.
  useAsyncEffect(async () => setShowsGuide(!(await StorageUtil.get(guideKey))), []);
  useEffect(() => () => clearTimeout(closing.current), []);

  // Clears the pending close first; otherwise a sheet opened within a second of the last choice
  // would be shut by the older timer.
  const showPanel = (kind?: ShareKind) => {
    clearTimeout(closing.current);
    setPanel(kind);
  };

  // Opening any certificate counts as having understood the hint: it goes now, and the stored mark
  // keeps it away on later visits.
  const open = (certificate: HonourCertificate) => {
    setSelected(certificate);
    setShowsGuide(false);
    StorageUtil.save(guideKey, true);
  };

  // Saving works on the drawn view itself, while the other ways need it as a picture with a URL
  // first. Without a URL nothing is shared. The name is that of the certificate selected at the
  // tap, even if the selection changes during the waits.
  const sharePoster = (way: number) =>
    pose(async () => {
      // The poster's look has to be drawn first.
      await delay(100);
      if (way === shareWays.save) return saveShot(poster);
      const url = await makePoster(poster);
      if (url) await sharePicture(way, url, selected?.name);
    });

  // A tap during an unfinished poster is dropped before the timer is touched, so two posters can't
  // be made from the one view at once.
  const share = (way: number) => {
    if (panel === 'poster' && isPosing) return;
    // Passing the same kind leaves the sheet as it is but clears an older timer, so a second tap
    // after 600 ms moves the close to 1600 ms.
    showPanel(panel);
    closing.current = setTimeout(() => setPanel(undefined), 1000);
    // The wall has no picture to save, and the sheet leaves that way out for it; the last two
    // branches are for a single certificate.
    if (panel === 'poster') sharePoster(way);
    else if (panel === 'wall' && wall) shareWall(way, wall.id);
    else if (selected && way === shareWays.save) saveCertificate(selected.img);
    else if (selected) sharePicture(way, selected.img, selected.name);
  };

  return (
    <PageFrame title="荣誉墙" goBack={selected && (() => setSelected(undefined))}>
      <View style={look.wide}>
        <RecordView record={record} empty={<EmptyUi3 msg="暂无荣誉证书" />}>
          {({ avatar, nickname, list }) => (
            <>
              <Body>
                <Section>
                  <View style={layout.row}>
                    <Avatar url={avatar} size={96} />
                    <Text numberOfLines={1} style={[textStyles.title, look.wide]}>
                      {nickname}
                    </Text>
                    <Tag tone="member" text={`${list?.length}项荣誉`} />
                  </View>
                </Section>
                {showsGuide && <Text style={styles.guide}>点击证书，即可放大查看并分享</Text>}
                <View style={styles.wall}>
                  {list?.map((certificate) => (
                    <Touch key={certificate.id} style={styles.frame} onPress={() => open(certificate)}>
                      <ImageCustom url={certificate.img} style={styles.picture} />
                      <Text numberOfLines={1} style={styles.name}>
                        {certificate.name || '荣誉证书'}
                      </Text>
                    </Touch>
                  ))}
                </View>
              </Body>
              <BottomButton title="分享荣誉墙" onPress={() => showPanel('wall')} />
            </>
          )}
        </RecordView>
        {wall && selected && (
          <CertificateDisplay
            key={selected.id}
            certificate={selected}
            wall={wall}
            poster={poster}
            isPosing={isPosing}
            onShare={showPanel}
            onClose={() => setSelected(undefined)}
          />
        )}
      </View>
      <ShareSheet
        clickMaskClose
        obj={{ visible: panel !== undefined }}
        ids={Object.values(shareWays).filter((way) => panel !== 'wall' || way !== shareWays.save)}
        update={(_, position) => position === undefined && showPanel(undefined)}
        onShare={({ id }) => share(id)}
      />
    </PageFrame>
  );
}

/**
 * Inside its padding a frame of 339 leaves 339 - 2 × 16 = 307 for the picture, which the ratio
 * makes about 217 high.
 */
const styles = StyleSheet.create({
  guide: { ...textStyles.caption, color: colors.accent, textAlign: 'center' },
  wall: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: scaleSizeW(24) },
  frame: {
    width: scaleSizeW(339),
    gap: scaleSizeW(16),
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { aspectRatio: 1754 / 1240 },
  name: { ...textStyles.value, textAlign: 'center' },
});
