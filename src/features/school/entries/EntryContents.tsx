import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { rowsIn } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { Chip } from '@/ui/form/Chip';
import { CustomImage, ratioOf } from '@/ui/image/CustomImage';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getBrandDetail, getTeacherMaterialList } from '../api';
import { Cover } from '../components/Cover';
import { NoContent } from '../components/lists';
import { useOpen } from '../components/useOpen';
import { contentUrl, getContentType } from '../shared/content';
import type { Content } from '../types';
import type { Introduced } from './rules';

const dataCategorys = [0, 4, 3, 2, 1].map((id) => ({ id, name: id ? getContentType(id) : '推荐' }));

/** Wide pictures come in their full height if that is soon known; else they would push the rows below away. */
const measure = (pictures: (string | undefined)[]) =>
  withTimeout(() => Promise.allSettled(pictures.map((url) => url && ratioOf(url))), 1500).catch(() => undefined);

/** The introduction of a teacher or a brand, and their contents by kind. */
export function EntryContents({ entry, isTeacher }: { entry?: Introduced; isTeacher: boolean }) {
  const { jump } = useOpen();
  const [kind, setKind] = useState(0);
  const [locationY, setLocationY] = useState(0);
  const [isPinned, setPinned] = useState(false);
  const contents = usePager<Content>({
    end: 'empty',
    distance: 0.5,
    manual: true,
    async ask(paging) {
      const query = { ...paging, ...(kind > 0 && { type: kind }) };
      const reply = await (isTeacher
        ? getTeacherMaterialList({ ...query, teacher_id: entry?.id })
        : getBrandDetail({ ...query, id: entry?.id }));
      const rows = rowsIn(reply?.data) ?? [];
      await measure([entry?.introduceimg, ...rows.map((one) => (one.type === 4 ? one.cover_img_url : undefined))]);
      return reply;
    },
  });
  const reload = useEffectEvent(() => {
    contents.setRows([]);
    contents.reload();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another entry or kind is another list.
  useEffect(() => reload(), [entry?.id, kind]);

  const tabs = (
    <View style={styles.tabs}>
      {(isTeacher ? dataCategorys.slice(0, 1) : dataCategorys).map(({ id, name }) => (
        <Chip
          key={id}
          role="radio"
          text={name}
          isChosen={id === kind}
          style={id !== kind && styles.white}
          onPress={() => setKind(id)}
        />
      ))}
    </View>
  );
  const header = (
    <View>
      <View onLayout={({ nativeEvent }) => setLocationY(nativeEvent.layout.height)}>
        {entry &&
          (isTeacher ? <WidePicture url={entry.introduceimg} label={entry.title} /> : <BrandCard entry={entry} />)}
      </View>
      {tabs}
    </View>
  );
  return (
    <View style={CommonStyles.flex}>
      <PagedList
        pager={contents}
        empty={<NoContent />}
        footer={null}
        contentContainerStyle={styles.list}
        ListHeaderComponent={header}
        onScroll={({ nativeEvent }) => setPinned(nativeEvent.contentOffset.y > locationY)}
        renderItem={({ item }) => (
          <Touch label={item.name} onPress={() => jump(contentUrl(item.type, item.id))}>
            {item.type === 4 && item.cover_img_url ? <WidePicture url={item.cover_img_url} /> : <Row item={item} />}
          </Touch>
        )}
      />
      {isPinned && <View style={styles.pinned}>{tabs}</View>}
    </View>
  );
}

const WidePicture = ({ url, label }: { url?: string; label?: string }) => (
  <View style={styles.wide}>{url ? <CustomImage key={url} src={url} label={label} /> : null}</View>
);

const BrandCard = ({ entry }: { entry: Introduced }) => (
  <View style={[styles.row, styles.brand]}>
    <Cover url={entry.icon} width={180} height={180} />
    <View style={CommonStyles.flex}>
      <Text style={[textStyles.title, styles.light]}>{entry.title}</Text>
      <Text numberOfLines={6} style={styles.introduce}>
        {entry.introduce}
      </Text>
    </View>
  </View>
);

const Row = ({ item }: { item: Content }) => (
  <View style={styles.row}>
    <Cover url={item.cover_img_url} width={222} height={166} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.name}>
        {item.name}
      </Text>
      <View style={styles.foot}>
        <Tag text={getContentType(item.type)} tone="warning" />
        {item.teacher?.name ? <Text style={textStyles.caption}>主讲:{item.teacher.name}</Text> : null}
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(48) },
  tabs: { flexDirection: 'row', gap: scaleSizeW(16), paddingTop: scaleSizeW(20), paddingHorizontal: scaleSizeW(24) },
  white: { backgroundColor: colors.card },
  pinned: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    paddingBottom: scaleSizeW(16),
    backgroundColor: colors.page,
  },
  wide: {
    marginTop: scaleSizeW(20),
    marginHorizontal: scaleSizeW(24),
    overflow: 'hidden',
    borderRadius: scaleSizeW(20),
  },
  row: { ...card, flexDirection: 'row', gap: scaleSizeW(24), marginTop: scaleSizeW(20) },
  brand: { alignItems: 'center', paddingVertical: scaleSizeW(40), backgroundColor: colors.text },
  light: { color: colors.inverse },
  introduce: { ...textStyles.caption, marginTop: scaleSizeW(8), color: colors.inverse, lineHeight: scaleSizeW(36) },
  texts: { flex: 1, justifyContent: 'space-between' },
  name: { ...textStyles.value, fontWeight: 'bold' },
  foot: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
});
