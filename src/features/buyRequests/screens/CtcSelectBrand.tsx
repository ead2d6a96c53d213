/*
 * Lets the user pick a brand from an index by letter, with a block of popular brands on top. Tiles
 * and rows share one handler, which leads on to CtcSelectSeries.
 */
import { brandName, type CatalogueBrand } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { HotTiles, initialOf, LogoRow } from '@/erp/common/catalogue/IndexLists';
import { LetterIndexList } from '@/erp/common/LetterIndexList';
import { getCtcBrand } from '@/features/inbound/api';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';

/** The first step of a buy request: the brand. */
export default function CtcSelectBrand() {
  const page = usePage();
  // The whole list is asked for as one page, because an index by letter needs its rows at hand.
  // `read` then takes the rows out of the page.
  const brands = useRecord({ ask: () => getCtcBrand({ page: 1, per_page: 10000 }), read: ({ data }) => data });
  const choose = ({ id, name }: CatalogueBrand) => skipPage(page, 'CtcSelectSeries', { id, name });
  // The popular brands are the first nine rows in the order of the server, and they appear again
  // under their letters. `hotHeight` is a fixed number, so another number or size of tiles means
  // changing it too.
  return (
    <PageFrame title="选择品牌">
      <RecordView record={brands}>
        {(rows) => (
          <LetterIndexList
            rows={rows}
            headerHeight={22}
            rowHeight={50}
            hotHeight={scaleSizeW(774)}
            hot={
              <HotTiles
                title="热门品牌"
                side={206}
                rows={rows.slice(0, 9)}
                pictureOf={({ logo }) => logo}
                onPress={choose}
              />
            }
            letterOf={({ english_brand_name }) => initialOf(english_brand_name)}
            renderRow={(brand) => <LogoRow logo={brand.logo} name={brandName(brand)} />}
            onPress={choose}
          />
        )}
      </RecordView>
    </PageFrame>
  );
}
