import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { XianYuSyncTask } from '../types';

export const removal = 2;
const repricing = { id: 3, name: '商品改价' };
export const taskTypes = [{ id: 1, name: '商品同步' }, repricing, { id: removal, name: '商品删除' }];

const grey = { color: colors.caption, ground: colors.line };
const running = { text: '进行中', tone: { color: colors.inverse, ground: colors.accent } };
const states: Record<number, { text: string; tone: { color: string; ground: string } }> = {
  0: { text: '等待中', tone: { color: colors.inverse, ground: colors.success } },
  1: running,
  2: running,
  3: { text: '已取消', tone: grey },
  4: { text: '已完成', tone: grey },
};

/** What a task did, for whom, and how far it has come. */
export const SyncDetailsComponents = ({ item, children }: { item: XianYuSyncTask; children?: ReactNode }) => (
  <View style={styles.body}>
    <View style={styles.head}>
      <Text numberOfLines={1} style={styles.shop}>
        {item.shop?.shop_name}
      </Text>
      <Tag {...(states[item.task_status] ?? { text: '-', tone: grey })} />
      <Text style={[styles.type, item.task_type === removal && styles.red]}>
        {(taskTypes.find(({ id }) => id === item.task_type) ?? repricing).name}
      </Text>
    </View>
    <Text style={textStyles.caption}>
      {item.staff?.staff_name || '系统'}: {item.created_at}
    </Text>
    {children}
    <FigureRow
      figures={[
        ['商品数量', item.goods_num],
        ['操作成功', item.success_num],
        ['操作失败', item.fail_num, true],
      ]}
    />
  </View>
);

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(16) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  shop: { ...textStyles.title, flexShrink: 1 },
  type: { ...textStyles.value, marginLeft: 'auto', flexShrink: 0, color: colors.accent },
  red: { color: colors.danger },
});
