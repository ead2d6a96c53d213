import { useRef, useState } from 'react';
import { AppConfig } from '@/core/config';
import { uploadCropImagP, uploadCropVideo } from '@/core/media/picker';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getShopGoodsList } from '@/features/market/api';
import { usePictures } from '@/ui/upload/usePictures';
import { useUploader } from '@/ui/upload/useUploader';
import { videoZone } from '../rules';
import { postTypes } from '../types';
import { changeExtraValue, type PostForm, type PostLinks, resetText } from './form';

export const uploadWays = ['取消', '拍摄', '相册'];

const pictureOptions: Parameters<typeof usePictures>[0] = {
  ways: uploadWays,
  max: 9,
  fullText: '最多只能上传9张图片',
  pick: (source, onPicked) => uploadCropImagP(source, true, 0.4, onPicked),
};

const allTexts = ({ texts }: PostForm, change: (text: string) => string) => ({
  1: change(texts[1]),
  2: change(texts[2]),
  3: change(texts[3]),
});

/** A post while it is written: texts, media, vote options, and the links and goods of the exhibition zone. */
export function usePostForm(category_id?: number) {
  const page = usePage();
  const [form, merge] = useSetState<PostForm>({
    type: category_id === videoZone ? postTypes.video : postTypes.pictures,
    category_id,
    texts: { 1: '', 2: '', 3: '' },
    videos: [],
    options: ['', ''],
    goodsList: [],
    links: {},
  });
  const images = usePictures(pictureOptions);
  const voteImages = usePictures(pictureOptions);
  const { ossUploadVideo } = useUploader();
  const [isSendingVideo, setIsSendingVideo] = useState(false);
  const shopChoices = useRef(0);

  const setLink = <K extends keyof PostLinks>(kind: K, value: PostLinks[K], name: string) =>
    merge((old) => ({
      links: { ...old.links, [kind]: value },
      texts: allTexts(old, (text) => changeExtraValue(text, kind, name)),
    }));

  async function takeShop(shop: { id: number; name: string }) {
    shopChoices.current += 1;
    const choice = shopChoices.current;
    if (shop.id !== form.links.shop?.id) merge({ goodsList: [] });
    setLink('shop', shop, shop.name);
    const newest = await dataOf(getShopGoodsList({ sort: 'new', page: 1, per_page: 9, shop_id: shop.id }));
    if (newest?.data && choice === shopChoices.current) merge({ goodsList: newest.data });
  }

  const { shop, live } = form.links;
  const isUploading = images.busy || voteImages.busy || isSendingVideo;
  const media = [images.urls, voteImages.urls, form.videos, form.goodsList];
  const typed = [...Object.values(form.texts), ...form.options, ...Object.values(form.links)];
  return {
    form,
    merge,
    images,
    voteImages,
    isUploading,
    hasInput: media.some((list) => list.length > 0) || typed.some(Boolean),
    typeLink: (kind: 'booth' | 'room', text: string) => setLink(kind, text, text),

    chooseShop: () =>
      skipPage(page, 'FindShop', { filterObj: { name: shop?.name ?? '', value: shop?.id }, callBack: takeShop }),

    chooseLive: () =>
      skipPage(page, 'LiveListPage', {
        filterObj: { name: live?.name ?? '', value: live?.id },
        callBack: (room: NonNullable<PostLinks['live']>) => setLink('live', room, room.name),
      }),

    /** Without a place, the goods come after the others. */
    chooseGoods(place?: number) {
      if (place === undefined && !shop) return ToastBox.show('请先选择店铺');
      const callBack = (goods: PostForm['goodsList'][number]) =>
        merge(({ goodsList }) => ({
          goodsList:
            place === undefined
              ? [...goodsList, goods]
              : goodsList.map((one, index) => (index === place ? goods : one)),
        }));
      skipPage(page, 'FindGoods', { goodsList: form.goodsList, shop_id: shop?.id, callBack });
    },

    clearLinks() {
      shopChoices.current += 1;
      merge((old) => ({ links: {}, goodsList: [], texts: allTexts(old, resetText) }));
    },

    addVideo: (way: number) =>
      uploadCropVideo(way, true, 0.4, async (video) => {
        setIsSendingVideo(true);
        const urls = await ossUploadVideo(way, AppConfig.bucket, video, AppConfig.cdnUrl);
        setIsSendingVideo(false);
        if (urls?.length) merge({ videos: urls });
      }),
  };
}
