import { StyleSheet, Text, View } from 'react-native';
import { fenToYuan } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { requestXianYuOperationDetail, requestXianYuOperationDetailList } from '../api';
import { removal, SyncDetailsComponents } from '../tasks/SyncDetailsComponents';
import { itemStatus, type XianYuSyncItem } from '../types';

const running = { text: '执行中', tone: { color: '#19B2FF', ground: 'rgba(25,178,255, 0.1)' } };
const failed = { text: '执行失败', tone: { color: '#FF4940', ground: 'rgba(255,73,64, 0.1)' } };
const succeeded = { text: '执行成功', tone: { color: colors.success, ground: 'rgba(22,191,109, 0.1)' } };
const states: Record<number, typeof failed> = {
  [itemStatus.waiting]: running,
  [itemStatus.running]: running,
  [itemStatus.failed]: failed,
};

/** One task, and what became of each of its goods. */
export default function SyncRecordDetail({ route }: ScreenProps<'SyncRecordDetail'>) {
  const id = route.params?.id;
  const task = useRecord({ ask: () => requestXianYuOperationDetail({ id }) });
  const items = usePager<XianYuSyncItem>({ ask: (paging) => requestXianYuOperationDetailList({ ...paging, id }) });
  const refresh = () => {
    task.reload();
    items.pull();
  };

  return (
    <PageFrame title="记录详情">
      <RecordView record={task}>
        {(data) => (
          <PagedList
            pager={items}
            onRefresh={refresh}
            contentContainerStyle={styles.list}
            ListHeaderComponent={
              <>
                <View style={card}>
                  <SyncDetailsComponents item={data}>
                    <Text style={textStyles.caption}>操作来源: {data.task_source || '-'}</Text>
                  </SyncDetailsComponents>
                </View>
                <SectionTitle title="操作记录" style={styles.section} />
              </>
            }
            renderItem={({ item }) => <ItemCard item={item} hasPrice={data.task_type !== removal} />}
          />
        )}
      </RecordView>
    </PageFrame>
  );
}

function ItemCard({
  item: { goods, status, price, fail_reason },
  hasPrice,
}: {
  item: XianYuSyncItem;
  hasPrice: boolean;
}) {
  const page = usePage();
  const cover = goods?.front_pic?.split(',')[0];
  return (
    <Touch style={styles.card} onPress={() => goods && skipPage(page, 'ErpGoodsDetail', { id: goods.id })}>
      <View style={styles.row}>
        <ImagePre key={cover} url={cover} style={styles.cover} />
        <View style={styles.texts}>
          <View style={styles.row}>
            <Text numberOfLines={1} style={styles.title}>
              {goods?.goods_title || '-'}
            </Text>
            <Tag {...(states[status] ?? succeeded)} />
          </View>
          <Text style={textStyles.caption}>{goods?.stock_code}</Text>
          {hasPrice && <Text style={textStyles.label}>渠道价: ￥{fenToYuan(price)}</Text>}
        </View>
      </View>
      {Boolean(fail_reason) && <Text style={styles.reason}>失败原因: {fail_reason}</Text>}
    </Touch>
  );
}

const gap = scaleSizeW(20);

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(24) },
  section: { marginHorizontal: scaleSizeW(32), marginTop: scaleSizeW(32) },
  card: { ...card, gap },
  row: { flexDirection: 'row', alignItems: 'center', gap },
  cover: { width: scaleSizeW(140), height: scaleSizeW(140), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(10) },
  title: { ...textStyles.value, flex: 1 },
  reason: {
    ...textStyles.caption,
    padding: gap,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    color: colors.body,
  },
});
