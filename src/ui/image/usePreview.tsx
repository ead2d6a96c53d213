import { useState } from 'react';
import { PreviewImg } from './PreviewImg';

/** Shows pictures large, from the one at `index` on. Draw `overlay` on the screen. */
export function usePreview({ saveImg }: { saveImg?: boolean } = {}) {
  const [shown, setShown] = useState({ visible: false, urls: [] as string[], index: 0 });
  return {
    showPreview: (urls: string[], index: number) => setShown({ visible: true, urls, index }),
    overlay: (
      <PreviewImg
        saveImg={saveImg}
        visible={shown.visible}
        previewImgs={shown.urls.map((url) => ({ url }))}
        showIndex={shown.index}
        handleClose={() => setShown({ ...shown, visible: false })}
      />
    ),
  };
}
