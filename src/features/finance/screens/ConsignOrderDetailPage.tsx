/*
 * Shows a single settlement note, picked by the `id` in the route params. The `id` feeds
 * `useRecord`, `RecordView` takes the resulting record, and its render function draws the note
 * once there is one to draw. From top to bottom come the order number, which copies itself when
 * tapped, the facts from `NoteFacts`, the voucher pictures and one card for each goods line. Data
 * flows one way only: nothing on the page changes the note.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { BgPageTop } from '@/erp/common/header/BgPageTop';
import { cardStyles, NumberLine } from '@/erp/common/list/cardParts';
import { Icon } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { consignPaymentNoteDetail } from '../api';
import { DueTag } from '../labels';
import { ConsignGoods } from '../settlement/cards';
import { NoteFacts } from '../settlement/NoteFacts';
import { Vouchers } from '../Vouchers';

/** One settlement note with its vouchers and its goods. */
export default function ConsignOrderDetailPage({ route }: ScreenProps<'ConsignOrderDetailPage'>) {
  // The params may be absent, so `id` can be undefined here and the request below has to allow for
  // that.
  const id = route.params?.id;
  const page = usePage();
  // Read once for the whole page and handed to every goods card, where `ConsignGoods` leaves the
  // cost out unless it is true.
  const [canSeeCost] = usePermission('is_show_cost');
  // Without an `id` there is no `ask` at all, so the endpoint isn't called with an undefined one.
  // The closure is a new function on every render and can't show whether the note is still the
  // same; `of` carries the `id` itself for that.
  const record = useRecord({ ask: id ? () => consignPaymentNoteDetail({ id }) : undefined, of: [id] });
  // `Boolean` turns a missing or empty voucher string into false, which React draws as nothing;
  // otherwise the string itself would become a child of a `View`. A note without `goods` simply
  // ends after its facts. The index can serve as key because the lines are neither sorted nor
  // edited here. Lines on a note count as settled, so `isDue` is fixed to false and `item.status`
  // isn't asked. A note with two goods and no voucher gives three cards.
  return (
    <View style={CommonStyles.container_f7f8fa}>
      <BgPageTop title="结款单详情" goBack={() => closePage(page)} />
      <RecordView record={record}>
        {(note) => (
          <ScrollView contentContainerStyle={cardStyles.page}>
            <Touch style={styles.number} onPress={() => copyText(note.order_no, '复制成功')}>
              <Text style={styles.white}>{note.order_no}</Text>
              <Icon name="copy" size={30} color={colors.inverse} />
            </Touch>
            <View style={cardStyles.card}>
              <SectionTitle title="结款信息" />
              <NoteFacts note={note} />
            </View>
            {Boolean(note.payment_voucher) && (
              <View style={cardStyles.card}>
                <SectionTitle title="结款凭证" />
                <FactRow label="凭证图片" value={<Vouchers joined={note.payment_voucher} />} />
              </View>
            )}
            {note.goods?.map((item, index) => (
              <View key={index} style={cardStyles.card}>
                <NumberLine label="编码:" number={item.goods_stock_code}>
                  <DueTag isDue={false} verb="结款" />
                </NumberLine>
                <ConsignGoods item={item} canSeeCost={canSeeCost} place="note" />
              </View>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </View>
  );
}

/**
 * In an object literal the later key wins, so the height, margin and colour must stay behind the
 * shared styles that are spread in.
 */
const styles = StyleSheet.create({
  number: { ...cardStyles.line, height: scaleSizeW(80), marginHorizontal: scaleSizeW(32) },
  white: { ...textStyles.title, color: colors.inverse },
});
