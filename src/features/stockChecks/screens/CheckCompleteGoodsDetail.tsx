import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { ImagePre } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { completeStockDetail } from '../api';
import { picturesOf } from '../checks/picturesOf';

/** A goods item that has been counted: by whom, when, and what was found. */
export default function CheckCompleteGoodsDetail({ route }: ScreenProps<'CheckCompleteGoodsDetail'>) {
  const { id, status = 0 } = route.params ?? {};
  const page = usePage();
  const result = useRecord({
    ask: id ? () => completeStockDetail({ warehouse_check_detail_id: id }) : undefined,
    of: [id],
  });
  return (
    <PageFrame title={`商品盘点${['', '-盘平', '-盘亏'][status] ?? ''}`}>
      <RecordView record={result}>
        {({ stock_num = '', exist_num = '', not_exist_num = '', ...record }) => (
          <ScrollView contentContainerStyle={cardStyles.page}>
            <Pictures urls={picturesOf(record)} />
            <View style={cardStyles.card}>
              <Text style={textStyles.title}>{record.goods_title}</Text>
            </View>
            <View style={cardStyles.card}>
              <SectionTitle
                title="盘点信息记录"
                more="查看商品详情"
                onMore={() => skipPage(page, 'ErpGoodsDetail', { id: record.goods_id })}
              />
              <View>
                <FactRow label="商品编码" value={record.stock_code} />
                <FactRow label="盘点人" value={record.operator_staff_name} />
                <FactRow label="盘点时间" value={record.operator_time} />
                <FactRow label="盘点情况" value={`总数：${stock_num}   盘平：${exist_num}  盘亏：${not_exist_num}`} />
                <FactRow label="备注" value={record.remark} />
              </View>
            </View>
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

function Pictures({ urls }: { urls: string[] }) {
  const [enlarged, setEnlarged] = useState<number>();
  const side = Math.floor(scaleSizeW([750, 370][urls.length - 1] ?? 244));
  return (
    <View style={styles.pictures}>
      {urls.map((url, index) => (
        <Touch key={index} label={`商品图片${index + 1}`} onPress={() => setEnlarged(index)}>
          <ImagePre url={url} style={{ width: side, height: side }} />
        </Touch>
      ))}
      <PreviewImg
        visible={enlarged !== undefined}
        previewImgs={urls.map((url) => ({ url }))}
        showIndex={enlarged ?? 0}
        handleClose={() => setEnlarged(undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: Math.floor(scaleSizeW(9)) },
});
