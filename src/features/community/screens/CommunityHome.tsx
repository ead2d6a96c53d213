import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import { Chip } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { CustomImage } from '@/ui/image/CustomImage';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { HeaderSkeleton } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { ShareActionH } from '@/ui/share/ShareActionH';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getZoneDetail } from '../api';
import { HotPosts, useHotPosts } from '../feed/HotPosts';
import { shortCount } from '../rules';
import { Review } from '../shared/Review';
import type { PostFeed } from '../shared/usePostFeed';

const allPosts = 3;
const tabs = [
  { id: allPosts, title: '全部' },
  { id: 1, title: '热门' },
];
const sorts = [
  { text: '发布时间', order: 2 },
  { text: '根据赞同数排列', order: 1 },
];

/** One zone of the community with its posts. */
export default function CommunityHome({ route }: ScreenProps<'Community'>) {
  const page = usePage();
  const id = Number(route.params?.id) || 0;
  const zone = useRecord({ ask: id ? () => getZoneDetail({ category_id: id }) : undefined, of: [id], focus: true });
  const hot = useHotPosts(id);
  const [tabId, setTabId] = useState(allPosts);
  const [order, setOrder] = useState(2);
  const [share, setShare] = useState({ visible: false });
  const [showService, setShowService] = useState(false);
  const { name, description, logo_url, post_count, user_count } = zone.data ?? {};

  const header = (feed: PostFeed) => (
    <Below parts={[zone, hot]} waiting={<HeaderSkeleton />}>
      <View style={styles.header}>
        {zone.data && (
          <View style={styles.zone}>
            <View style={styles.logo}>{logo_url && <CustomImage src={logo_url} />}</View>
            <View style={styles.facts}>
              <Text numberOfLines={2} style={styles.description}>
                {description}
              </Text>
              {post_count !== undefined && (
                <Text style={textStyles.caption}>
                  {shortCount(post_count)}条动态 · {shortCount(user_count)}人参与
                </Text>
              )}
            </View>
            <MainButton
              isSmall
              title="发帖"
              style={styles.publish}
              onPress={() => skipPage(page, 'PublishPost', { category_id: id })}
            />
          </View>
        )}
        {hot.data && <HotPosts posts={hot.data} onOpen={feed.goCommunityDetail} />}
        <TopTabs shouldBind tabs={tabs} tabId={tabId} fontSize={30} tabClick={(tab) => setTabId(tab.id)} />
        {tabId === allPosts && (
          <View style={styles.sorts}>
            {sorts.map((sort) => (
              <Chip
                key={sort.order}
                role="radio"
                text={sort.text}
                isChosen={sort.order === order}
                onPress={() => setOrder(sort.order)}
              />
            ))}
          </View>
        )}
      </View>
    </Below>
  );

  return (
    <PageFrame
      title={name ?? '社区'}
      rightIcon="share-2"
      rightTxt="分享"
      rightAction={() => setShare({ visible: true })}
    >
      <Review
        fromPage="Community"
        category_id={id}
        order_type={tabId === allPosts ? order : 1}
        header={header}
        onRefresh={zone.reload}
      />
      <Touch label="联系客服" style={styles.service} onPress={() => setShowService(true)}>
        <Icon name="headset" size={48} color={colors.accent} />
      </Touch>
      <ServiceDialog visible={showService} onClose={() => setShowService(false)} />
      <ShareActionH
        obj={share}
        update={setShare}
        shareType={2}
        otherParams={{ id }}
        shareItem={{ title: name ?? 'Velquor社区', introduction: description, icon: logo_url }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  header: {
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    paddingBottom: scaleSizeW(16),
    backgroundColor: colors.card,
  },
  zone: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingVertical: scaleSizeW(12) },
  // As wide as the logo's own shape makes it.
  logo: {
    flexDirection: 'row',
    minWidth: scaleSizeW(72),
    height: scaleSizeW(72),
    borderRadius: scaleSizeW(12),
    overflow: 'hidden',
  },
  facts: { flex: 1, gap: scaleSizeW(8) },
  description: { ...textStyles.value, fontSize: scaleSizeW(26) },
  publish: { minWidth: scaleSizeW(120) },
  sorts: { flexDirection: 'row', gap: scaleSizeW(20) },
  service: {
    position: 'absolute',
    right: 12,
    bottom: 34,
    padding: scaleSizeW(26),
    borderRadius: scaleSizeW(50),
    backgroundColor: colors.card,
    boxShadow: '0 2px 12px rgba(17, 26, 52, 0.16)',
  },
});
