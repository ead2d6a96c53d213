import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AppConfig } from '@/core/config';
import { urlIdentify } from '@/core/links/addresses';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { shareCard } from '@/ui/share/wechat';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { playVideo } from '@/ui/video/playVideo';
import { packageOf } from '../special/packages';
import { SpecialRowView } from '../special/SpecialRowView';

/** One of the school's course packages: what it teaches, its lessons, and the way to buy it. */
export default function SpecialDetailView({ route }: ScreenProps<'SpecialDetailView'>) {
  const id = Number(route.params?.id) || 0;
  const page = usePage();
  const { title, sharePicture, header, studentStyles, categories } = packageOf(id);
  const [categoryId, setCategoryId] = useState(0);
  const [entryIds, setEntryIds] = useState<Record<number, number>>({});
  const [shareObj, setShareObj] = useState({ visible: false });

  const category = categories.find((one) => one.id === categoryId);
  if (!category) return null;
  const entry = category.contents?.find((one) => one.id === entryIds[categoryId]) ?? category.contents?.[0];
  const jumpurl = (url: string) => skipPage(page, 'WebView', { url: urlIdentify(url) });
  const share = (scene: number) =>
    shareCard(
      'web',
      {
        webpageUrl: `${AppConfig.htmlUrl}/pages/package/index?id=${id}`,
        title,
        thumbImageUrl: sharePicture,
        description: '',
      },
      { scene },
    );

  return (
    <PageFrame title={title} rightIcon="share-2" rightAction={() => setShareObj({ visible: true })}>
      <ScrollView style={styles.page} stickyHeaderIndices={[1]}>
        <View style={styles.head}>
          <View style={styles.strip}>
            <Icon name="graduation-cap" color={colors.accent} />
            <Text style={styles.strength}>{header.title1}</Text>
            <Icon name="file-badge" color={colors.accent} />
            <Text style={[styles.strength, styles.rest]}>{header.title2}</Text>
            <Touch hitSlop={scaleSizeW(24)} onPress={() => jumpurl(header.moreurl)}>
              <Text style={styles.link}>{header.moretitle}</Text>
            </Touch>
          </View>
          <SectionTitle
            title={studentStyles.title}
            more={studentStyles.moretitle}
            onMore={() => jumpurl(studentStyles.moreurl)}
          />
          <View style={styles.videos}>
            {studentStyles.videos.map(({ image, url }) => (
              <Touch key={image} label="播放视频" style={styles.video} onPress={() => playVideo(url)}>
                <RemoteImage url={image} style={StyleSheet.absoluteFill} />
                <View>
                  <Icon name="circle-play" size={72} color={colors.inverse} fill={colors.mask} />
                </View>
              </Touch>
            ))}
          </View>
        </View>
        <View>
          <View style={styles.tabs}>
            {categories.map((one) => (
              <View key={one.id}>
                <Chip role="radio" text={one.title} isChosen={one === category} onPress={() => setCategoryId(one.id)} />
                {one.id === 3 && <Text style={[styles.badge, styles.corner]}>热门</Text>}
              </View>
            ))}
          </View>
          {category.contents && (
            <View style={[styles.column, styles.pinned]}>
              {category.contents.map((one) => (
                <Touch
                  key={one.id}
                  style={[styles.entry, one === entry && styles.chosen]}
                  onPress={() => setEntryIds({ ...entryIds, [categoryId]: one.id })}
                >
                  <Text style={one === entry ? styles.strength : textStyles.label}>{one.title}</Text>
                </Touch>
              ))}
            </View>
          )}
        </View>
        <View style={styles.body}>
          {category.contents && <View style={styles.column} />}
          <View style={[styles.rest, styles.rows]}>
            {(category.images ?? entry?.list ?? []).map((row, index) => (
              <SpecialRowView key={index} row={row} isCatalogue={!category.images} onOpen={jumpurl} />
            ))}
          </View>
        </View>
      </ScrollView>
      {(category.images || (entry && entry.id !== 3)) && (
        <BottomBar>
          <MainButton title={category.buytitle} onPress={() => jumpurl(entry?.buyurl ?? category.buyurl)} />
          {category.id === 1 && <Text style={[styles.badge, styles.offer]}>限时免费</Text>}
        </BottomBar>
      )}
      <ShareDialog obj={shareObj} update={setShareObj} notincludeentries={[2, 3]} shareWithIndex={share} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  head: { gap: scaleSizeW(20), padding: scaleSizeW(24), paddingBottom: scaleSizeW(8) },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(14),
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  strength: { ...textStyles.value, fontWeight: 'bold' },
  rest: { flex: 1 },
  link: { ...textStyles.caption, color: colors.accent },
  videos: { flexDirection: 'row', gap: scaleSizeW(22) },
  video: {
    flex: 1,
    height: scaleSizeW(186),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: scaleSizeW(16),
  },
  tabs: { flexDirection: 'row', gap: scaleSizeW(14), padding: scaleSizeW(24), backgroundColor: colors.card },
  badge: {
    position: 'absolute',
    overflow: 'hidden',
    paddingHorizontal: scaleSizeW(10),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    pointerEvents: 'none',
  },
  corner: { top: scaleSizeW(-14), right: scaleSizeW(-8) },
  offer: { top: scaleSizeW(4), left: scaleSizeW(40), fontSize: scaleSizeW(24) },
  body: { flexDirection: 'row', minHeight: scaleSizeW(900) },
  rows: { paddingBottom: scaleSizeW(24) },
  column: { width: scaleSizeW(156), backgroundColor: colors.field },
  pinned: { position: 'absolute', top: '100%' },
  entry: { height: scaleSizeW(86), alignItems: 'center', justifyContent: 'center' },
  chosen: { borderLeftWidth: scaleSizeW(6), borderLeftColor: colors.accent, backgroundColor: colors.card },
});
