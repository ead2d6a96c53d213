/*
 * Shows the goods in transit from one warehouse under two tabs, one by goods and one by staff. The
 * goods tab is left to TransitGoods, which reports its count upwards for the tab title. The staff
 * tab uses two records held here, one for the number in its title and one for the table, and these
 * are reloaded together so that both match.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { TabView2 } from '@/erp/common/list/TabView';
import { PullDown } from '@/ui/list/PullDown';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { TextLink } from '@/ui/text/TextLink';
import { getTransitGoodsStaffCount, getTransitGoodsStaffList } from '../api';
import { Table } from '../components/Table';
import { TransitGoods } from '../transit/TransitGoods';

/**
 * A count of 3 gives "商品维度(3)"; with 0 or no count yet, the bare title is shown.
 */
const counted = (title: string, count?: number) => (count ? `${title}(${count})` : title);

/** What is out of one warehouse: by goods, and by the staff who took it. */
export default function WearhouseTransit({ route }: ScreenProps<'WearhouseTransit'>) {
  const { w_id, w_name = '默认仓库' } = route.params ?? {};
  const page = usePage();
  const [tab, setTab] = useState(0);
  const [goodsCount, setGoodsCount] = useState(0);
  const staffCount = useRecord({ ask: () => getTransitGoodsStaffCount({ w_id }), isQuiet: true });
  const people = useRecord({ ask: () => getTransitGoodsStaffList({ w_id }), blank: {} });

  // Pulling goes through people.pull, as the spinner follows people.pulling; the count in the tab
  // title is refreshed alongside.
  const pull = () => {
    staffCount.reload();
    people.pull();
  };
  const changeTab = (index: number) => {
    setTab(index);
    // Here tab still holds the value from before setTab. Going from 0 to 1 reloads the staff,
    // while pressing 1 again or returning to 0 does not.
    if (index === 0 || tab === 1) return;
    staffCount.reload();
    people.reload();
  };

  // TransitGoods stays mounted and is just hidden, so it keeps its state and the goods count while
  // the staff are on show. The staff table is unmounted instead, but its data outlives that in the
  // records above.
  return (
    <PageFrame title={`仓库在途(${w_name})`}>
      <TabView2
        tabs={[counted('商品维度', goodsCount), counted('人员维度', staffCount.data?.staff_count)]}
        tabIndex={tab}
        onTap={changeTab}
      />
      <View style={tab === 0 ? styles.shown : styles.hidden}>
        <TransitGoods w_id={w_id} onCountChange={setGoodsCount} />
      </View>
      {tab === 1 && (
        <RecordView record={people}>
          {({ data }) => (
            <ScrollView refreshControl={<PullDown refreshing={people.pulling} onRefresh={pull} />}>
              <Table
                rows={data ?? []}
                emptyText="暂无人员"
                columns={[
                  ['姓名', (staff) => staff.staff_name],
                  ['该仓在途数', (staff) => staff.in_transit_count],
                  [
                    '明细',
                    (staff) => (
                      <TextLink
                        isLarge
                        key="link"
                        text="查看"
                        onPress={() => skipPage(page, 'WearhouseTransitStaff', { staff, w_id })}
                      />
                    ),
                  ],
                ]}
              />
            </ScrollView>
          )}
        </RecordView>
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
