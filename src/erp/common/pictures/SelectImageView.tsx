import { type Ref, useImperativeHandle, useState } from 'react';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { isANDROID } from '@/host/platform';
import { IdenPreview } from '@/ui/image/IdenPreview';

export interface SelectImageViewRef {
  /** Opens the pictures at the one with this index. */
  showPreview: (list: { url: string }[], index: number) => void;
}

/** Shows the pictures of a row as large as the screen. Draws nothing until then. */
export function SelectImageView({ ref }: { ref?: Ref<SelectImageViewRef> }) {
  const [viewer, setViewer] = useState({ previewImgs: [] as { url: string }[], showIndex: 0, visible: false });

  useImperativeHandle(ref, () => ({
    showPreview(previewImgs, showIndex) {
      if (isANDROID()) SkipHelper.toSelectImage(previewImgs, showIndex);
      else setViewer({ previewImgs, showIndex, visible: true });
    },
  }));

  return <IdenPreview {...viewer} handleClose={() => setViewer({ ...viewer, visible: false })} />;
}
