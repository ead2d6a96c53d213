import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useInsets } from '@/ui/page/useInsets';
import { type RecordSource, useRecord } from '@/ui/page/useRecord';
import { SliderModal } from '@/ui/sheet/SliderModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getStaffList, goodsLocationList, salesCustomerListApi } from '../api';
import { type Entry, ErpItemView2 } from '../pick/ErpItemView2';
import type { FilterOption } from './types';

const all = { page: 1, per_page: 999 };

type Source<R> = RecordSource<R, Entry[]>;
const source = <R,>(options: Source<R>) => options as Source<unknown>;

/** What the sheet lists under which title; under any other it is the shop's staff. */
const sources: Record<string, Source<unknown>> = {
  选择客户: source({
    ask: () => salesCustomerListApi(all),
    read: ({ data }) =>
      data.map(({ customer_shop_id, name, phone, gender }) => ({
        id: customer_shop_id,
        staff_name: name,
        staff_phone: phone,
        gender,
      })),
  }),
  选择位置: source({
    ask: () => goodsLocationList(all),
    read: (places) => places.map(({ id, name }) => ({ id, staff_name: name })),
  }),
};
const staff = source({ ask: () => getStaffList(), read: (people) => people });

interface StaffSliderModalProps {
  visible: boolean;
  /** The choice so far. */
  value: FilterOption[];
  staffTitle: string;
  handleConfirm: (list: FilterOption[]) => void;
  /** Called at the end of every close, also after a choice, so it may only hide the sheet. */
  handleCancel: () => void;
}

/** Chooses several people or positions, over the filter drawer. */
export const StaffSliderModal = ({ visible, handleCancel, ...props }: StaffSliderModalProps) => (
  <SliderModal visible={visible} maskStyle={styles.clear} onRequestClose={handleCancel}>
    <Sheet {...props} onBack={handleCancel} />
  </SliderModal>
);

type SheetProps = Omit<StaffSliderModalProps, 'visible' | 'handleCancel'> & { onBack: () => void };

/** Made anew at each opening, so taps that weren't confirmed are forgotten. */
function Sheet({ value, staffTitle, handleConfirm, onBack }: SheetProps) {
  const { top, bottom } = useInsets();
  const entries = useRecord({ ...(sources[staffTitle] ?? staff), of: [staffTitle] });
  const [chosen, setChosen] = useState(value);

  const toggle = ({ id, staff_name }: Entry) =>
    setChosen(
      chosen.some((one) => one.id === id)
        ? chosen.filter((one) => one.id !== id)
        : [...chosen, { id, name: staff_name }],
    );
  return (
    <View style={[styles.sheet, { paddingTop: top, paddingBottom: bottom }]}>
      <Touch style={styles.back} onPress={onBack}>
        <Icon name="chevron-left" size={40} color={colors.caption} />
        <Text style={styles.backText}>返回筛选</Text>
      </Touch>
      {Boolean(staffTitle) && <Text style={styles.title}>{staffTitle}</Text>}
      <View style={styles.sheet}>
        <RecordView isSmall record={entries}>
          {(data) => (
            <FlatList
              data={data}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => (
                <ErpItemView2
                  item={item}
                  isChecked={chosen.some(({ id }) => id === item.id)}
                  onTapCheck={() => toggle(item)}
                />
              )}
            />
          )}
        </RecordView>
      </View>
      <MainButton title="确定" style={styles.confirm} onPress={() => handleConfirm(chosen)} />
    </View>
  );
}

const styles = StyleSheet.create({
  clear: { backgroundColor: 'transparent' },
  sheet: { flex: 1 },
  back: { flexDirection: 'row', alignItems: 'center', height: scaleSizeW(96), paddingLeft: scaleSizeW(20) },
  backText: { color: colors.caption, fontSize: scaleSizeW(28) },
  title: { ...textStyles.title, margin: scaleSizeW(28), marginTop: scaleSizeW(8) },
  confirm: { margin: scaleSizeW(28) },
});
