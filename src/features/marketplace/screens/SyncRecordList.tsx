import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getStaffList } from '@/erp/common/api';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { requestXianYuOperationList, requestXianYuShopList } from '../api';
import { SelectModal } from '../SelectModal';
import { SyncDetailsComponents, taskTypes } from '../tasks/SyncDetailsComponents';
import type { TaskFilter, XianYuSyncTask } from '../types';

/** The tasks that listed, repriced or removed goods, by type, shop, staff member and goods. */
export default function SyncRecordList() {
  const page = usePage();
  const [text, setText] = useState('');
  const [filter, setFilter] = useState<TaskFilter>({});
  const [open, setOpen] = useState<keyof TaskFilter>();
  const shops = useRecord({ ask: () => requestXianYuShopList(), isQuiet: true });
  const staff = useRecord({ ask: () => getStaffList(), isQuiet: true });
  const tasks = usePager<XianYuSyncTask>({
    ask: (paging) => requestXianYuOperationList({ ...filter, goods_filter: text.trim() || undefined, ...paging }),
    focus: 'quiet',
  });

  const choices = [
    { key: 'task_type' as const, title: '任务类型', list: taskTypes },
    {
      key: 'authorize_id' as const,
      title: '闲鱼店铺',
      list: (shops.data ?? []).map((shop) => ({ id: shop.authorize_id, name: shop.shop_name })),
    },
    {
      key: 'staff_id' as const,
      title: '操作人',
      list: (staff.data ?? []).map(({ id, staff_name }) => ({ id, name: staff_name })),
    },
  ];
  const isAwaited = { task_type: false, authorize_id: !isSettled(shops), staff_id: !isSettled(staff) };
  const narrow = (key: keyof TaskFilter, value: number | string) => {
    setFilter({ ...filter, [key]: value || undefined });
    setOpen(undefined);
    tasks.reload();
  };

  return (
    <PageFrame title="同步记录">
      <SearchView5
        placeholder="商品名、商品编码"
        value={text}
        onChangeText={setText}
        onTapSearch={() => tasks.reload()}
        onTapClear={() => {
          setText('');
          tasks.reload();
        }}
      />
      <View style={styles.bar}>
        {choices.map(({ key, title, list }) => {
          if (isAwaited[key]) return <View key={key} style={styles.choice} />;
          const color = filter[key] ? colors.accent : colors.body;
          return (
            <Touch key={key} style={styles.choice} onPress={() => setOpen(key)}>
              <Text numberOfLines={1} style={[styles.choiceText, { color }]}>
                {list.find(({ id }) => id === filter[key])?.name ?? title}
              </Text>
              <Icon name="chevron-down" size={26} color={color} />
            </Touch>
          );
        })}
      </View>
      <PagedList
        pager={tasks}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <Touch style={card} onPress={() => skipPage(page, 'SyncRecordDetail', { id: item.id })}>
            <SyncDetailsComponents item={item} />
          </Touch>
        )}
      />
      {choices.map(({ key, ...sheet }) => (
        <SelectModal
          key={key}
          {...sheet}
          visible={open === key}
          id={filter[key]}
          onChoose={(id) => narrow(key, id)}
          handleCancel={() => setOpen((now) => (now === key ? undefined : now))}
        >
          <MainButton kind="outlined" title="重置" onPress={() => narrow(key, '')} />
        </SelectModal>
      ))}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: scaleSizeW(80), backgroundColor: colors.card },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(16),
  },
  choiceText: { ...textStyles.label, flexShrink: 1 },
  list: { paddingBottom: scaleSizeW(24) },
});
