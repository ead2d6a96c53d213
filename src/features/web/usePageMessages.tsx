/*
 * Looks up a message's type in a table and runs the matching action with the payload that
 * `readPayload` made of its data. Picture requests open a sheet, upload what was picked and post
 * the whole list back through `view`; study messages are just held in a ref until the screen calls
 * `reportStudy`.
 */
import { type RefObject, useRef } from 'react';
import { AppConfig } from '@/core/config';
import { type Payload, pageRequests, readPayload } from '@/core/links';
import { type Picked, type Source, uploadCropImagP } from '@/core/media/picker';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { useUploader } from '@/ui/upload/useUploader';
import type { WebViewHandle } from '@/ui/web/WebViewBase';
import { postBrowse } from './api';

const max = 9;

/**
 * Does what the pages of the own site ask for. `reportStudy` sends how far the user has come in a lesson; `overlay` is
 * to be drawn on the screen.
 */
export function usePageMessages(view: RefObject<WebViewHandle | null>) {
  const page = usePage();
  const { ossUpload } = useUploader();
  const ways = useRef<ActionSheetRef>(null);
  const study = useRef<{ degree: number }>(undefined);

  /** Hands the page its list back, with the pictures that were added. */
  const addPictures = async ({ picture, arrIndex }: Payload, way: Source, picked: Picked) => {
    const release = holdSpinner();
    // A failed upload counts as no pictures, so the spinner is released and the page still gets
    // its own list back.
    const added = await ossUpload(way, AppConfig.bucket, picked, AppConfig.cdnUrl).catch(() => []);
    release();
    const own = Array.isArray(picture) ? picture.filter((url) => typeof url === 'string') : [];
    const pictures = [...own, ...(added || [])];
    // With 8 pictures held and 3 added the list has 11: the toast shows and the first 9 go back.
    if (pictures.length > max) ToastBox.show(`最多只能上传${max}张图片`);
    view.current?.postStrToHtml('uploadImage', JSON.stringify({ pictures: pictures.slice(0, max), arrIndex }));
  };

  const pickPictures = (data: Payload) =>
    ways.current?.onShowCustomActionSheet((way) =>
      uploadCropImagP(way, true, 0.4, (picked) => addPictures(data, way, picked)),
    );

  const holdStudy = (data: Payload) => {
    // Zero, negative or unreadable degrees leave the last good one in place.
    if (Number(data.degree) > 0) study.current = data as { degree: number };
  };

  // A map compares keys without conversion, so the text `'33'` finds no action; an entry here
  // replaces one of `pageRequests` with the same number.
  const actions = new Map([...pageRequests, [33, () => closePage(page)], [66, pickPictures], [88, holdStudy]]);

  return {
    obey: ({ type, data }: Payload) => {
      actions.get(type)?.(readPayload(data), page);
    },
    reportStudy() {
      if (study.current) postBrowse({ ...study.current }).catch(() => undefined);
    },
    overlay: <CustomActionSheet ref={ways} />,
  };
}
