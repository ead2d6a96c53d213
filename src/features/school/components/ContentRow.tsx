import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getContentType } from '../shared/content';
import type { ContentItem } from '../types';
import { Cover } from './Cover';

interface ContentRowProps {
  item: ContentItem;
  isRead?: boolean;
  isPinned?: boolean;
  onPress: () => void;
}

/** A content as a card of a list. */
export const ContentRow = ({ item, isRead, isPinned, onPress }: ContentRowProps) => (
  <Touch style={styles.card} onPress={onPress}>
    <Cover url={item.image} width={286} height={162} kind={getContentType(item.type)} />
    <View style={styles.texts}>
      <View>
        <Text numberOfLines={2} style={[styles.title, isRead && styles.read]}>
          {item.title}
        </Text>
        <Text numberOfLines={1} style={styles.small}>
          {item.subtitle}
        </Text>
      </View>
      <View style={styles.foot}>
        {isPinned && <Tag text="置顶" tone="danger" />}
        {Boolean(item.is_part_watch_free) && <Tag text="免费试看" tone="warning" />}
        {item.teacher?.head_photo ? <Avatar url={item.teacher.head_photo} size={32} /> : null}
        <Text numberOfLines={1} style={[styles.small, CommonStyles.flex]}>
          {item.teacher?.name}
        </Text>
      </View>
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  card: { ...card, flexDirection: 'row', gap: scaleSizeW(20), marginTop: scaleSizeW(20) },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(8) },
  title: { ...textStyles.value, fontWeight: '600', lineHeight: scaleSizeW(38) },
  read: { color: colors.caption },
  small: { ...textStyles.caption, fontSize: scaleSizeW(22), lineHeight: scaleSizeW(34) },
  foot: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
});
