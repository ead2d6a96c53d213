import { useState } from 'react';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { LogUtil } from '@/core/storage';
import { type ErpBrandEntry, erpBrandAllList } from '@/erp/common/api';
import { HotTiles, LogoRow } from '@/erp/common/catalogue/IndexLists';
import { useSearchedRows } from '@/erp/common/catalogue/useSearchedRows';
import { LetterIndexList } from '@/erp/common/LetterIndexList';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { PlusButton } from '@/erp/common/pick/AddButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { AddCustomBrandModal } from '../brands/AddCustomBrandModal';
import { OwnBrandMark } from '../brands/OwnBrandMark';

/** Chooses a brand among those of the catalogue and the shop's own, and adds one that is missing. */
export default function SelectErpBrand({ route }: ScreenProps<'SelectErpBrand'>) {
  const { category_id, callback } = route.params ?? {};
  const page = usePage();
  const { rows, search } = useSearchedRows((keyword) =>
    erpBrandAllList({ c_id: category_id || undefined, search: keyword }),
  );
  const [isAdding, setIsAdding] = useState(false);

  const choose = useLockFn(async (brand: ErpBrandEntry) => {
    if ((await callback?.(brand)) !== false) closePage(page);
  });
  const handleSelect = (brand: ErpBrandEntry) => choose(brand).catch(LogUtil.e);

  return (
    <PageFrame title="选择品牌" rightView={<PlusButton title="添加品牌" onPress={() => setIsAdding(true)} />}>
      <SearchView5 {...search} />
      <RecordView record={rows}>
        {(brands) => (
          <LetterIndexList
            highlight
            rows={brands}
            letterOf={({ pinyin }) => pinyin}
            headerHeight={scaleSizeW(94)}
            rowHeight={scaleSizeW(94)}
            hotHeight={scaleSizeW(224)}
            hot={
              <HotTiles
                isStrip
                title="热门品牌"
                side={88}
                rows={brands.slice(0, 9).filter(({ erp_brand_id }) => !erp_brand_id)}
                note={brands.length === 0 && '没有找到相关品牌，可点击右上角添加'}
                pictureOf={({ logo }) => logo}
                onPress={handleSelect}
              />
            }
            renderRow={({ erp_brand_id, logo, name }) => (
              <LogoRow name={name} logo={logo} mark={erp_brand_id ? <OwnBrandMark name={name} /> : undefined} />
            )}
            onPress={handleSelect}
          />
        )}
      </RecordView>
      <AddCustomBrandModal visible={isAdding} onCancel={() => setIsAdding(false)} onConfirm={() => rows.reload()} />
    </PageFrame>
  );
}
