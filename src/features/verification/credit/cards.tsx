import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import type { CreditProfile } from '@/core/api';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { layout } from '@/ui/page/layout';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getTrustList } from '../api';
import { Body, Section } from '../form/layout';
import { look } from '../form/styles';
import type { TrustRecord, TrustType, Verifications } from '../types';
import { categoryText } from './rules';

const badges = [
  ['is_real_people', '实名'],
  ['is_merchant', '同行'],
  ['is_student', '学员'],
] as const;

const Badges = ({ user }: { user?: Verifications | null }) => (
  <View style={styles.badges}>
    {badges.map(([flag, text]) => (
      <View key={flag} accessible accessibilityLabel={`${text}${user?.[flag] ? '已认证' : '未认证'}`}>
        <Tag text={text} tone={user?.[flag] ? 'accent' : { color: colors.caption, ground: colors.field }} />
      </View>
    ))}
  </View>
);

interface ProfileCardProps {
  user: CreditProfile;
  /** Stands for an empty list of categories. */
  noCategory?: string;
  children?: ReactNode;
}

/** Who a user is, what they have proved and what they trade in. */
export const ProfileCard = ({ user, noCategory = '暂无', children }: ProfileCardProps) => (
  <Section>
    <View style={layout.row}>
      <Avatar url={user.avatar} size={120} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={textStyles.title}>
          {user.nickname}
        </Text>
        <Badges user={user} />
      </View>
    </View>
    {Boolean(user.introduction) && <Text style={look.text}>{user.introduction}</Text>}
    <View>
      <FactRow label="微信号" value={user.wechat_account} />
      <FactRow label="所在地区" value={user.province} />
      <FactRow label="经营品类" value={categoryText(user) || noCategory} />
      {children}
    </View>
  </Section>
);

export const useTrustList = (type: TrustType, user_id?: number) =>
  useRecord({
    ask: () => getTrustList({ per_page: 100, page: 1, type, user_id }),
    of: [type, user_id],
    read: (page) => (page.data?.length ? page.data : undefined),
  });

/** Who vouches for a user, and why; a tap opens that person's credit. */
export function TrustRows({ list }: { list: LoadedRecord<TrustRecord[]> }) {
  const page = usePage();
  return (
    <RecordView isSmall record={list} empty={<Text style={styles.nobody}>暂无授信记录</Text>}>
      {(rows) =>
        rows.map(({ id, user, created_at, reason }) => (
          <Touch
            key={id}
            style={styles.trust}
            onPress={() => user?.id && skipPage(page, 'CreditDetail', { id: user.id })}
          >
            <Avatar url={user?.avatar} size={80} />
            <View style={styles.texts}>
              <View style={layout.row}>
                <Text numberOfLines={1} style={[textStyles.value, look.wide]}>
                  {user?.nickname}
                </Text>
                <Text style={textStyles.caption}>{created_at}</Text>
              </View>
              <Badges user={user} />
              <Text numberOfLines={2} style={look.text}>
                {reason}
              </Text>
            </View>
          </Touch>
        ))
      }
    </RecordView>
  );
}

/** Another user's record and trust list, with the way to the whole card. */
export function CreditSummary({ user }: { user: CreditProfile }) {
  const page = usePage();
  const list = useTrustList(1, user.id);
  const openCard = async () =>
    openPage(
      page,
      'CreditCard',
      user.id === Number(await SessionStore.getUserID()) ? {} : { userId: user.id, isSelf: false },
    );
  return (
    <Body>
      <ProfileCard user={user}>
        <FactRow label="信用名片" value="查看" onPress={openCard} />
      </ProfileCard>
      <Section title="授信名单">
        <TrustRows list={list} />
      </Section>
    </Body>
  );
}

const styles = StyleSheet.create({
  badges: { flexDirection: 'row', gap: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(12) },
  trust: {
    flexDirection: 'row',
    gap: scaleSizeW(20),
    paddingTop: scaleSizeW(24),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  nobody: { ...textStyles.caption, paddingVertical: scaleSizeW(40), textAlign: 'center' },
});
