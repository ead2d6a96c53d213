/*
 * Loads a list of brands through the caller's `ask`, shows it under letters and hands the tapped
 * brand back to the caller. The caller also decides with `textOf` what a brand is called, and a
 * brand without such a text is marked as not to be drawn. Tiles and rows share one handler, so a
 * choice ends the same way from either.
 */
import type { CatalogueBrand, CatalogueEntry } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { HotTiles, initialOf, LogoRow } from '@/erp/common/catalogue/IndexLists';
import { type RowsReply, rowsOf } from '@/erp/common/catalogue/useSearchedRows';
import { LetterIndexList } from '@/erp/common/LetterIndexList';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';

interface BrandIndexPageProps {
  ask: () => RowsReply<CatalogueBrand>;
  textOf: (brand: CatalogueBrand) => string;
  /** Puts the first nine brands above the index. */
  hotTitle?: string;
  callBack?: (brand: CatalogueEntry) => void;
}

/** A picker of brands by their first letter, without a search. */
export function BrandIndexPage({ ask, textOf, hotTitle, callBack }: BrandIndexPageProps) {
  const record = useRecord({ ask, read: rowsOf });
  const choose = useHandBack(({ id, name }: CatalogueBrand) => callBack?.({ id, name }));
  // The height is calculated, not measured, so it has to change along with the tiles. Nine brands
  // make three rows: 104 + 229 * 3 = 791 units before scaling; four brands make two rows and 562.
  const hotOf = (title: string, rows: CatalogueBrand[]) => ({
    hotHeight: scaleSizeW(104 + 229 * Math.ceil(rows.length / 3)),
    hot: <HotTiles title={title} side={210} rows={rows} pictureOf={({ logo }) => logo} onPress={choose} />,
  });
  // Without a `hotTitle` the spread adds no props.
  return (
    <PageFrame title="选择品牌">
      <RecordView record={record}>
        {(brands) => (
          <LetterIndexList
            {...(hotTitle && hotOf(hotTitle, brands.slice(0, 9)))}
            rows={brands}
            drawn={(brand) => Boolean(textOf(brand))}
            letterOf={({ english_brand_name }) => initialOf(english_brand_name) || '#'}
            headerHeight={22}
            rowHeight={50}
            renderRow={(brand) => <LogoRow logo={brand.logo} name={textOf(brand)} />}
            onPress={choose}
          />
        )}
      </RecordView>
    </PageFrame>
  );
}
