import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { ImagePre } from '@/ui/image/ImagePre';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { cardText, cardTextHeight, colors, textStyles } from '@/ui/theme';
import { requestStatus } from '../codes';
import type { BuyRequest, Poster } from '../types';
import { daysText, largePhoto, photosOf, pictureOf, titleOf } from './rules';

export const Tags = ({ degree, parts_arr }: Pick<BuyRequest, 'degree' | 'parts_arr'>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.tags}
  >
    <Tag {...cardText} text={getLevel(degree)} />
    {Object.values(parts_arr ?? []).map((name) => (
      <Tag {...cardText} key={name} tone="grey" text={name} />
    ))}
  </ScrollView>
);

const stateText = (isOpen: boolean) => (isOpen ? '求购中' : '求购结束');

export const StateTag = ({ isOpen }: { isOpen: boolean }) => (
  <Tag {...cardText} text={stateText(isOpen)} tone={isOpen ? 'accent' : 'grey'} />
);

/** Beside a name in a narrow tile, where a tag would leave it no room. */
export const StateWord = ({ isOpen }: { isOpen: boolean }) => (
  <Text {...cardText} style={isOpen ? layout.link : textStyles.caption}>
    {stateText(isOpen)}
  </Text>
);

export const PosterLine = ({ poster, name, children }: { poster: Poster; name?: string; children?: ReactNode }) => (
  <View style={layout.row}>
    <Avatar url={pictureOf(poster)} size={48} />
    <Text {...cardText} numberOfLines={1} style={styles.name}>
      {name || poster.user_name}
    </Text>
    {children}
  </View>
);

export const Faces = ({ people = [] }: { people?: Poster[] }) => (
  <View style={styles.tags}>
    {people.slice(0, 5).map((poster, index) => (
      <Avatar key={index} url={pictureOf(poster)} size={40} />
    ))}
  </View>
);

export const PriceLine = ({ label, fen, kind }: { label: string; fen?: number; kind?: 'plain' }) => (
  <View style={styles.priceLine}>
    <Text {...cardText} style={textStyles.caption}>
      {label}
    </Text>
    <Price {...cardText} fen={fen} size={28} kind={kind} />
  </View>
);

/** Cover, title and tags of a request, side by side. */
export const RequestLine = ({ request, children }: { request: BuyRequest; children?: ReactNode }) => (
  <View style={layout.row}>
    <ImagePre key={request.id} url={photosOf(request)[0]} style={layout.cover} />
    <View style={layout.column}>
      <Text numberOfLines={2} style={textStyles.value}>
        {titleOf(request)}
      </Text>
      <Tags {...request} />
      {children}
    </View>
  </View>
);

/** All that a request says. */
export const RequestCard = ({ request, children }: { request: BuyRequest; children?: ReactNode }) => (
  <View style={layout.card}>
    {children}
    <Text style={textStyles.title}>{titleOf(request)}</Text>
    <Tags {...request} />
    <PhotoGrid urls={photosOf(request)} largeOf={largePhoto} />
    <View>
      <FactRow label="期望采购价" value={<Price fen={request.expected_price} />} />
      <FactRow label="期望发货时间" value={daysText(request.expected_delivery_day)} />
      {Boolean(request.memo) && <FactRow label="备注" value={request.memo} />}
    </View>
  </View>
);

interface RequestTileProps {
  request: BuyRequest;
  head: ReactNode;
  onPress: () => void;
  children: ReactNode;
}

/** A request in a list of two columns. */
export const RequestTile = ({ request, head, onPress, children }: RequestTileProps) => (
  <Touch style={tiles.tile} onPress={onPress}>
    {head}
    <ImagePre key={request.id} url={photosOf(request)[0]} style={tiles.picture} />
    <Text {...cardText} numberOfLines={2} style={tiles.title}>
      {titleOf(request)}
    </Text>
    <Tags {...request} />
    {children}
  </Touch>
);

/** One of the user's own requests. */
export function OwnRequestTile({ request }: { request: BuyRequest }) {
  const page = usePage();
  const count = request.quote?.quote_num;
  const head = (
    <View style={layout.spread}>
      <StateTag isOpen={request.status === requestStatus.open} />
      <Text {...cardText} style={count ? layout.link : textStyles.caption}>
        {count ? `“共${count}条报价”` : '暂无报价'}
      </Text>
    </View>
  );
  return (
    <RequestTile
      request={request}
      head={head}
      onPress={() => skipPage(page, 'CtcFindDetail', { w_t_b_id: request.id })}
    >
      <PriceLine label="期望求购价：" fen={request.expected_price} />
    </RequestTile>
  );
}

export const tiles = StyleSheet.create({
  list: { padding: scaleSizeW(14) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', padding: scaleSizeW(14) },
  tile: {
    gap: scaleSizeW(12),
    width: scaleSizeW(340),
    margin: scaleSizeW(10),
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { height: scaleSizeW(308), borderRadius: scaleSizeW(12) },
  title: { ...textStyles.value, minHeight: cardTextHeight(80), lineHeight: scaleSizeW(40) },
});

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  tags: { flexDirection: 'row', gap: scaleSizeW(8) },
  name: { ...textStyles.label, flex: 1 },
  priceLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
});
