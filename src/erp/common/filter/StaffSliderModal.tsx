import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { maskNumber } from '@/core/text';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { SliderModal } from '@/ui/SliderModal';
import { Touch } from '@/ui/Touch';
import { useInsets } from '@/ui/useInsets';
import { getStaffList, goodsLocationList, salesCustomerListApi } from '../api';
import { CheckMark } from '../list/CheckMark';
import type { FilterOption } from './types';

interface Entry {
  id: number;
  staff_name: string;
  /** People have one, positions don't. */
  staff_phone?: string;
  avatar?: string;
  /** Of people without a picture. */
  gender?: number;
}

const all = { page: 1, per_page: 999 };

/** What the sheet lists under which title; under any other it is the shop's staff. */
const sources: Record<string, () => Promise<Entry[] | undefined>> = {
  选择客户: async () =>
    (await salesCustomerListApi(all))?.data.data.map(({ customer_shop_id, name, phone, gender }) => ({
      id: customer_shop_id,
      staff_name: name,
      staff_phone: phone,
      gender,
    })),
  选择位置: async () => (await goodsLocationList(all))?.data.map(({ id, name }) => ({ id, staff_name: name })),
};
const staff = async () => (await getStaffList())?.data;

interface StaffSliderModalProps {
  visible: boolean;
  /** The choice so far. */
  value: FilterOption[];
  staffTitle: string;
  handleConfirm: (list: FilterOption[]) => void;
  /** Comes at the end of every close, so it may only hide the sheet. */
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
  const [entries, setEntries] = useState<Entry[]>([]);
  const [chosen, setChosen] = useState(value);
  useAsyncEffect(async () => setEntries((await (sources[staffTitle] ?? staff)()) ?? []), [staffTitle]);

  const toggle = ({ id, staff_name }: Entry) =>
    setChosen(
      chosen.some((one) => one.id === id)
        ? chosen.filter((one) => one.id !== id)
        : [...chosen, { id, name: staff_name }],
    );
  return (
    <View style={[styles.sheet, { paddingTop: top, paddingBottom: bottom }]}>
      <Touch style={styles.back} onPress={onBack}>
        <Icon name="chevron-left" size={40} color="#858B9C" />
        <Text style={styles.backText}>返回筛选</Text>
      </Touch>
      {Boolean(staffTitle) && <Text style={styles.title}>{staffTitle}</Text>}
      <FlatList
        data={entries}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <Row entry={item} isChosen={chosen.some(({ id }) => id === item.id)} onPress={() => toggle(item)} />
        )}
      />
      <MainButton title="确定" style={styles.confirm} onPress={() => handleConfirm(chosen)} />
    </View>
  );
}

function Row({ entry, isChosen, onPress }: { entry: Entry; isChosen: boolean; onPress: () => void }) {
  const { staff_name, staff_phone, avatar, gender } = entry;
  const isMan = gender === 1;
  return (
    <Touch accessibilityRole="checkbox" aria-checked={isChosen} style={styles.row} onPress={onPress}>
      {staff_phone !== undefined &&
        (avatar ? (
          <ImagePre url={avatar} style={styles.avatar} />
        ) : (
          <View style={[styles.avatar, isMan ? styles.man : styles.woman]}>
            <Icon name="user-round" size={40} color={isMan ? '#028BFE' : '#FF7D9C'} />
          </View>
        ))}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {staff_name}
        </Text>
        {Boolean(staff_phone) && <Text style={styles.phone}>{maskNumber(staff_phone, 3, 4)}</Text>}
      </View>
      <CheckMark isChecked={isChosen} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  clear: { backgroundColor: 'transparent' },
  sheet: { flex: 1 },
  back: { flexDirection: 'row', alignItems: 'center', height: scaleSizeW(96), paddingLeft: scaleSizeW(20) },
  backText: { color: '#858B9C', fontSize: scaleSizeW(28) },
  title: {
    margin: scaleSizeW(28),
    marginTop: scaleSizeW(8),
    color: '#111A34',
    fontSize: scaleSizeW(32),
    fontWeight: 'bold',
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: scaleSizeW(112), paddingHorizontal: scaleSizeW(28) },
  avatar: {
    width: scaleSizeW(76),
    height: scaleSizeW(76),
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: scaleSizeW(20),
    borderRadius: scaleSizeW(38),
  },
  man: { backgroundColor: '#E6F4FF' },
  woman: { backgroundColor: '#FFF0F3' },
  texts: { flex: 1, gap: scaleSizeW(6), marginRight: scaleSizeW(20) },
  name: { color: '#111A34', fontSize: scaleSizeW(28) },
  phone: { color: '#858B9C', fontSize: scaleSizeW(24) },
  confirm: { margin: scaleSizeW(28) },
});
