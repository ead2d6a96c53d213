/*
 * Picks a brand by way of its category, on one sheet that swaps its content. The first step draws
 * the categories out of the `allFilter` record that the caller hands in; pressing one stores its
 * id and turns to the second step, where `BrandListView` asks the server for the brands of that
 * category. A pressed brand goes through `apply`, which hands its id to the caller, turns back to
 * the first step and closes the sheet.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { chipRow } from '@/ui/form/Chip';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { getSxyBrand } from '../api';
import type { LessonFilterOptions } from '../types';
import { BrandTile, LabelItem, OptionSheet } from './sheetParts';

interface CategoryViewProps {
  visible: boolean;
  allFilter: LoadedRecord<LessonFilterOptions>;
  brandId?: number;
  /** Gets the brand's id, or nothing for all. */
  setSortTwo: (id?: number) => void;
  onClose: () => void;
}

/** Picks a brand in two steps, its category first; closing the second step leads back to the first. */
export function CategoryView({ visible, allFilter, brandId, setSortTwo, onClose }: CategoryViewProps) {
  const [categoryId, setCategoryId] = useState<number>();
  const [next, setNext] = useState(false);
  const apply = (id?: number) => {
    setSortTwo(id);
    setNext(false);
    // A picked brand keeps its category, so that chip is still marked when the sheet opens again;
    // a reset comes without an id and clears the mark too.
    if (!id) setCategoryId(undefined);
    onClose();
  };
  const toChooseBrandView = (id: number) => {
    setCategoryId(id);
    setNext(true);
  };
  return (
    <OptionSheet
      visible={visible}
      title={next ? '选择品牌' : '选择品类'}
      onClose={onClose}
      onBack={next ? () => setNext(false) : undefined}
      onReset={next ? () => apply() : undefined}
    >
      {next && categoryId ? (
        <BrandListView category_id={categoryId} brandId={brandId} goDetail={apply} />
      ) : (
        <RecordView record={allFilter} isSmall>
          {({ categorys }) => (
            <View style={chipRow}>
              {categorys?.map(({ id, name }) => (
                <LabelItem key={id} text={name} isChosen={id === categoryId} onPress={() => toChooseBrandView(id)} />
              ))}
            </View>
          )}
        </RecordView>
      )}
    </OptionSheet>
  );
}

function BrandListView({
  category_id,
  brandId,
  goDetail,
}: {
  category_id: number;
  brandId?: number;
  goDetail: (id: number) => void;
}) {
  const brands = useRecord({
    // One page of up to 1000 brands is all that is asked for, so the grid has no paging.
    ask: () => getSxyBrand({ category_id, page: 1, per_page: 1000 }),
    of: [category_id],
    // A missing list and an empty one both become undefined, so the drawing function below needs
    // no case for zero rows.
    read: ({ data }) => (data?.length ? data : undefined),
  });
  return (
    <RecordView record={brands} isSmall empty={<EmptyUi3 msg="暂无数据" top={1} />}>
      {(rows) => (
        <View style={chipRow}>
          {rows.map((brand) => (
            <BrandTile
              key={brand.id}
              brand={brand}
              isChosen={brand.id === brandId}
              onPress={() => goDetail(brand.id)}
            />
          ))}
        </View>
      )}
    </RecordView>
  );
}
