/*
 * Sends a photo's address to the recognition service and lists the styles that come back.
 * `useRecord` holds the reply, and `RecordView` draws either the cards or the empty notice from
 * it. A card leads to the detail screen, while the button at the bottom opens a category dialog
 * through a ref, for users who would rather ask an expert.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { frontOf } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { CategoryModal, type CategoryModalRef } from '@/features/itemForm/shared/CategoryModal';
import { AiIdentificationAction } from '@/features/recognition/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';
import { Amount } from '../cards/Amount';
import { smallText, spread, square } from '../cards/styles';

/** The styles that a photo may show; a tap opens one. */
export default function AiIdentificationListView({ route, navigation }: ScreenProps<'AiIdentificationListView'>) {
  // The route may be opened without parameters; the empty object then leaves both values
  // undefined.
  const { url, category_id } = route.params ?? {};
  const page = usePage();
  // The dialog keeps its own visibility, so the button can only open it through this ref, and `?.`
  // covers the time before it is mounted.
  const valuation = useRef<CategoryModalRef>(null);
  // Without a photo `ask` is undefined, so there is no request to make. `of` names the same two
  // values that the request uses; a parameter added to the request belongs in that list too.
  const candidates = useRecord({
    ask: url ? () => AiIdentificationAction({ image_src: url, category_id }) : undefined,
    of: [url, category_id],
    // An empty list is truthy, so it is turned into undefined here. The record then holds at least
    // one style or nothing, and the list below needs no check of its own.
    read: ({ data }) => (data?.length ? data : undefined),
  });
  // The tapped style is passed on whole, but the detail screen reads only its id. Material and
  // color may each be missing: `filter(Boolean)` drops the gap before the join, so no lone " · "
  // is left. The prices are handed to `Amount` in fen, the hundredth part of a yuan.
  return (
    <PageFrame title="候选款式">
      <ScrollView contentContainerStyle={styles.list}>
        <RecordView record={candidates} empty={<EmptyUi3 url="package-search" msg="没有找到相关款式" />}>
          {(list) =>
            list.map((data) => (
              <Touch
                key={data.id}
                style={styles.card}
                onPress={() => skipPage(page, 'AiIdentificationDetailView', { data })}
              >
                <ImagePre url={frontOf(data)} resizeMode="contain" style={square(176)} />
                <View style={styles.facts}>
                  <Text numberOfLines={2} style={textStyles.value}>
                    {data.title}
                  </Text>
                  <Text numberOfLines={1} style={textStyles.caption}>
                    {[data.material_classification?.name, data.color_classification?.name].filter(Boolean).join(' · ')}
                  </Text>
                  <View style={spread}>
                    <Text style={smallText}>
                      行情价 <Amount fen={data.average_market_price?.average_market_price} />
                    </Text>
                    <Text style={smallText}>
                      公价 <Amount isPlain size={26} fen={data.official_price} />
                    </Text>
                  </View>
                </View>
              </Touch>
            ))
          }
        </RecordView>
      </ScrollView>
      <BottomBar>
        <MainButton title="找专家估价" onPress={() => valuation.current?.setVisible(true)} />
      </BottomBar>
      <CategoryModal ref={valuation} navigation={navigation} />
    </PageFrame>
  );
}

/**
 * `flexGrow` lets short content fill the height of the scroll view, which gives the empty notice
 * the whole area, while a long list still scrolls. In a card, `flex: 1` gives the texts the width
 * that the picture leaves, so a long title wraps within its two lines.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: scaleSizeW(24) },
  card: { ...card, ...row, gap: scaleSizeW(20) },
  facts: { flex: 1, gap: scaleSizeW(12) },
});
