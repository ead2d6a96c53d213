/*
 * Draws an entrance page from three fixed lists in this module; the page itself requests nothing.
 * Its parts lead on to other screens: a popular item to its detail, the search bar to the list, a
 * topic to a web page. The camera button starts the photo recognition, whose handler and extra
 * view both come from `usePhotoPath`.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { beginLogPageView, endLogPageView } from '@/core/analytics';
import { AppConfig } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles, card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Carousel } from '@/ui/tabs/Carousel';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { Amount } from '../cards/Amount';
import { smallText, spread, square } from '../cards/styles';
import { usePhotoPath } from '../legacy/usePhotoPath';

/**
 * The prices are in fen, so 2_500_000 stands for 25,000 yuan. They are fixed here and don't follow
 * the price that the detail screen loads; only the id is passed on. `as const` keeps the icon
 * names as literals instead of plain strings.
 */
const list = [
  { id: '1650', icon: 'shopping-bag', market_price: 2_500_000 },
  { id: '6719', icon: 'watch', market_price: 1_680_000 },
  { id: '68368', icon: 'gem', market_price: 1_480_000 },
  { id: '78510', icon: 'footprints', market_price: 398_000 },
] as const;

/**
 * Kept outside the component, so the carousel gets the same array on each render.
 */
const textList = [{ label: '1', value: '输入品牌或系列即可查价，也可以点相机拍照识款' }];

/**
 * The id becomes part of the address that is opened, as in `?id=2` for the second topic, so it
 * must match the content page and can't be renumbered freely.
 */
const shepinlist = [
  { id: 1, title: '鉴定入门', icon: 'shield-check' },
  { id: 2, title: '品牌与工艺', icon: 'book-open' },
  { id: 3, title: '行情与定价', icon: 'chart-line' },
] as const;

/** The older entrance of the price check. */
export default function CheckPrice() {
  const page = usePage();
  // The two belong together: the handler goes to the camera button, and `categoryView` has to be
  // rendered by this page. It stands after the scroll view, so it doesn't scroll with the content.
  const { aiIdentificationAction, categoryView } = usePhotoPath();
  // The returned function ends the page view that the first call began. Both must carry the same
  // name, so change them together.
  useFocus(() => {
    beginLogPageView('查价首页');
    return () => endLogPageView('查价首页');
  });

  // The search bar is no input field: a tap opens the list with empty parameters, and the text
  // shown in it is only a hint that isn't passed on. The camera button shows just an icon, so its
  // `label` says in words what it does.
  return (
    <PageFrame title="权威查询">
      <ScrollView showsVerticalScrollIndicator={false}>
        <View style={styles.card}>
          <SectionTitle title="热门商品" />
          <View style={spread}>
            {list.map(({ id, icon, market_price }) => (
              <Touch key={id} style={styles.goods} onPress={() => skipPage(page, 'PriceQueryDetailView', { id })}>
                <View style={styles.picture}>
                  <Icon name={icon} size={72} strokeWidth={1.4} color={colors.accent} />
                </View>
                <Text style={smallText}>零售行情价</Text>
                <Amount size={28} fen={market_price} />
              </Touch>
            ))}
          </View>
          <View style={styles.bar}>
            <Touch style={styles.search} onPress={() => skipPage(page, 'PriceQueryListView', {})}>
              <Icon name="search" size={34} color={colors.caption} />
              <Text style={styles.hint}>爱马仕·铂金</Text>
            </Touch>
            <Touch label="拍照识款" style={styles.camera} onPress={aiIdentificationAction}>
              <Icon name="camera" size={36} color={colors.accent} />
            </Touch>
          </View>
          <Carousel textList={textList} />
        </View>
        <View style={styles.card}>
          <SectionTitle title="奢品百科" />
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
            {shepinlist.map(({ id, title, icon }) => (
              <Touch
                key={id}
                style={styles.topic}
                onPress={() => skipPage(page, 'WebView', { url: `${AppConfig.htmlUrl}/pages/content/index?id=${id}` })}
              >
                <Icon name={icon} size={96} strokeWidth={1.4} color={colors.warning} />
                <Text style={textStyles.value}>{title}</Text>
              </Touch>
            ))}
          </ScrollView>
        </View>
      </ScrollView>
      {categoryView}
    </PageFrame>
  );
}

/**
 * Inside this object `...card` and `...row` mean the imported styles, not the entries being
 * defined. Later keys win over spread ones, so `topic` keeps the width of its square but is 348
 * high, and `hint` replaces the text color. The camera's icon of 36 with a padding of 22 above and
 * below makes 80, the height of the search part; the bar's radius of 42 is more than half of that,
 * which rounds its ends fully.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(24), overflow: 'hidden' },
  goods: { alignItems: 'center', gap: scaleSizeW(6) },
  picture: { ...square(150, 16), ...CommonStyles.txt_center, backgroundColor: colors.accentSoft },
  bar: { ...row, borderWidth: 1, borderColor: colors.accent, borderRadius: scaleSizeW(42) },
  search: { ...row, flex: 1, gap: scaleSizeW(16), height: scaleSizeW(80), paddingLeft: scaleSizeW(28) },
  hint: { ...textStyles.value, color: colors.caption },
  camera: { paddingHorizontal: scaleSizeW(28), paddingVertical: scaleSizeW(22) },
  strip: { gap: scaleSizeW(20) },
  topic: {
    ...square(261, 20),
    ...CommonStyles.txt_center,
    gap: scaleSizeW(28),
    height: scaleSizeW(348),
    backgroundColor: colors.warningSoft,
  },
});
