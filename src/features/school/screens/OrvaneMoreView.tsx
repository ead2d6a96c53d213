import { range } from 'es-toolkit/math/range';
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { hasAndroidGallery } from '@/core/media/permission';
import { scaleSizeW } from '@/core/screen';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { Load } from '@/ui/page/Load';
import { PageTop } from '@/ui/page/PageTop';
import { RecordView } from '@/ui/page/RecordView';
import { ShareActionTeacher } from '@/ui/share/ShareActionTeacher';
import { ShotView } from '@/ui/share/ShotView';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { Bone } from '../components/Bone';
import { useOpen } from '../components/useOpen';
import { usePoster } from '../components/usePoster';
import { gold, night, panel, useOrvaneList } from '../library/orvane';

const typeList = [
  { id: 1, title: '会员' },
  { id: 0, title: '免费' },
];

const shareItem = {
  title: 'Quor商学院&Orvane',
  introduction:
    'Orvane已成为领先的二奢行业智库，智库在提供丰富且极富价值的内容的同时，以立体式取胜。致力于建造一个立体式的二奢人职业技能与知识交流圈。',
  icon: buildSettings.courseIcon,
};

/** The members' library as large cards: the members' articles, and the free ones. */
export default function OrvaneMoreView() {
  const { openArticle } = useOpen();
  const [currentIndex, changeType] = useState(1);
  const articles = useOrvaneList({ is_enjoy_vip: currentIndex });
  const poster = usePoster({ type: 5, askPermission: hasAndroidGallery });
  return (
    <ShotView style={styles.page}>
      <PageTop
        title="Orvane"
        opaque
        titleStyle={styles.white}
        rightView={<ShareButton color={colors.inverse} onPress={poster.share} />}
      />
      <TopTabs
        tabs={typeList}
        tabId={currentIndex}
        shouldBind
        tabClick={({ id }) => changeType(id)}
        backgroundColor={night}
        activeColor={gold}
        fontActiveColor={gold}
        unActiveColor={colors.inverse}
      />
      {currentIndex === 0 && <Text style={styles.notice}>公告：二奢词条持续更新中，待完善内容现免费查看。</Text>}
      <RecordView record={articles} waiting={<OrvHolderPage />}>
        {(rows) => (
          <FlatList
            data={rows}
            keyExtractor={({ id }) => String(id)}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
            renderItem={({ item }) => (
              <Touch style={styles.card} onPress={() => openArticle(item.id)}>
                <ImagePre2 url={item.image} resizeMode="cover" style={styles.cover} />
                <Tag
                  text={item.vip ? '会员专享' : '限时免费'}
                  tone={item.vip ? 'member' : 'accent'}
                  style={styles.label}
                />
                <View style={styles.caption}>
                  <Text numberOfLines={1} style={styles.title}>
                    {item.title}
                  </Text>
                  <Text numberOfLines={1} style={styles.detail}>
                    {item.detail}
                  </Text>
                </View>
              </Touch>
            )}
          />
        )}
      </RecordView>
      <ShareActionTeacher {...poster.sheet} shareItem={shareItem} />
      {poster.isSaving && <Load />}
    </ShotView>
  );
}

const OrvHolderPage = () => (
  <View style={[styles.list, styles.holder]}>
    {range(4).map((place) => (
      <Bone key={place} width={690} height={520} radius={24} color={panel} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: night },
  white: { color: colors.inverse },
  notice: { marginTop: scaleSizeW(20), color: gold, fontSize: scaleSizeW(24), textAlign: 'center' },
  list: { gap: scaleSizeW(40), padding: scaleSizeW(30) },
  holder: { flex: 1, overflow: 'hidden' },
  card: { height: scaleSizeW(742) },
  cover: { height: scaleSizeW(690), borderRadius: scaleSizeW(20), overflow: 'hidden', backgroundColor: panel },
  label: { position: 'absolute', top: scaleSizeW(24), left: scaleSizeW(24) },
  caption: {
    position: 'absolute',
    right: scaleSizeW(28),
    bottom: 0,
    left: scaleSizeW(28),
    justifyContent: 'center',
    gap: scaleSizeW(12),
    height: scaleSizeW(160),
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(30),
    backgroundColor: panel,
  },
  title: { ...textStyles.title, color: colors.inverse },
  detail: { ...textStyles.caption, color: colors.inverse },
});
