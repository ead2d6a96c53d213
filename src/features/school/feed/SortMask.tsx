/*
 * Offers the categories or the brands of a subject, by `sortId`, and lets one be marked. The mark
 * stays in `pending` until the apply button passes it to `setSort`; the reset button clears it and
 * tells the caller at once.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { chipRow } from '@/ui/form/Chip';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import type { LessonFilterOptions } from '../types';
import { BrandTile, LabelItem, OptionSheet } from './sheetParts';

interface SortMaskProps {
  show: boolean;
  name: string;
  allFilter: LoadedRecord<LessonFilterOptions>;
  /** 1: categories, else brands. */
  sortId: number;
  /** Gets the id that the server filters by, or nothing for all. */
  setSort: (id?: number) => void;
  onClose: () => void;
}

/** Picks one category or one brand of the subject. */
export function SortMask({ show, name, allFilter, sortId, setSort, onClose }: SortMaskProps) {
  // Begins without a mark, so applying before anything is pressed passes undefined, which stands
  // for all.
  const [pending, setPending] = useState<number>();
  const reset = () => {
    setPending(undefined);
    setSort(undefined);
  };
  // Gives the two props that chips and tiles share. Pressing the marked one again keeps it; only a
  // reset takes the mark away.
  const choice = (id: number) => ({ isChosen: id === pending, onPress: () => setPending(id) });
  return (
    <OptionSheet visible={show} title={name} onClose={onClose} onReset={reset} onApply={() => setSort(pending)}>
      <RecordView record={allFilter} isSmall>
        {({ goods_category_list, brand_list }) => (
          <View style={chipRow}>
            {sortId === 1
              ? goods_category_list?.map(({ son_category_id: id, goods_category }) => (
                  <LabelItem key={id} text={goods_category?.name} {...choice(id)} />
                ))
              : brand_list?.map((brand) => <BrandTile key={brand.id} brand={brand} {...choice(brand.id)} />)}
          </View>
        )}
      </RecordView>
    </OptionSheet>
  );
}
