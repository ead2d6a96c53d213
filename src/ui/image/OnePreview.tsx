import { PreviewImg } from './PreviewImg';

/** One picture as large as the screen, for as long as there is a `url`. */
export const OnePreview = ({ url, onClose }: { url?: string; onClose: () => void }) =>
  url ? <PreviewImg visible previewImgs={[{ url }]} showIndex={0} handleClose={onClose} /> : null;
