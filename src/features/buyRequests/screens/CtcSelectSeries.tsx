/*
 * Shows the styles of the brand chosen before as a grid of cards, and opens the publish form with
 * the one that is tapped. The form gets the ids of brand and style, which it can't be sent
 * without, and the names and picture, which it shows without loading them again.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getCtcSeries } from '../api';

/** The second step of a buy request: the style. */
export default function CtcSelectSeries({ route }: ScreenProps<'CtcSelectSeries'>) {
  const page = usePage();
  const { id: brand_id, name: brand_name } = route.params ?? {};
  // Without a brand there is nothing to ask. With one, the first 200 styles are asked for, and
  // this screen loads no further page.
  const series = useRecord({
    ask: brand_id ? () => getCtcSeries({ page: 1, per_page: 200, brand_id }) : undefined,
    // An empty page is read as undefined, so it doesn't pass for a record with zero rows.
    read: ({ data }) => (data?.length ? data : undefined),
  });
  // `other_name` goes before `name` on the card and in the form alike. The `||` also skips an
  // empty text, which `??` would keep and show as a blank name.
  return (
    <PageFrame title="选择款式">
      <RecordView record={series}>
        {(rows) => (
          <ScrollView contentContainerStyle={styles.grid}>
            {rows.map(({ id, name, other_name, series: logo }) => (
              <Touch
                key={id}
                style={styles.card}
                onPress={() =>
                  skipPage(page, 'CtcFindPublish', {
                    brand_id,
                    brand_name,
                    logo,
                    series_id: id,
                    series_name: other_name || name,
                  })
                }
              >
                <ImagePre url={logo} style={styles.picture} />
                <Text numberOfLines={1} style={styles.name}>
                  {other_name || name}
                </Text>
              </Touch>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * The picture is as high as the card is wide, which makes it square, and `overflow` cuts its
 * corners to the card's rounding. In `name` the colour comes after the spread, so it replaces that
 * of the caption.
 */
const styles = StyleSheet.create({
  grid: { ...layout.grid, padding: scaleSizeW(24) },
  card: { width: scaleSizeW(224), overflow: 'hidden', borderRadius: scaleSizeW(16), backgroundColor: colors.card },
  picture: { height: scaleSizeW(224) },
  name: { ...textStyles.caption, padding: scaleSizeW(14), color: colors.text, textAlign: 'center' },
});
