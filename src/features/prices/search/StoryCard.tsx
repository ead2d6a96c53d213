/*
 * Loads the story of a catalogue entry and draws it as a card with logo, counts and introduction.
 * The hook picks the level and its request from the selection, and headerOf evens out the three
 * kinds of reply so that the card needn't know the level. The full text opens in a sheet from the
 * introduction line.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { HtmlView } from '@/ui/html/HtmlView';
import { Icon } from '@/ui/Icon';
import { ImagePre, ImagePre2 } from '@/ui/image/ImagePre';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getBrandDetailAi, getCategoryDetailAi, getSeriesDetailAi } from '../api';
import { square } from '../cards/styles';
import { idOf, type PriceFilterSelection } from '../filters/selection';
import { filterNum } from '../rules';
import type { CatalogueStory } from '../types';

/**
 * One request per level; the keys also define the type Level.
 */
const sources = { series: getSeriesDetailAi, brand: getBrandDetailAi, category: getCategoryDetailAi };
type Level = keyof typeof sources;

/**
 * Brings a reply into one shape. A series takes its picture from the series field and adds its
 * other name only when that differs. The category is found in a different place for each level.
 * Each img tag gets a style that fits it to the width: '<img src="a">' becomes an img with the
 * style first and src after it. A missing text becomes ''.
 */
const headerOf = (level: Level, story: CatalogueStory) => ({
  ...story,
  logo: level === 'series' ? story.series : story.logo,
  name:
    level === 'series' && story.other_name && story.other_name !== story.name
      ? `${story.name} ${story.other_name}`
      : story.name,
  category: { series: story.brand?.category?.name, brand: story.category?.name, category: story.name }[level],
  rich: story.introduce_rich?.replace(/<img/gi, '<img style="width:100%;height:auto;display:block;" ') ?? '',
});
type Story = ReturnType<typeof headerOf>;

/** The story of the narrowest of the chosen series, brand and category; the last one stays until the next has come. */
export function useStory(selection: PriceFilterSelection) {
  // Searched from narrow to wide: with a brand and a category chosen, brand wins. With nothing
  // chosen the level is 'category' and there is no id, so nothing is asked for.
  const level = (['series', 'brand', 'category'] as const).find((name) => idOf(selection, name)) ?? 'category';
  const id = idOf(selection, level);
  // Kept apart from the record, so a change of level or id doesn't blank the card while the next
  // reply is on its way.
  const [story, setStory] = useState<Story>();
  // Level and id together identify the record, as the same number could occur at two levels.
  useRecord({
    ask: id ? () => sources[level]({ id }) : undefined,
    of: [level, id],
    read: (data) => headerOf(level, data),
    onLoaded: setStory,
    isQuiet: true,
  });
  return story;
}

/**
 * The tag is left out when it would repeat the name, which is so at category level. The
 * introduction can be tapped only if there is a full text, and the arrow follows the same
 * condition. Without an introduction the whole line goes, and with it the way to the sheet.
 */
export function StoryCard({ story }: { story: Story }) {
  const [showRich, setShowRich] = useState(false);
  // The keys are the labels on screen, shown in this order.
  const counts = { 行情: story.price_count, 百科: story.dict_count, 养护: story.curing_count };
  return (
    <View style={styles.card}>
      {Boolean(story.bg_img) && <ImagePre2 url={story.bg_img} style={styles.ground} />}
      <View style={styles.line}>
        <ImagePre key={story.logo} url={story.logo} resizeMode="contain" style={square(104, 16)} />
        <View style={styles.facts}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {story.name}
            </Text>
            {story.category !== story.name && <Tag text={story.category} />}
          </View>
          <View style={styles.line}>
            {Object.entries(counts).map(([label, count]) => (
              <Text key={label} style={textStyles.caption}>
                <Text style={styles.count}>{filterNum(count)}</Text> {label}
              </Text>
            ))}
          </View>
        </View>
      </View>
      {Boolean(story.introduce) && (
        <Touch
          label="品牌故事"
          disabled={!story.rich}
          hitSlop={scaleSizeW(16)}
          style={row}
          onPress={() => setShowRich(true)}
        >
          <Text numberOfLines={1} style={styles.introduce}>
            {story.introduce}
          </Text>
          {Boolean(story.rich) && <Icon name="chevron-right" size={30} color={colors.caption} />}
        </Touch>
      )}
      <Rich show={showRich} content={story.rich} handleClose={() => setShowRich(false)} />
    </View>
  );
}

/**
 * Stays mounted while closed; only visible changes. The text scrolls inside a sheet of fixed
 * height.
 */
const Rich = ({ show, content, handleClose }: { show: boolean; content: string; handleClose: () => void }) => (
  <CustomModal visible={show} title="品牌故事" style={styles.sheet} onRequestClose={handleClose}>
    <ScrollView style={styles.story}>
      <HtmlView value={content} />
    </ScrollView>
  </CustomModal>
);

/**
 * The ground is drawn first and positioned absolutely, so it lies faintly behind the content
 * without taking up room. A long name shrinks to leave space for the tag.
 */
const styles = StyleSheet.create({
  card: {
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(12),
    backgroundColor: colors.card,
  },
  ground: { position: 'absolute', inset: 0, opacity: 0.15 },
  line: { ...row, gap: scaleSizeW(20) },
  facts: { flex: 1, gap: scaleSizeW(8) },
  name: { ...textStyles.title, flexShrink: 1 },
  count: { ...textStyles.value, fontWeight: 'bold' },
  introduce: { ...textStyles.caption, flex: 1 },
  sheet: { height: scaleSizeW(1320) },
  story: { marginVertical: scaleSizeW(20), paddingHorizontal: scaleSizeW(20) },
});
