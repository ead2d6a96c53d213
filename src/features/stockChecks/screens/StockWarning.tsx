import { Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { Caption, cardStyles, OpeningCard } from '@/erp/common/list/cardParts';
import { PlusButton } from '@/erp/common/pick/AddButton';
import { askUser } from '@/ui/dialog/askUser';
import { chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { delStockWarning, erpStockWarningList } from '../api';
import type { StockWarningRecord } from '../types';

/** The shop's alerts for goods that are kept too long; a tap lists the goods of one. */
export default function StockWarning() {
  const page = usePage();
  const send = useSendOnce();
  const pager = usePager<StockWarningRecord>({ perPage: 20, ask: (paging) => erpStockWarningList(paging) });

  const open = ({ records_id, reminder_days, category_list }: StockWarningRecord) =>
    skipPage(page, 'StockWarningGoodsList', { records_id, reminder_days, category_list: category_list ?? [] });
  const remove = ({ id, records_id }: StockWarningRecord) =>
    askUser({
      title: '删除',
      content: '确定要删除该库存预警么？',
      handleConfirm: () =>
        send({
          call: () => delStockWarning({ records_id, loading: true }),
          isHarmless: true,
          onDone: () => pager.drop(id),
        }),
    });

  const renderItem = ({ item }: { item: StockWarningRecord }) => (
    <OpeningCard onPress={() => open(item)}>
      <View style={cardStyles.line}>
        <Text style={textStyles.title}>
          预警商品数量：<Text style={item.goods_count > 0 && { color: colors.danger }}>{item.goods_count}</Text>
        </Text>
        <View style={cardStyles.end}>
          <Icon name="clock" size={28} color={colors.caption} />
          <Caption>入库超过{item.reminder_days}日提醒</Caption>
        </View>
      </View>
      {Boolean(item.goods_type_list?.length || item.category_list?.length) && (
        <View style={chipRow}>
          {item.goods_type_list?.map((type) => type && <Tag key={type.id} text={type.name} tone="warning" />)}
          {item.category_list?.map(({ id, name }) => (
            <Tag key={id} text={name} />
          ))}
        </View>
      )}
      <View style={cardStyles.line}>
        <Caption>创建人：{item.created_staff_name}</Caption>
        <View style={cardStyles.end}>
          <Caption>创建时间：{item.created_at}</Caption>
        </View>
      </View>
      <View style={cardStyles.end}>
        <MainButton isSmall kind="outlined" title="删除预警" onPress={() => remove(item)} />
      </View>
    </OpeningCard>
  );

  const add = () => skipPage(page, 'StockWarningAdd', { callback: () => pager.reload() });
  return (
    <PageFrame title="库存预警" rightView={<PlusButton title="新增预警" onPress={add} />}>
      <PagedList pager={pager} renderItem={renderItem} />
    </PageFrame>
  );
}
