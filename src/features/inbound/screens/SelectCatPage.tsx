import { type CatalogueEntry, type CatalogueSeries, getBrandListAction } from '@/core/api';
import type { ScreenProps } from '@/core/navigation/routes';
import { askCategories, askStyles, wholeLevel } from '@/erp/common/catalogue/requests';
import type { CatalogueScope } from '@/erp/common/catalogue/routes';
import { NameRow, RowList, SeriesRow } from '@/erp/common/catalogue/rows';
import { type RowsReply, useSearchedRows } from '@/erp/common/catalogue/useSearchedRows';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import type { CatalogueLevel } from '../routes';

interface Level {
  title: string;
  ask: (scope: CatalogueScope, search?: string) => RowsReply<CatalogueEntry>;
  hasPictures?: boolean;
}

const levels: Record<CatalogueLevel, Level> = {
  4: { title: '选择品牌', ask: ({ c_id }, search) => getBrandListAction({ ...wholeLevel, category_id: c_id, search }) },
  5: { title: '选择系列', ask: ({ id }, search) => askStyles({ id }, search), hasPictures: true },
  6: { title: '选择款式', ask: askStyles, hasPictures: true },
  12: { title: '选择类目', ask: askCategories },
};

/** Chooses one level of the catalogue; a form opens it once for each. */
export default function SelectCatPage({ route }: ScreenProps<'selectCat'>) {
  const { type = 12, callBack, ...scope } = route.params ?? {};
  const { title, ask, hasPictures } = levels[type] ?? levels[12];
  const { rows, search } = useSearchedRows((keyword) => ask(scope, keyword), { live: false });
  const handBack = useHandBack((row: CatalogueEntry) => callBack?.(type, row));
  const renderRow = (row: CatalogueEntry) =>
    hasPictures ? <SeriesRow row={row as CatalogueSeries} /> : <NameRow name={row.name} />;
  return (
    <PageFrame title={title}>
      <SearchView5 {...search} />
      <RecordView record={rows}>
        {(found) => <RowList rows={found} renderRow={renderRow} onPress={handBack} />}
      </RecordView>
    </PageFrame>
  );
}
