import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getInviteUserList, getShopFollowList, inviteUser } from '../api';
import { InviteRow, useInviteButton } from '../invite/InviteRow';
import type { FollowEntry } from '../types';

const tabs = [
  { id: 1, title: '推荐邀请' },
  { id: 2, title: '我的好友' },
];

const groups = [
  ['online_user', '● 在线用户'],
  ['category_user_list', '常逛该专区'],
  ['all_user_list', '可能感兴趣'],
] as const;

/** The user invites others to a post: the recommended ones all at once, friends one by one. */
export default function Invite({ route }: ScreenProps<'Invite' | 'SubmitSuccessAndInvite'>) {
  const page = usePage();
  const { post_id = 0 } = route.params ?? {};
  const isPublished = route.name === 'SubmitSuccessAndInvite';
  const [mode, setMode] = useState(1);
  const [hasInvitedAll, setHasInvitedAll] = useState(false);
  const buttonFor = useInviteButton(post_id);

  const recommended = useRecord({
    ask: () => getInviteUserList({ per_page: 4, post_id }),
    read: (lists) => {
      const rows = groups.flatMap(([key, note]) => (lists[key] ?? []).map((row) => ({ ...row, note })));
      return rows.length > 0 ? rows : undefined;
    },
  });
  const friends = usePager<FollowEntry>({
    ask: (paging) => getShopFollowList({ ...paging, is_interrelation: 1 }),
    idOf: ({ cover_follow_user_id }) => cover_follow_user_id,
  });

  const inviteBatch = async () => {
    const user_string = recommended.data?.map(({ user_id }) => user_id).join(',') ?? '';
    if (await succeed(inviteUser({ user_string, post_id }))) setHasInvitedAll(true);
  };

  return (
    <PageFrame
      title={isPublished ? '发布成功' : '邀请好友'}
      rightIcon="search"
      rightTxt="搜索用户"
      rightAction={() => skipPage(page, 'SearchFriend', { post_id })}
    >
      {isPublished && (
        <View style={styles.done}>
          <Icon name="circle-check" size={96} color={colors.success} strokeWidth={1.6} />
          <Text style={textStyles.label}>已发布到社区，邀请同行来看看吧</Text>
        </View>
      )}
      <TopTabs tabs={tabs} tabClick={({ id }) => setMode(id)} />
      {mode === 1 ? (
        <RecordView record={recommended} empty={<EmptyUi3 url="users-round" msg="暂无推荐用户" top={120} />}>
          {(rows) => (
            <>
              <ScrollView>
                {rows.map(({ user_id, users, note, is_online }) => (
                  <InviteRow
                    key={`${note}${user_id}`}
                    user={users}
                    note={<Text style={[styles.note, Boolean(is_online) && styles.online]}>{note}</Text>}
                  />
                ))}
              </ScrollView>
              <BottomBar>
                <MainButton
                  title={hasInvitedAll ? '已全部邀请' : '一键邀请'}
                  disabled={hasInvitedAll}
                  onPress={inviteBatch}
                />
              </BottomBar>
            </>
          )}
        </RecordView>
      ) : (
        <PagedList
          pager={friends}
          extraData={buttonFor}
          empty={<EmptyUi3 url="users-round" msg="还没有互相关注的好友" top={120} />}
          renderItem={({ item }) => (
            <InviteRow user={item.cover_follow} button={buttonFor(item.cover_follow_user_id)} />
          )}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  done: {
    alignItems: 'center',
    gap: scaleSizeW(16),
    marginBottom: scaleSizeW(16),
    padding: scaleSizeW(32),
    backgroundColor: colors.card,
  },
  note: { color: colors.caption, fontSize: scaleSizeW(22) },
  online: { color: colors.success },
});
