/*
 * Lists the sync settings as cards, each with its markup, its count of synced goods and the limits
 * it puts on them, and lets the user delete one or go on to add another. Reloading runs through
 * one event: both a deletion here and a successful save in FShopSettingAdd emit
 * 'franceListRefresh', and this page answers by asking for the settings again. A limit that is not
 * set is shown as 不限, so the helpers above the component must tell an absent bound from a real
 * one.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { emit } from '@/core/emitter';
import { fenToYuan, getLevel, toThousands } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSignal } from '@/core/useSignal';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { useSendOnce } from '@/ui/useSendOnce';
import { deleteSyncSetting, getSyncSettings } from '../api';
import type { SyncSettingRow } from '../types';

/**
 * The fallback uses || rather than ?? because joining an empty array gives an empty string, which
 * has to read as 不限 just like a missing array.
 */
const listed = (names?: string[]) => names?.join('、') || '不限';
const yuan = (fen: number) => `¥${toThousands(fenToYuan(fen))}`;

/**
 * Prices are in fen. With start 100000 and no end the text is the yuan form of 1000 followed by
 * 以上; with end 500000 and no start it runs from 0 to 5000 yuan.
 */
function rangeOf({ peer_price_start: start, peer_price_end: end }: SyncSettingRow) {
  // Compared with null, so an upper bound of 0 still counts as a bound.
  if (end != null) return `${yuan(start ?? 0)} - ${yuan(end)}`;
  // Without an upper bound, a start of 0 excludes nothing and reads the same as no start.
  return start ? `${yuan(start)} 以上` : '不限';
}

/** The settings by which the mini-shop takes goods of the market. */
export default function FShopUpdateSetting() {
  const page = usePage();
  const settings = useRecord({ ask: () => getSyncSettings() });
  // The add page is opened from here and reports back through this event, not through a result or
  // a callback.
  useSignal('franceListRefresh', settings.reload);

  const send = useSendOnce();
  const remove = (id: number) =>
    send({
      // The row is not taken out of the list locally; it disappears when the reload started by
      // onDone brings the new settings.
      call: () => deleteSyncSetting({ id, loading: true }),
      isHarmless: true,
      successToast: '删除成功',
      onDone: () => emit('franceListRefresh'),
    });
  // Only the id is kept from the row, and the request is sent from the confirm handler, so
  // dismissing the question deletes nothing.
  const askToRemove = ({ id }: SyncSettingRow) =>
    askUser({ content: '删除后，这些商品将不再同步到您的小店', confirmText: '删除', handleConfirm: () => remove(id) });

  return (
    <PageFrame title="同步商品设置">
      <ScrollView contentContainerStyle={styles.content}>
        <RecordView record={settings} empty={<EmptyUi3 msg="暂无同步设置" />}>
          {(rows) =>
            rows.map((row) => (
              <View key={row.id} style={card}>
                <SectionTitle title={`加价 ${row.profit}%`} note={`已同步 ${row.goods_count ?? 0} 件`}>
                  <MainButton isSmall kind="outlined" title="删除" onPress={() => askToRemove(row)} />
                </SectionTitle>
                <FactRow label="类目" value={listed(row.category_names)} />
                <FactRow label="成色" value={listed(row.degrees?.map((degree) => getLevel(degree)))} />
                <FactRow label="同行价" value={rangeOf(row)} />
                <FactRow label="品牌" value={listed(row.brand_names)} />
                <FactRow label="店铺" value={listed(row.shop_names)} />
              </View>
            ))
          }
        </RecordView>
      </ScrollView>
      <BottomBar>
        <MainButton title="添加设置" onPress={() => skipPage(page, 'FShopSettingAdd')} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: scaleSizeW(24) },
});
