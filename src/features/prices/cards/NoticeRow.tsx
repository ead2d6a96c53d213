/*
 * Draws a release as a pressable row with picture, title and number of new styles, and opens its
 * detail page by id. The large form has a taller picture and adds the release date; a missing date
 * shows as "-" and a missing count as 0.
 */
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { cardText, textStyles } from '@/ui/theme';
import { firstPicture } from '../rules';
import type { ReleaseNotice } from '../types';
import { square } from './styles';

/**
 * Empty parts are dropped before joining: brand "A", no title and name "B" give "A B" with a
 * single space.
 */
export const noticeTitle = ({ brand, title, name }: ReleaseNotice) =>
  [brand?.chinese_brand_name, title, name].filter(Boolean).join(' ');

/** A brand's new styles; `isLarge` in their own list. */
export function NoticeRow({ notice, isLarge = false }: { notice: ReleaseNotice; isLarge?: boolean }) {
  const page = usePage();
  return (
    <Touch style={styles.notice} onPress={() => skipPage(page, 'CheckPricePublicDetail', { id: notice.id })}>
      <ImagePre
        key={notice.id}
        url={firstPicture(notice.image)}
        style={{ ...square(isLarge ? 200 : 146), width: scaleSizeW(240) }}
      />
      <View style={styles.facts}>
        <Text {...cardText} numberOfLines={2} style={styles.title}>
          {noticeTitle(notice)}
        </Text>
        {isLarge && <Text style={textStyles.caption}>发布时间 {notice.release_date ?? '-'}</Text>}
        <Tag {...cardText} text={`新品数量 ${notice.platform_item_count ?? 0}`} />
      </View>
    </Touch>
  );
}

/**
 * The facts stretch to the picture's height and spread over it, so the row's layout depends on the
 * picture size chosen above.
 */
const styles = StyleSheet.create({
  notice: { ...row, gap: scaleSizeW(24) },
  facts: { flex: 1, alignSelf: 'stretch', alignItems: 'flex-start', justifyContent: 'space-around' },
  title: { ...textStyles.value, fontWeight: 'bold' },
});
