import { omit } from 'es-toolkit/object/omit';
import { useState } from 'react';
import { uploadImag } from '@/core/media/picker';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { SearchView } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { getAiImgV2 } from '@/features/recognition/api';
import type { PageParams } from '@/ui/list/pager';
import { lastPageOf } from '@/ui/list/pages';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { usePictures } from '@/ui/upload/usePictures';
import { getItemSpuList } from '../api';
import { SpuFilter } from '../library/SpuFilter';
import { SpuList, type SpuRow, unknownSpuEntry } from '../library/SpuList';

async function searchByWords(query: NonNullable<Parameters<typeof getItemSpuList>[0]> & PageParams) {
  const reply = await getItemSpuList(query);
  const data = reply?.data?.data ?? [];
  const last_page = lastPageOf(reply?.data ?? {}, query);
  const rows: SpuRow[] = query.page < last_page ? data : [...data, unknownSpuEntry];
  return reply && { ...reply, data: { data: rows, current_page: query.page, last_page } };
}

async function searchByPhoto(url: string, category_id: number | null, loading: boolean) {
  const reply = await getAiImgV2({ image_src: `${url}?x-oss-process=style/img-search`, category_id, loading });
  return reply && { ...reply, data: { data: reply.data?.items ?? [], current_page: 1, last_page: 1 } };
}

/** Finds a style in the product library, by a word, a filter or a photo, and hands it to the form that asked. */
export default function SelectSpu({ route }: ScreenProps<'SelectSpu'>) {
  const { cateId = null, url, isView, isPrice, callBack } = route.params ?? {};
  const page = usePage();
  const [photo, setPhoto] = useState(url);
  const { pager, search, drawer } = useSearchedList<SpuRow>({
    perPage: 50,
    distance: 0.2,
    failed: 'again',
    // The last row, for styles that aren't listed, has the same id as one that is.
    idOf: (row) => (row === unknownSpuEntry ? 'unknown' : row.id),
    ask: (paging, filter, name) =>
      photo
        ? searchByPhoto(photo, cateId, paging.loading)
        : searchByWords({ ...paging, category_id: cateId, ...filter, name }),
  });
  const camera = usePictures({
    bucket: 'account',
    keep: 'replace',
    pick: (source, onPicked) => uploadImag(source, false, onPicked),
    onChange: ([uploaded]) => {
      setPhoto(uploaded);
      pager.setRows([]);
      pager.reload();
    },
  });

  const tell = (row: SpuRow) => callBack?.({ ...row, price: row.official_price }, row);
  const handBack = useHandBack(tell);
  const showPrices = (row: SpuRow) => {
    tell(row);
    skipPage(page, 'PriceQueryDetailView', { id: row.id });
  };

  return (
    <PageFrame title="商品库">
      <SearchView
        {...search}
        placeholder="输入关键词搜索"
        onTapPhoto={camera.add}
        onTapClear={() => search.onChangeText('')}
        onTapSearch={() => {
          setPhoto(undefined);
          search.onTapSearch();
        }}
      />
      <SpuList pager={pager} onChoose={isView ? undefined : isPrice ? showPrices : handBack} />
      <SpuFilter
        categoryId={cateId}
        visible={drawer.visible}
        handleCancel={drawer.handleCancel}
        handleConfirm={(result) => {
          setPhoto(undefined);
          // The category comes from the form, so the filter button doesn't count it.
          drawer.handleConfirm(cateId ? omit(result, ['category_id']) : result);
        }}
      />
      {camera.overlay}
      {camera.busy && <Load />}
    </PageFrame>
  );
}
