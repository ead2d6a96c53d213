/*
 * Lays out a post's avatar, a column with the nickname above the creation date, and then whatever
 * children the caller passes. A post without user data still renders, with '-' for the name.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { layout } from '@/ui/page/layout';
import { colors, textStyles } from '@/ui/theme';
import type { CommunityPost } from '../types';

/** Picture and name of a post's author, with the time. */
export const Author = ({ post, children }: { post: CommunityPost; children?: ReactNode }) => (
  <View style={layout.row}>
    <Avatar url={post.users?.avatar} size={72} />
    <View style={styles.names}>
      <Text numberOfLines={1} style={styles.name}>
        {post.users?.nickname || '-'}
      </Text>
      <Text style={styles.time}>{post.created_date}</Text>
    </View>
    {children}
  </View>
);

/**
 * The names column takes the free width, so a long nickname is cut to one line instead of pushing
 * the children out of the row.
 */
const styles = StyleSheet.create({
  names: { flex: 1, gap: scaleSizeW(2) },
  name: { ...textStyles.value, fontWeight: '600' },
  time: { color: colors.caption, fontSize: scaleSizeW(22) },
});
