/*
 * Splits the store given in the route into text fields, photos and a video, each kept by its own
 * hook, and joins them again when the user finishes. The joined store goes to the opener through
 * the hand-back hook, so no save request is made here. A running upload blocks finishing, and
 * either an upload or changed input arms the question on leaving.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { commaList } from '@/core/format/text';
import { uploadCutPhoto } from '@/core/media/picker';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { usePictures } from '@/ui/upload/usePictures';
import { MediaRow, PlaceRows, StorePhotos } from '../profile/StoreFields';
import { useShopVideo } from '../profile/useShopVideo';
import { mostPhotos, storeFault } from '../rules';

/**
 * The cut is close to 4:3, since 750 × 3 / 4 = 562.5.
 */
const cutting = { crop: { width: 750, height: 562 }, cutsAlbum: true };

/** Edits the description of a physical store and hands it back. */
export default function EditShopRealityPage({ route }: ScreenProps<'EditShopRealityPage'>) {
  // The image string is taken out because the photos hook holds it as a list; the rest is also the
  // baseline for hasInput.
  const { image, ...given } = route.params?.info ?? {};
  const [info, setInfo] = useSetState(given);
  const photos = usePictures({
    start: commaList(image),
    max: mostPhotos,
    pick: (source, onPicked) => uploadCutPhoto(source, cutting, onPicked),
  });
  const video = useShopVideo(given.video_url);
  const handBack = useHandBack(route.params?.callBack);
  const isBusy = photos.busy || video.busy;
  // Both sides go through the same reading, commaList for photos and '' for a missing video, so an
  // untouched form compares equal.
  const hasInput = !isEqual([info, photos.urls, video.url], [given, commaList(image), given.video_url ?? '']);
  const goBack = useLeaveQuestion(isBusy || hasInput);

  const onTapFinish = () => {
    if (isBusy) return;
    // Photos a and b become "a,b"; with no photos the image key is left out altogether.
    const edited = { ...info, video_url: video.url, ...(photos.urls.length > 0 && { image: photos.urls.join(',') }) };
    // The check runs on the joined store, and a fault keeps the page open with the input intact.
    const fault = storeFault(edited);
    if (fault) ToastBox.show(fault);
    else handBack(edited);
  };

  return (
    <PageFrame isForm isEditShop isCanFinish title="编辑实体店" goBack={goBack} onTapFinish={onTapFinish}>
      <FormBody>
        <FormCard>
          <TextRow
            clearable
            isRequired
            label="实体店名称"
            placeholder="请输入名字"
            maxLength={20}
            value={info.physical_name ?? ''}
            onChangeText={(physical_name) => setInfo({ physical_name })}
          />
          <PlaceRows isRequired place={info} textOf={(names) => `${names.join(',')},`} onChange={setInfo} />
          <StorePhotos isRequired photos={photos} />
          <MediaRow label="门头视频/店内视频">{video.overlay}</MediaRow>
        </FormCard>
      </FormBody>
      {isBusy && <Load />}
    </PageFrame>
  );
}
