import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { frontOf } from '@/core/api';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShotView } from '@/ui/share/ShotView';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getPublicDetail } from '../api';
import { Amount } from '../cards/Amount';
import { noticeTitle } from '../cards/NoticeRow';
import { square } from '../cards/styles';
import { useShare } from '../cards/useShare';
import { releaseBoard } from '../home/boards';
import { firstPicture, openStyle } from '../rules';

/** One release of a brand with its new styles. */
export default function CheckPricePublicDetail({ route }: ScreenProps<'CheckPricePublicDetail'>) {
  const id = route.params?.id;
  const page = usePage();
  const [isFolded, setIsFolded] = useState(true);
  const record = useRecord({ ask: id ? () => getPublicDetail({ id }) : undefined, of: [id] });
  const [title, picture] = [record.data && noticeTitle(record.data), firstPicture(record.data?.image)];
  const { shotRef, handleAction, overlay } = useShare({ address_url: 'CheckPricePublicDetail', id }, title, picture);
  useFocus(() => {
    eventWithUserId('CheckPrice.PublicDetail');
  });

  return (
    <PageFrame title="新品详情" rightIcon={record.data && 'share-2'} rightAction={handleAction}>
      <RecordView record={record}>
        {({ description, platform_items }) => (
          <ScrollView style={styles.page}>
            <ShotView ref={shotRef} style={styles.block}>
              <ImagePre2 url={picture} style={styles.cover} />
              <Text style={styles.title}>{title}</Text>
              <Text numberOfLines={isFolded ? 3 : undefined} style={styles.description}>
                {description}
              </Text>
              {Boolean(description) && (
                <Touch hitSlop={scaleSizeW(20)} style={styles.fold} onPress={() => setIsFolded(!isFolded)}>
                  <Text style={styles.link}>{isFolded ? '展开' : '收起'}</Text>
                </Touch>
              )}
            </ShotView>
            {platform_items?.map((style) => (
              <Touch key={style.id} style={styles.block} onPress={() => openStyle(page, style, releaseBoard.path ?? 0)}>
                <ImagePre2 url={frontOf(style)} style={square(570, 20)} />
                <Text style={styles.name}>{style.title}</Text>
                <Text style={textStyles.caption}>
                  公价 <Amount size={36} fen={style.history_price?.[0]?.price} />
                </Text>
              </Touch>
            ))}
          </ScrollView>
        )}
      </RecordView>
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  block: {
    alignItems: 'center',
    gap: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(55),
    paddingVertical: scaleSizeW(32),
    backgroundColor: colors.card,
  },
  cover: { ...square(640, 20), height: scaleSizeW(534) },
  title: { ...textStyles.title, fontSize: scaleSizeW(36), textAlign: 'center' },
  description: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  fold: { alignSelf: 'flex-end' },
  link: { ...textStyles.value, color: colors.accent },
  name: { ...textStyles.label, textAlign: 'center' },
});
