import { useState } from 'react';
import { ImageUploadView } from '@/erp/common/pictures/ImageUploadView';

const flush = { width: 'auto', marginTop: 0, marginLeft: 0 } as const;

/** The pictures that prove one payment, kept as long as its form is drawn; `strip` draws them. */
export function useVouchers(max: number, fullText?: string) {
  const [urls, setUrls] = useState<string[]>([]);
  const [isUploading, setIsUploading] = useState(false);
  return {
    joined: urls.join(),
    /** Why the payment can't be sent yet. */
    fault: (missing: string) => (isUploading ? '图片上传中，请稍候' : urls.length === 0 ? missing : undefined),
    strip: (
      <ImageUploadView
        imageList={urls}
        title="添加图片"
        max={max}
        fullText={fullText}
        containerStyle={flush}
        onResult={setUrls}
        showLoad={setIsUploading}
      />
    ),
  };
}
