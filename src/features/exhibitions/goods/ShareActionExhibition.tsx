import { ShareActionH, type ShareActionHProps } from '@/ui/share/ShareActionH';

export const sheetLook = { titles: { 0: '微信' }, clickMaskClose: true };

/** Shares a page of the H5 site; a friend in WeChat gets the exhibition's home in the mini-program. */
export const ShareActionExhibition = (props: Omit<ShareActionHProps, 'isVip' | 'miniPath' | 'sheet'>) => (
  <ShareActionH {...props} miniPath="pages/exhibition/ExpositionHomeView" sheet={sheetLook} />
);
