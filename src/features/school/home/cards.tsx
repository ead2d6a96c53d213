/*
 * Turns lists of contents or articles into the cards of the home's sections: a sideways row of
 * tiles, columns of two or three, and a single card. A list may hold placeholders as well as real
 * rows; every card tells them apart with `isPlaceholder` and draws bones in place of a
 * placeholder. The cards fetch nothing and don't navigate themselves, but call the `jump` they are
 * given with an address or an id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { isPlaceholder, RowBones } from '../components/Bone';
import { ContentTile, TileBones } from '../components/ContentTile';
import { Cover } from '../components/Cover';
import { contentItemOf, contentUrl, onlineKind } from '../shared/content';
import type { Content, FoundArticle, Placeholder } from '../types';
import { Columns, Sideways } from './Section';

/** A content or an article. */
export type CardItem = Content & Partial<FoundArticle>;

/**
 * `V` is what a card passes to `jump`: a string in three of the cards, the numeric id in
 * `FreeCard`. The caller's `jump` has to match the card it is used with.
 */
interface CardsProps<V> {
  dataList: (CardItem | Placeholder)[];
  jump: (value: V) => void;
}

export const LessonCard = ({ dataList, jump }: CardsProps<string>) => (
  <Sideways gap={20}>
    {dataList.map((row) => {
      // This check comes first because `contentItemOf` is meant for a real row. The bones get the
      // tile's size, so the row doesn't change its height on loading.
      if (isPlaceholder(row)) return <TileBones key={row.id} width={302} height={168} />;
      const item = contentItemOf(row);
      return <ContentTile key={row.id} item={item} width={302} height={168} onPress={() => jump(item.url)} />;
    })}
  </Sideways>
);

/** Columns of two: contents, whose address `jump` gets, or as "gold" articles, whose id it gets. */
export function ExampleCard({ dataList, jump, type }: CardsProps<string> & { type?: string }) {
  // The type decides both the picture's size and what `jump` receives, so the caller has to read
  // the value by the same type: an id as text for "gold", an address otherwise.
  const isGold = type === 'gold';
  const [width, height] = isGold ? [120, 120] : [192, 138];
  // The first line of the bones fills the space beside the picture: a row of 452 less the gap of
  // 16 leaves 436, so a gold picture of 120 leaves 316 and one of 192 leaves 244.
  const rows = dataList.map((item) =>
    isPlaceholder(item) ? (
      <RowBones
        key={item.id}
        picture={[width, height]}
        lines={[
          [436 - width, 68],
          [160, 38],
        ]}
      />
    ) : (
      <Touch
        key={item.id}
        style={[styles.row, styles.example]}
        onPress={() => jump(isGold ? String(item.id) : contentUrl(item.type, item.id))}
      >
        <Cover url={item.cover_img_url || item.main_photo} width={width} height={height} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {item.name || item.title}
          </Text>
          <Tag text={isGold ? item.sub_title : `${item.visit_num ?? 0}次学习`} style={styles.tag} />
        </View>
      </Touch>
    ),
  );
  return <Columns size={2} rows={rows} />;
}

/** Free articles in columns of three. */
export function FreeCard({ dataList, jump }: CardsProps<number>) {
  // Here a row is 520 wide; less the picture of 94 and the gap of 16 that leaves 410, the width of
  // the longer bone.
  const rows = dataList.map((item) =>
    isPlaceholder(item) ? (
      <RowBones
        key={item.id}
        picture={[94, 94]}
        lines={[
          [300, 40],
          [410, 28],
        ]}
      />
    ) : (
      <Touch key={item.id} style={[styles.row, styles.free]} onPress={() => jump(item.id)}>
        <Cover url={item.cover_img_url || item.main_photo} width={94} height={94} radius={8} />
        <View style={styles.freeTexts}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.title}>
              {item.title}
            </Text>
            <Tag text="免费" />
          </View>
          <Text numberOfLines={1} style={styles.small}>
            {item.sub_title}
          </Text>
        </View>
      </Touch>
    ),
  );
  return <Columns size={3} rows={rows} />;
}

/** The day's content that can be tried for free. */
export function DaysFree({ dataList: [item], jump }: CardsProps<string>) {
  // Only the first of `dataList` is used. An empty list gives no item, and the card then takes no
  // space at all.
  if (!item) return null;
  return (
    <View style={styles.day}>
      {isPlaceholder(item) ? (
        <RowBones
          picture={[258, 146]}
          lines={[
            [380, 68],
            [160, 38],
          ]}
        />
      ) : (
        <Touch style={styles.row} onPress={() => jump(contentUrl(item.type, item.id))}>
          <Cover url={contentItemOf(item).image} width={258} height={146} kind={onlineKind(item.type)} />
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.title}>
              {item.name}
            </Text>
            <Text numberOfLines={1} style={styles.small}>
              {item.subtitle}
            </Text>
            <Tag text="免费试看" tone="warning" style={styles.tag} />
          </View>
        </Touch>
      )}
    </View>
  );
}

/**
 * `texts` is stretched to the picture's height, and `space-between` puts the name at its top and
 * the tag at its bottom. `flexShrink` in `title` lets a long title be cut short before it pushes
 * the tag beside it out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(16) },
  example: { width: scaleSizeW(452) },
  free: { width: scaleSizeW(520) },
  day: { marginHorizontal: scaleSizeW(24) },
  texts: { flex: 1, justifyContent: 'space-between' },
  freeTexts: { flex: 1, justifyContent: 'center', gap: scaleSizeW(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  name: { ...textStyles.value, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(36) },
  title: { ...textStyles.value, flexShrink: 1, fontWeight: '600', lineHeight: scaleSizeW(40) },
  small: { ...textStyles.caption, fontSize: scaleSizeW(22) },
  tag: { alignSelf: 'flex-start', maxWidth: '100%' },
});
