import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Caption, cardStyles, OpeningCard } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { completeStockCheck, delStockCheck, stockCheckList } from '../api';
import { checkStatus, type StockCheck } from '../types';

const endings = {
  complete: { verb: '完成', endpoint: completeStockCheck, done: '操作完成' },
  delete: { verb: '删除', endpoint: delStockCheck, done: '删除成功' },
};

/** The shop's stock checks, running and finished; a tap opens the goods of one. */
export default function StockCheckList() {
  const page = usePage();
  const [status, setStatus] = useState<number>(checkStatus.running);
  const send = useSendOnce();
  const { pager, search } = useSearchedList<StockCheck>({
    focus: 'spinner',
    ask: (paging, _, name) => stockCheckList({ ...paging, status, name }),
  });

  const chooseTab = (tab: number) => {
    setStatus(tab);
    pager.setRows([]);
    pager.reload();
  };
  const end = ({ id, check_name }: StockCheck, how: keyof typeof endings) => {
    const { verb, endpoint, done } = endings[how];
    askUser({
      content: `是否确认${verb}${check_name ?? ''}?`,
      handleConfirm: () =>
        send({
          call: () => endpoint({ id, loading: true }),
          isHarmless: true,
          successToast: done,
          onDone: () => pager.drop(id),
        }),
    });
  };

  const renderItem = ({ item }: { item: StockCheck }) => (
    <OpeningCard onPress={() => skipPage(page, 'StockCheckingList', { id: item.id, check_type: item.check_type })}>
      <View style={cardStyles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {item.check_name}
        </Text>
        <Text style={textStyles.caption}>详情</Text>
        <Icon name="chevron-right" size={28} color={colors.caption} />
      </View>
      {item.status === checkStatus.running && Boolean(item.end_time) && (
        <Text style={styles.notice}>在结束时间之前不可进行“编辑、删除、开单、售后、退货”操作</Text>
      )}
      <FigureRow
        figures={[
          ['应盘', item.should_num],
          ['实盘', item.actual_check_num],
          ['盘平', item.exist_num],
          ['盘亏', item.not_exist_num, Boolean(item.not_exist_num)],
        ]}
      />
      <View style={styles.facts}>
        <View style={styles.people}>
          <Caption>创建人：{item.staff_name}</Caption>
          <Caption>盘点人：{item.check_staff_names}</Caption>
        </View>
        <View style={styles.times}>
          <Caption>创建时间：{item.created_at}</Caption>
          {Boolean(item.end_time) && <Caption>结束时间：{item.end_time}</Caption>}
        </View>
      </View>
      <View style={cardStyles.foot}>
        <View style={cardStyles.end}>
          <MainButton isSmall kind="outlined" title="删除盘点" onPress={() => end(item, 'delete')} />
          {item.status === checkStatus.running && (
            <MainButton isSmall title="完成盘点" onPress={() => end(item, 'complete')} />
          )}
        </View>
      </View>
    </OpeningCard>
  );

  return (
    <PageFrame title="库存盘点">
      <SearchView5 {...search} placeholder="盘点名称搜索" />
      <TabView2 tabs={['盘点中', '已完成']} tabIndex={status} onTap={chooseTab} />
      <PagedList pager={pager} renderItem={renderItem} />
      <BottomBar>
        <MainButton
          title="创建盘点"
          onPress={() => skipPage(page, 'AddStockCheck', { callback: () => chooseTab(0) })}
        />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  name: { ...textStyles.title, flex: 1 },
  notice: { color: colors.warning, fontSize: scaleSizeW(22) },
  facts: { flexDirection: 'row', gap: scaleSizeW(16) },
  people: { flex: 1, gap: scaleSizeW(8) },
  times: { gap: scaleSizeW(8) },
});
