/*
 * Lists the reviews of one shop under three tabs, each titled with its count. The pager loads the
 * rows for the chosen tab, and a separate record loads the counts. Pulling to refresh and deleting
 * a review touch both of them, so that the numbers keep up with the rows; changing tabs reloads
 * only the rows. Deletion runs from the row's button through a question to a request.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { UserGradeContent } from '@/features/shopCard/shared/UserGradeContent';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { requestShopEvaluateCount, requestShopEvaluateDelete, requestShopEvaluateList } from '../api';
import type { ShopReview } from '../types';

/**
 * An id does two jobs: it is sent as the type of the list request, and it is the key under which
 * the tab's count is looked up.
 */
const tabs = [
  { id: 0, title: '全部' },
  { id: 10, title: '好评' },
  { id: 30, title: '差评' },
];

/**
 * The const assertion keeps the icon names as literal types instead of widening them to string.
 */
const verdicts = {
  good: { text: '靠谱好评', icon: 'thumbs-up', color: '#FF7D41' },
  bad: { text: '不靠谱差评', icon: 'thumbs-down', color: colors.danger },
} as const;

/** What other shops have said of a shop; the own review can be deleted. */
export default function ReviewRecordList({ route }: ScreenProps<'reviewRecordList'>) {
  const shop_id = route.params?.shopId;
  const [type, setType] = useState(0);
  // Until the counts arrive, or if one is absent, the tab titles show 0.
  const counts = useRecord({ ask: () => requestShopEvaluateCount({ shop_id }), isQuiet: true });
  const pager = usePager<ShopReview>({
    // The chosen type and the shop go along with the paging of each request, so further pages stay
    // within the same tab.
    ask: (paging) => requestShopEvaluateList({ ...paging, type, shop_id }),
    perPage: 20,
    distance: 0.3,
  });

  const chooseTab = ({ id }: { id: number }) => {
    // Tapping the open tab again does nothing, which spares a reload and keeps the rows as they
    // are.
    if (id === type) return;
    setType(id);
    pager.reload();
  };

  // The rows are pulled rather than reloaded because this answers the list's own refresh gesture;
  // the counts have no gesture and simply reload.
  const refresh = () => {
    pager.pull();
    counts.reload();
  };

  const send = useSendOnce();
  // Takes only the id, and is reached through the confirm button of askToRemove.
  const remove = (id: number) =>
    send({
      call: () => requestShopEvaluateDelete({ id }),
      isHarmless: true,
      // A deleted review changes both the rows and the tab counts, so neither may be left as it
      // was.
      onDone() {
        pager.reload();
        counts.reload();
      },
    });

  // Nothing is sent until the user confirms; the id is held by the closure while the dialog is
  // open.
  const askToRemove = ({ id }: ShopReview) =>
    askUser({ title: '删除评论', content: '是否确认删除这条点评记录', handleConfirm: () => remove(id) });

  return (
    <PageFrame title="点评记录">
      <TopTabs
        shouldBind
        tabId={type}
        tabs={tabs.map(({ id, title }) => ({ id, title: `${title} ${counts.data?.[id] ?? 0}` }))}
        tabClick={chooseTab}
      />
      <PagedList
        recycles
        pager={pager}
        empty={<EmptyUi />}
        onRefresh={refresh}
        renderItem={({ item }) => <ReviewRow review={item} onRemove={() => askToRemove(item)} />}
      />
    </PageFrame>
  );
}

/**
 * The avatar is keyed by the review's id, so a row reused for another review mounts a new image
 * instead of keeping the earlier one. The text joins content and labels: "好" with labels a and b
 * gives "好 a  b", and the trim removes the stray space when either is missing.
 */
function ReviewRow({ review, onRemove }: { review: ShopReview; onRemove: () => void }) {
  const { shop, content, label } = review;
  // Only type 10 counts as good; any other value, not just 30, is drawn as bad.
  const { text, icon, color } = verdicts[review.type === 10 ? 'good' : 'bad'];
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <ImagePre key={review.id} url={shop?.avatar} style={styles.avatar} />
        <View style={styles.reviewer}>
          <Text numberOfLines={1} style={textStyles.value}>
            {shop?.name}
          </Text>
          <UserGradeContent
            num={review.ware_count}
            boolBlack={shop?.id === buildSettings.featuredShopId}
            width={128}
            height={32}
          />
        </View>
        {review.delete_check === 1 && (
          <MainButton isSmall kind="outlined" title="删除" style={styles.remove} onPress={onRemove} />
        )}
      </View>
      <View style={styles.row}>
        <Icon name={icon} size={28} color={color} />
        <Text style={[styles.verdict, { color }]}>{text}</Text>
      </View>
      <Text numberOfLines={2} style={styles.content}>
        {`${content ?? ''} ${label?.join('  ') ?? ''}`.trim()}
      </Text>
    </View>
  );
}

/**
 * The card's height is fixed, so a long name is held to one line and the review text to two.
 */
const styles = StyleSheet.create({
  // A row is 280 high, of which 20 are the gap above its card.
  card: { ...card, height: scaleSizeW(260), marginTop: scaleSizeW(20), gap: scaleSizeW(12), paddingBottom: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  avatar: { width: scaleSizeW(76), height: scaleSizeW(76), borderRadius: scaleSizeW(38) },
  reviewer: { flex: 1, gap: scaleSizeW(4) },
  remove: { minWidth: scaleSizeW(112) },
  verdict: { fontSize: scaleSizeW(26), fontWeight: '600' },
  content: { color: colors.body, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(36) },
});
