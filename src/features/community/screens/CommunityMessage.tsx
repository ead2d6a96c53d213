import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { emit } from '@/core/emitter';
import { ownPicture } from '@/core/links/hosts';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { followUser, getCommentMsg, getMyCommunityMsgList, readCommunityMsg, unfollowUser } from '../api';
import { type CommunityMsgItem, CommunityMsgType, postTypes } from '../types';

const tabs = [
  { id: 0, title: '全部', key: 'all' },
  { id: 3, title: '评论', key: 'comment' },
  { id: 2, title: '点赞', key: 'like' },
  { id: 4, title: '邀请', key: 'invite' },
] as const;

const followed = 8;

/** Who liked, commented, invited or followed; what a tab has shown counts as read from then on. */
export default function CommunityMessage({ route }: ScreenProps<'CommunityMessage'>) {
  const page = usePage();
  const [tabId, setTabId] = useState(Number(route.params?.tabId) || 0);
  const [counts, setCounts] = useState<Partial<Record<(typeof tabs)[number]['key'], number>>>();

  /** The messages count as read only after the counts have come, so that the tabs still show what was new. */
  async function countAndRead(message_type: number | null) {
    const fresh = await dataOf(getCommentMsg());
    if (fresh) setCounts(fresh);
    if (isOk(await readCommunityMsg({ message_type }).catch(() => undefined))) emit('communityMessagesRead');
  }
  const messages = usePager<CommunityMsgItem>({
    perPage: 20,
    ask: async (paging) => {
      const message_type = tabId || null;
      const reply = await getMyCommunityMsgList({ ...paging, message_type });
      if (isOk(reply) && paging.page === 1) countAndRead(message_type);
      return reply;
    },
  });

  const choose = (id: number) => {
    setTabId(id);
    messages.setRows([]);
    messages.reload();
  };

  const follow = async ({ rel_user_id, is_follow }: CommunityMsgItem) => {
    messages.setRows((rows) =>
      rows.map((row) => (row.rel_user_id === rel_user_id ? { ...row, is_follow: is_follow ? 0 : 1 } : row)),
    );
    const reply = await succeed((is_follow ? unfollowUser : followUser)({ follow_id: rel_user_id }));
    if (reply) ToastBox.show(is_follow ? '取消关注成功' : '关注成功');
  };

  const openSender = ({ rel_user_id }: CommunityMsgItem) =>
    openPage(page, 'ShopDetailPage', { isSelf: false, userId: rel_user_id });
  const open = (message: CommunityMsgItem) => {
    if (message.post?.id) openPage(page, 'CommunityDetail', { id: message.post.id });
    else if (message.message_type === followed) openSender(message);
    else if (!message.post && message.message_type !== 1) ToastBox.show('该内容已被删除');
  };

  return (
    <PageFrame title="社区消息">
      <TopTabs
        shouldBind
        showCount
        tabId={tabId}
        tabs={tabs.map((tab) => ({ ...tab, count: counts?.[tab.key] }))}
        fontActiveColor={colors.accent}
        tabClick={({ id }) => choose(id)}
      />
      <PagedList
        pager={messages}
        empty={<EmptyUi3 url="bell" msg="暂无消息" />}
        renderItem={({ item }) => (
          <Pressable accessible={false} style={styles.row} onPress={() => OnceTap(() => open(item))}>
            <Touch label={`${item.rel_user?.nickname ?? ''}的主页`} onPress={() => OnceTap(() => openSender(item))}>
              <Avatar url={item.rel_user?.avatar} size={92} radius={16} />
            </Touch>
            <View style={styles.texts}>
              <View style={styles.line}>
                <Text numberOfLines={1} style={styles.name}>
                  {item.rel_user?.nickname || '-'}
                </Text>
                {Boolean(item.is_interrelation) && <Tag text="朋友" tone="accent" />}
              </View>
              <View style={styles.line}>
                <Text style={styles.kind}>{CommunityMsgType[item.message_type ?? 0]}</Text>
                <Text style={textStyles.caption}>{item.created_date || '-'}</Text>
              </View>
            </View>
            {item.message_type === followed ? (
              <MainButton
                isSmall
                kind={item.is_follow ? 'white' : 'blue'}
                title={item.is_follow ? '取消关注' : '回关'}
                style={[styles.follow, item.is_follow ? styles.grey : undefined]}
                onPress={() => OnceTap(() => follow(item), 500)}
              />
            ) : (
              <PostSquare post={item.post} />
            )}
          </Pressable>
        )}
      />
    </PageFrame>
  );
}

function PostSquare({ post }: Pick<CommunityMsgItem, 'post'>) {
  const url = ownPicture(post?.material_one?.material_url ?? '');
  if (post?.type === postTypes.pictures && url) return <ImagePre key={url} url={url} style={styles.square} />;
  const isText = !url && (post?.type === postTypes.video || (post?.type === postTypes.pictures && post.content));
  const icon =
    post?.type === postTypes.pictures ? 'image' : post?.type === postTypes.video ? 'video' : 'chart-no-axes-column';
  return (
    <View style={styles.square}>
      {isText ? (
        <Text numberOfLines={3} style={styles.excerpt}>
          {post?.content}
        </Text>
      ) : (
        <Icon name={icon} size={48} color={colors.hint} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    height: scaleSizeW(156),
    paddingHorizontal: scaleSizeW(24),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
    backgroundColor: colors.card,
  },
  texts: { flex: 1, gap: scaleSizeW(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  name: { ...textStyles.title, flexShrink: 1, fontSize: scaleSizeW(30) },
  kind: { color: colors.body, fontSize: scaleSizeW(26) },
  follow: { minWidth: scaleSizeW(108), height: scaleSizeW(56) },
  grey: { backgroundColor: colors.field },
  square: {
    width: scaleSizeW(108),
    height: scaleSizeW(108),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.field,
  },
  excerpt: { padding: scaleSizeW(8), color: colors.caption, fontSize: scaleSizeW(22) },
});
