/*
 * Opens the share sheet for the chain's web page, with a fixed title, text and picture; the caller
 * holds the visibility and ends it through `onClose`.
 */
import { AppConfig } from '@/core/config';
import { ShareAction } from '@/ui/share/ShareAction';
import { chainPicture } from '../chain';

const shareItem = {
  title: 'Plessa连锁门店',
  introduction: 'Plessa品牌连锁，您身边的二奢好店',
  icon: chainPicture('chain'),
};

/** Shares the chain's page on the web. */
export const ChainShare = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <ShareAction
    obj={{ visible }}
    update={onClose}
    shareUrl={`${AppConfig.htmlUrl}/pages/shop/franchisee`}
    shareItem={shareItem}
  />
);
