/*
 * Picks shops in a sheet and hands them over only on confirmation. The outer line shows what the
 * caller holds; opening the sheet mounts `Shops`, which copies that choice into a draft and edits
 * it row by row. The button passes the draft to `take`, which closes the sheet and reports it.
 * Closing the sheet without the button drops the draft, because `Shops` is unmounted with it.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { getShopList } from '@/features/market/api';
import { CheckMark } from '@/ui/form/CheckMark';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { Named } from './rules';

interface ShopChoiceProps {
  shops: Named[];
  onChange: (shops: Named[]) => void;
}

/** The chosen shops in one line; a tap opens the sheet in which they are chosen. */
export function ShopChoice({ shops, onChange }: ShopChoiceProps) {
  const [isOpen, setIsOpen] = useState(false);
  const take = (chosen: Named[]) => {
    setIsOpen(false);
    onChange(chosen);
  };
  return (
    <>
      <Touch style={styles.row} onPress={() => setIsOpen(true)}>
        <Text numberOfLines={1} style={[styles.name, shops.length === 0 && styles.hint]}>
          {shops.map(({ name }) => name).join(',') || '请选择店铺'}
        </Text>
        {shops.length > 0 && <Text style={textStyles.caption}>+ {shops.length}</Text>}
        <Icon name="chevron-right" size={32} color={colors.hint} />
      </Touch>
      <CustomModal clickMaskClose visible={isOpen} title="选择店铺" onRequestClose={() => setIsOpen(false)}>
        <View style={styles.sheet}>{isOpen && <Shops shops={shops} onChange={take} />}</View>
      </CustomModal>
    </>
  );
}

function Shops({ shops, onChange }: ShopChoiceProps) {
  // The initial value is read once per mount, and each opening mounts this component anew, so the
  // draft starts from the shops the caller holds at that moment.
  const [chosen, setChosen] = useState(shops);
  const offered = usePager<Named>({ ask: getShopList, perPage: 20 });
  return (
    <>
      <PagedList
        pager={offered}
        extraData={chosen}
        renderItem={({ item: { id, name } }) => {
          // Shops are compared by id, as those chosen earlier and those of a freshly loaded page
          // are different objects. With 3 and 8 chosen, row 8 leaves one of two and so counts as
          // chosen; row 5 leaves both and does not.
          const others = chosen.filter((shop) => shop.id !== id);
          const isChosen = others.length < chosen.length;
          return (
            <Touch
              accessibilityRole="checkbox"
              aria-checked={isChosen}
              style={styles.row}
              onPress={() => setChosen(isChosen ? others : [...chosen, { id, name }])}
            >
              <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosen]}>
                {name}
              </Text>
              <CheckMark isChecked={isChosen} />
            </Touch>
          );
        }}
      />
      <MainButton title="确定" onPress={() => onChange(chosen)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { height: scaleSizeW(88), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  name: { ...textStyles.value, flex: 1 },
  hint: { color: colors.caption },
  chosen: { color: colors.accent },
  sheet: { height: scaleSizeW(800), padding: scaleSizeW(32) },
});
